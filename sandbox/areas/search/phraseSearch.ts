import { once } from '../../seed/once';
import { brandNameOf, products, type SeedProduct } from '../../seed/products';
import { stemOf, stemsOf, wordsOf } from './words';

interface Entry {
  product: SeedProduct;
  stems: string[];
  partTypeStems: string[];
}

const textOf = (product: SeedProduct) =>
  [
    brandNameOf(product),
    product.productName,
    product.partType,
    ...product.menuCategory.path.map(({ name }) => name),
    ...product.specifications.map(({ value }) => value),
  ].join(' ');

const index = once(() =>
  products().map(
    (product): Entry => ({
      product,
      stems: [...new Set(stemsOf(textOf(product)))],
      partTypeStems: stemsOf(product.partType),
    }),
  ),
);

/** A product and its relevance, from 0 to 1. */
export interface Match {
  product: SeedProduct;
  relevance: number;
}

/**
 * Finds the products that match every word of the phrase, at least as a prefix. An empty phrase matches all.
 */
export function findByPhrase(phrase: string): Match[] {
  const wanted = stemsOf(phrase);
  const isNamed = (stems: string[], stem: string) =>
    stems.some((known) => known === stem || (stem.length > 2 && known.startsWith(stem)));
  return index()
    .filter(({ stems }) => wanted.every((stem) => isNamed(stems, stem)))
    .map(({ product, partTypeStems }) => ({
      product,
      // "Battery" ranks batteries above battery chargers.
      relevance: partTypeStems.filter((stem) => isNamed(wanted, stem)).length / partTypeStems.length,
    }));
}

const vocabulary = once(() => [...new Set(products().flatMap((product) => wordsOf(textOf(product))))]);
const knownStems = once(() => new Set(vocabulary().map(stemOf)));

export const isPartWord = (word: string) => knownStems().has(stemOf(word));

/** Real words that people type when they mean another. */
const confusions: Record<string, string> = { break: 'brake', breaks: 'brakes', tyre: 'tire', tyres: 'tires' };

/** The phrase as it was probably meant; undefined when there is nothing to correct. */
export function correctSpelling(phrase: string): string | undefined {
  const corrected = phrase
    .toLowerCase()
    .split(/\s+/)
    .map(
      (word) =>
        confusions[word] ?? (/^[a-z]{4,}$/.test(word) && !isPartWord(word) ? nearestWord(word) : word),
    )
    .join(' ');
  return corrected === phrase.toLowerCase() ? undefined : corrected;
}

/** The known word with the fewest changes, or the word itself when none is near. */
function nearestWord(word: string) {
  let nearest = word;
  let fewest = word.length > 5 ? 3 : 2;
  for (const known of vocabulary()) {
    const changes = Math.abs(known.length - word.length) < fewest ? countChanges(word, known) : fewest;
    if (changes < fewest) [nearest, fewest] = [known, changes];
  }
  return nearest;
}

/** The edit distance between two words. Swapping two letters counts as one edit. */
function countChanges(one: string, other: string) {
  let beforeLast: number[] = [];
  let last = Array.from({ length: other.length + 1 }, (_, column) => column);
  for (let row = 1; row <= one.length; row++) {
    const changes = [row];
    for (let column = 1; column <= other.length; column++) {
      const isSame = one[row - 1] === other[column - 1];
      const hasSwapped = one[row - 1] === other[column - 2] && one[row - 2] === other[column - 1];
      changes[column] = Math.min(
        (last[column] ?? 0) + 1,
        (changes[column - 1] ?? 0) + 1,
        (last[column - 1] ?? 0) + (isSame ? 0 : 1),
        hasSwapped ? (beforeLast[column - 2] ?? 0) + 1 : Number.POSITIVE_INFINITY,
      );
    }
    [beforeLast, last] = [last, changes];
  }
  return last[other.length] ?? 0;
}
