/** A phone's keypad types the digits of its language: Arabic, Persian or full-width. Each set starts at U+xxx0. */
export const toAsciiDigits = (text: string): string =>
  text.replace(/[\u0660-\u0669\u06f0-\u06f9\uff10-\uff19]/g, (digit) => String(digit.charCodeAt(0) % 16));
