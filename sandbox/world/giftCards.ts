import { BadRequestError } from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { giftCards } from '../seed/giftCards';
import type { World } from './createWorld';

/** Returns a gift card's balance in cents. Throws for an unknown card or a wrong PIN. */
export function giftCardBalance(world: World, cardNumber: string, pin: string): number {
  const card = giftCards.find((known) => known.cardNumber === cardNumber && known.pin === pin);
  if (!card) throw new ApiError(BadRequestError, 'We know no gift card with this number and PIN.');
  return card.balance - (world.giftCardSpending.get(cardNumber) ?? 0);
}

/** Deducts cents from a gift card. A negative amount refunds them. */
export const spendGiftCard = ({ giftCardSpending }: World, cardNumber: string, amount: number) =>
  giftCardSpending.set(cardNumber, (giftCardSpending.get(cardNumber) ?? 0) + amount);
