const refusedWords = ['crap', 'damn', 'junk'];

/** The words in a text that the shop doesn't publish. */
export const refusedWordsIn = (text: string) =>
  refusedWords.filter((word) => new RegExp(`\\b${word}\\b`, 'i').test(text));
