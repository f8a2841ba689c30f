import { marked } from 'marked';

const LIST_ITEM = /^( *)(?:[-*+]|\d+[.)]) /;
const NESTING_INDENT = '    ';

/** Moves indented heading marks to the start of their lines, where they count as headings. */
const formatForMarkdownConverter = (markdownText: string) => markdownText.replace(/^ +(?=#)/gm, '');

/** Editors nest lists with two spaces, which isn't enough for the converter under a numbered item. */
function indentNestedLists(markdownText: string): string {
  let openIndents: number[] = [];
  const indent = (line: string) => {
    const depth = LIST_ITEM.exec(line)?.[1]?.length;
    if (depth === undefined) {
      if (/^\S/.test(line)) openIndents = [];
      return line;
    }
    openIndents = [...openIndents.filter((open) => open < depth - 1), depth];
    return NESTING_INDENT.repeat(openIndents.length - 1) + line.slice(depth);
  };
  return markdownText.split('\n').map(indent).join('\n');
}

/** Converts on a later turn of the event loop, so that it never holds up a render. A blank text yields no HTML. */
export async function convertMarkdownToHtml(markdownText: string): Promise<string | undefined> {
  await new Promise((resolve) => setTimeout(resolve, 0));
  if (!markdownText.trim()) return undefined;
  return marked.parse(indentNestedLists(formatForMarkdownConverter(markdownText)));
}
