import { BadRequestError } from '@client/contract/errors/typedErrors';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';

export const giftCardNumberMinLength = 16;
export const giftCardNumberMaxLength = 16;
export const giftCardPinMinLength = 7;
export const giftCardPinMaxLength = 8;

export interface GiftCardValues {
  cardNumber: string;
  pin: string;
}

/** The `useForm` options of a gift card form. */
export const giftCardFocus = { order: ['cardNumber', 'pin'], focusFirst: true } as const;

const digitsOf = (text: string) => text.replace(/\D/g, '');

export const extractGiftCardNumber = (text: string) => digitsOf(text).slice(0, giftCardNumberMaxLength);

/** The digits in groups of four; the fourth group takes all that remain. */
export function formatGiftCardNumber(text: string) {
  const digits = digitsOf(text);
  return [digits.slice(0, 4), digits.slice(4, 8), digits.slice(8, 12), digits.slice(12)]
    .filter(Boolean)
    .join(' ');
}

export class EmptyGiftCardError extends Error {}

export const emptyGiftCardMessage = 'Gift Card has no balance left.';

/** What the shopper reads when a gift card could not be checked or applied. */
export function constructErrorMessage(error: unknown) {
  if (error instanceof EmptyGiftCardError) return emptyGiftCardMessage;
  return error instanceof BadRequestError ? 'There was an issue with your gift card.' : defaultErrorMessage;
}
