import { once } from '../../seed/once';
import { brandNameOf, products } from '../../seed/products';
import { wordsOf } from './words';

/** What people look for: part types, alone and with a maker, the most popular first. */
const phrases = once(() => {
  const ranked = [...products()].sort((one, other) => other.popularity - one.popularity);
  const partTypes = ranked.map(({ partType }) => partType);
  const withMaker = ranked.map((product) => `${brandNameOf(product)} ${product.partType}`);
  return [...new Set([...partTypes, ...withMaker])].map((phrase) => phrase.toLowerCase());
});

/** Suggests the phrases in which every typed word is the start of a word. */
export function suggestPhrases(term: string): string[] {
  const typed = wordsOf(term);
  if (typed.length === 0) return [];
  return phrases().filter((phrase) => {
    const words = wordsOf(phrase);
    return typed.every((start) => words.some((word) => word.startsWith(start)));
  });
}
