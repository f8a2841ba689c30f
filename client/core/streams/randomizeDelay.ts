/** A random whole number between two whole bounds, so that clients don't all come back at the same moment. */
export function randomizeDelay(lower: number, upper: number): number {
  return lower + Math.ceil(Math.random() * (upper - lower));
}
