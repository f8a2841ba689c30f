const refusedWords = ['crap', 'damn', 'junk'];

/** Returns the banned words in a text. */
export const refusedWordsIn = (text: string) =>
  refusedWords.filter((word) => new RegExp(`\\b${word}\\b`, 'i').test(text));
