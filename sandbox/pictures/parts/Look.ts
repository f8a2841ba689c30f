/** What distinguishes the pictures of products of the same kind. */
export interface Look {
  brand: string;
  /** The brand's colour. */
  colour: string;
  /** The product's name, which includes its size, colour and style. */
  name: string;
}

/** Draws a part on a transparent 400 by 400 canvas, standing on the ground or floating in the middle. */
export type PartDrawing = (look: Look) => string;
