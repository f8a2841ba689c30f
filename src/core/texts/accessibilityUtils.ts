import { phoneOS } from '@/platform/device/phone';
import { convertCurrencyToString, DollarSignPosition } from './convertCurrencyToString';

/** Makes a screen reader spell out a code: "123" becomes "1 2 3". */
export const readBySymbols = (text: string): string => [...text].join(' ');

/** Android's screen reader says "dollars" only when the sign comes last. */
export const getAccessibilityLabelForPrice = (amount: number, withZeroLabel?: boolean): string =>
  convertCurrencyToString(
    amount,
    phoneOS === 'ios' ? DollarSignPosition.INFIX : DollarSignPosition.POSTFIX,
    withZeroLabel,
  );
