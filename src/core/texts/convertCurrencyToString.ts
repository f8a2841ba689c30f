/** The position of the dollar sign: $-1.50, -$1.50 or -1.50$. */
export enum DollarSignPosition {
  PREFIX = 'prefix',
  INFIX = 'infix',
  POSTFIX = 'postfix',
}

/** With `withZeroLabel`, zero is formatted as "Free". */
export function convertCurrencyToString(
  amount: number,
  position: DollarSignPosition,
  withZeroLabel = false,
  digits = 2,
): string {
  if (amount === 0 && withZeroLabel) return 'Free';
  const sign = amount < 0 ? '-' : '';
  const number = Math.abs(amount).toFixed(digits);
  switch (position) {
    case DollarSignPosition.PREFIX:
      return `$${sign}${number}`;
    case DollarSignPosition.INFIX:
      return `${sign}$${number}`;
    case DollarSignPosition.POSTFIX:
      return `${sign}${number}$`;
  }
}
