/** Parts for the right side of a vehicle are the mirror images of those for the left. */
export const mirroredWhenRight = (name: string, drawing: string) =>
  /right/i.test(name) ? `<g transform="matrix(-1 0 0 1 400 0)">${drawing}</g>` : drawing;
