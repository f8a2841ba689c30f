/** Rounds half a cent up: 1.005 becomes 1.01, although its binary value is slightly lower. */
export const roundToCents = (amount: number): number =>
  Math.round(Number((amount * 100).toPrecision(15))) / 100;
