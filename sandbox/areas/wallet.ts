/*
 * Registers the wallet routes and the gift card balance check on a Fastify instance. The wallet
 * handlers first get the member's wallet from the request, then read any body, and leave the work
 * to the world functions. The balance check asks for no member.
 */
import {
  GiftCardBalanceCheckRequestSchema,
  type GiftCardBalanceCheckResponse,
} from '@client/contract/commerce/giftCard';
import {
  type GetWalletCardsResponse,
  SaveCardRequestSchema,
  type WalletCard,
} from '@client/contract/commerce/wallet';
import { updateCardRoute } from '@client/contract/commerce/walletRoutes';
import { BadRequestError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { memberOf } from '../hosts/session';
import { giftCardBalance } from '../world/giftCards';
import { toDollars } from '../world/money';
import { changeCard, findCard, removeCard, storeCard, type WalletState } from '../world/wallet';

/**
 * Types `request.params` for the routes with an id; without it Fastify leaves the params
 * `unknown`.
 */
interface WithCardId {
  Params: { cardId: string };
}

/** Routes for stored cards and gift card balances. */
export function walletArea(api: FastifyInstance) {
  api.get('/wallet/cards', (request): GetWalletCardsResponse => ({ cards: memberOf(request).wallet.cards }));

  api.post('/wallet/cards', (request): WalletCard => {
    const { wallet } = memberOf(request);
    // Separates the card token from the remaining fields, which are passed on together as the
    // card's label.
    const { creditCardToken, ...label } = readInput(SaveCardRequestSchema, request.body, 'body');
    return storeCard(request.world, wallet, creditCardToken, label);
  });

  api.patch<WithCardId>('/wallet/cards/:cardId', (request): GetWalletCardsResponse => {
    const { wallet } = memberOf(request);
    // The body is read before the card is looked up, so an invalid body is reported even if the id
    // is unknown too.
    const changes = readInput(updateCardRoute.request.body, request.body, 'body');
    changeCard(request.world, wallet, cardOf(wallet, request.params.cardId), changes);
    // Returns the whole list because making one card the default also changes another card.
    return { cards: wallet.cards };
  });

  api.delete<WithCardId>('/wallet/cards/:cardId', (request, reply) => {
    const { wallet } = memberOf(request);
    removeCard(request.world, wallet, cardOf(wallet, request.params.cardId));
    return reply.code(204).send();
  });

  api.post('/giftcard/balanceCheck', ({ body, world }): GiftCardBalanceCheckResponse => {
    const { cardNumber, pin } = readInput(GiftCardBalanceCheckRequestSchema, body, 'body');
    return { balance: toDollars(giftCardBalance(world, cardNumber, pin)) };
  });
}

/**
 * Turns a failed lookup into a `BadRequestError`, so the handlers change or remove only a card
 * that was found. Deleting the same card twice therefore fails the second time.
 */
function cardOf(wallet: WalletState, cardId: string): WalletCard {
  const card = findCard(wallet, cardId);
  if (!card) throw new ApiError(BadRequestError, `There is no card ${cardId} in the wallet.`);
  return card;
}
