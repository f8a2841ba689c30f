import { phoneOS } from '@/platform/device/phone';
import { convertCurrencyToString, DollarSignPosition } from './convertCurrencyToString';

/** Has a screen reader spell a code: "123" becomes "1 2 3". */
export const readBySymbols = (text: string): string => [...text].join(' ');

/** Android's screen reader says the dollars only when their sign comes last. */
export const getAccessibilityLabelForPrice = (amount: number, withZeroLabel?: boolean): string =>
  convertCurrencyToString(
    amount,
    phoneOS === 'ios' ? DollarSignPosition.INFIX : DollarSignPosition.POSTFIX,
    withZeroLabel,
  );
