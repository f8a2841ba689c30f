const smallWords = new Set(['a', 'and', 'for', 'in', 'my', 'of', 'the', 'to', 'with']);

/** The words of a text in lower case. "5W-30" is one word, as it is in names. */
export const wordsOf = (text: string): string[] =>
  text
    .toLowerCase()
    .replace(/(\dw)-(\d)/g, '$1$2')
    .split(/[^a-z0-9]+/)
    .filter((word) => word && !smallWords.has(word));

/** Strips the plural, so that "batteries" matches "battery". */
export const stemOf = (word: string) =>
  word.length > 3
    ? word
        .replace(/ies$/, 'y')
        .replace(/(ch|sh|x|ss)es$/, '$1')
        .replace(/([^s])s$/, '$1')
    : word;

export const stemsOf = (text: string) => wordsOf(text).map(stemOf);
