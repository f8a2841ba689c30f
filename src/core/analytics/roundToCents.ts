/** Half a cent goes up, as on paper: 1.005 gives 1.01, though its binary form lies below. */
export const roundToCents = (amount: number): number =>
  Math.round(Number((amount * 100).toPrecision(15))) / 100;
