export interface TextPiece {
  text: string;
  isBold?: boolean;
  link?: string;
}

const words = /[a-z0-9$%.,:;?'’()–—+-]|!(?!\[)| (?! |$)/.source;
const phrase = `(?! )(?:${words})+(?<! )`;
const bold = `(?<![a-z0-9*])\\*\\*${phrase}\\*\\*(?![a-z0-9*])`;
const link = `\\[${phrase}\\]\\((?:https?://|/)[\\w./?=%-]*\\)`;
/** A list item, a quote or an address, which markdown recognises without brackets. */
const other = '[-+ ]|\\d+[.)]|.*(?:^|[ (])www\\.';

const shortLine = new RegExp(`^(?!${other})(?:${words}|${bold}|${link})+$`, 'i');
const marked = new RegExp(`(${bold}|${link})`, 'i');

/**
 * Splits a line of markdown with nothing but plain words, bold phrases and links, as most short texts are. It returns
 * undefined for anything else, which takes the converter.
 */
export function readShortMarkdown(markdown: string): TextPiece[] | undefined {
  if (!shortLine.test(markdown)) return undefined;
  return markdown
    .split(marked)
    .filter(Boolean)
    .map((part) => {
      if (part.startsWith('**')) return { text: part.slice(2, -2), isBold: true };
      const [, text, address] = /^\[(.*)\]\((.*)\)$/.exec(part) ?? [];
      return text ? { text, link: address } : { text: part };
    });
}
