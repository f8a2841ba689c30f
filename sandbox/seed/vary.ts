/** Hashes a string to an integer from 0 up to `size`, so that the seed is varied but deterministic. */
export function vary(text: string, size: number): number {
  let hash = 0x811c9dc5;
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  }
  // The final steps spread out strings that differ only at the end.
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) % size;
}

/** Picks one of the items, always the same one for the same string. */
export const pick = <Item>(text: string, items: readonly Item[]): Item =>
  items[vary(text, items.length)] as Item;
