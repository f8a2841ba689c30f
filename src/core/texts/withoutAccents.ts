/** "Cañon City" becomes "Canon City". */
export const withoutAccents = (text: string): string =>
  // NFD makes the accents separate characters.
  text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');
