/** What tells products of one kind apart in their pictures. */
export interface Look {
  brand: string;
  /** The colour of the maker. */
  colour: string;
  /** Names the size, the colour and the style too. */
  name: string;
}

/** Draws a part on a field of 400 by 400. It stands on the ground or hangs in the middle; around it is nothing. */
export type PartDrawing = (look: Look) => string;
