import { Lexer, parser } from 'marked';
import { firstValueFrom, share, timer } from 'rxjs';

/** Moves indented heading marks to the start of their lines, where they count as headings. */
const formatForMarkdownConverter = (markdownText: string) => markdownText.replace(/^ +(?=#)/gm, '');

/**
 * Editors nest lists with two blanks. Under a numbered item the converter asks for as many as the number and its mark are
 * wide, so here only the number's first digit counts as the item's mark.
 */
function createLexer(): Lexer {
  const lexer = new Lexer({ gfm: true });
  const { rules } = lexer.tokenizer;
  const { listItemRegex } = rules.other;
  const withNarrowMark = (mark: string) =>
    new RegExp(listItemRegex(mark).source.replace('\\d{1,9}', '\\d)(?:\\d{0,8}'));
  rules.other = { ...rules.other, listItemRegex: withNarrowMark };
  return lexer;
}

/** Texts that are mounted together are converted in the same turn of the event loop, and shown by one render. */
const nextTurn$ = timer(0).pipe(share());

/** Converts on a later turn of the event loop, so that it never holds up a render. A blank text yields no HTML. */
export async function convertMarkdownToHtml(markdownText: string): Promise<string | undefined> {
  await firstValueFrom(nextTurn$);
  if (!markdownText.trim()) return undefined;
  return parser(createLexer().lex(formatForMarkdownConverter(markdownText)));
}
