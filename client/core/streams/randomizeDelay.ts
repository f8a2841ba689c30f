/** Returns a random integer between two bounds, so that clients don't all retry at the same moment. */
export function randomizeDelay(lower: number, upper: number): number {
  return lower + Math.ceil(Math.random() * (upper - lower));
}
