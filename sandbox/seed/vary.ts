/** A whole number from 0 up to `size` that always belongs to the same text. Gives the seed variety without chance. */
export function vary(text: string, size: number): number {
  let hash = 0x811c9dc5;
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  }
  // The last steps spread texts that differ only in their end.
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) % size;
}

/** One of the items, always the same one for the same text. */
export const pick = <Item>(text: string, items: readonly Item[]): Item =>
  items[vary(text, items.length)] as Item;
