import { scale } from '@/ui/base/scale';

/** A name to choose, or the header of those that begin with a letter. */
export type AlphabetRow = { name: string; isHeader: boolean };

// Whole points: the phone rounds fractions, and over many rows the difference would show.
export const itemHeight = Math.round(scale(56));
export const headerHeight = Math.round(scale(24));

export const getFirstLetter = (name: string) => name.charAt(0).toUpperCase();

/** Compares as `localeCompare` does, which on a phone sets up the language's rules again for each pair. */
export const compareNames = new Intl.Collator('en').compare;

/** Sorts the names alphabetically, with a header before each letter's group. */
export function addHeaders(items: readonly string[], letters: readonly string[]): AlphabetRow[] {
  const headers = letters.map((name) => ({ name, isHeader: true }));
  const names = items.map((name) => ({ name, isHeader: false }));
  const sorted = [...headers, ...names];
  // A lone letter sorts before the names that begin with it.
  return sorted.sort((one, other) => compareNames(one.name.toLowerCase(), other.name.toLowerCase()));
}

/** The offset of each letter's header from the top of the list. */
export function getHeaderOffsets(rows: readonly AlphabetRow[]): ReadonlyMap<string, number> {
  const offsets = new Map<string, number>();
  let offset = 0;
  for (const { name, isHeader } of rows) {
    if (isHeader) offsets.set(name, offset);
    offset += isHeader ? headerHeight : itemHeight;
  }
  return offsets;
}
