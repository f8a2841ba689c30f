import { BadRequestError } from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { giftCards } from '../seed/giftCards';
import type { World } from './createWorld';

/** What is left on a gift card, in cents. Refuses an unknown card and a wrong PIN. */
export function giftCardBalance(world: World, cardNumber: string, pin: string): number {
  const card = giftCards.find((known) => known.cardNumber === cardNumber && known.pin === pin);
  if (!card) throw new ApiError(BadRequestError, 'We know no gift card with this number and PIN.');
  return card.balance - (world.giftCardSpending.get(cardNumber) ?? 0);
}

/** Takes cents from a gift card, or gives them back when there are less than none. */
export const spendGiftCard = ({ giftCardSpending }: World, cardNumber: string, amount: number) =>
  giftCardSpending.set(cardNumber, (giftCardSpending.get(cardNumber) ?? 0) + amount);
