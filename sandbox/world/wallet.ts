import type { VerifiableTokenizedCreditCard } from '@client/contract/commerce/payment';
import type { WalletAddressInput, WalletCard } from '@client/contract/commerce/wallet';
import type { UpdateCardBody } from '@client/contract/commerce/walletRoutes';
import { ConflictError, InvalidCreditCardError } from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { brandOf, expirationOf, isSignedCardToken } from './cardTokens';
import type { World } from './createWorld';
import { newId } from './newId';

/** The stored cards, oldest first. One of them is the default. */
export interface WalletState {
  cards: WalletCard[];
}

export const createWallet = (): WalletState => ({ cards: [] });

export const findCard = ({ cards }: WalletState, cardId: string) =>
  cards.find(({ digitalWalletId }) => digitalWalletId === cardId);

/** Stores a card by its gateway token. Throws for a forged token or a duplicate card. */
export function storeCard(
  world: World,
  wallet: WalletState,
  card: VerifiableTokenizedCreditCard,
  { nickName, address }: { nickName: string; address: WalletAddressInput },
): WalletCard {
  const cardType = brandOf(card);
  if (!cardType || !isSignedCardToken(card)) {
    throw new ApiError(InvalidCreditCardError, 'The card gateway knows nothing of this card.');
  }
  if (wallet.cards.some(({ maskedPan }) => maskedPan === card.maskedPan)) {
    throw new ApiError(ConflictError, 'This card is in your wallet already.');
  }
  const stored = {
    digitalWalletId: newId(world),
    maskedPan: card.maskedPan,
    token: card.token,
    cardType,
    expirationDate: expirationOf(card),
    isDefault: wallet.cards.length === 0,
    nickName,
    ...billingAddress(world, address),
  };
  wallet.cards.push(stored);
  return stored;
}

export function changeCard(
  world: World,
  wallet: WalletState,
  card: WalletCard,
  { nickName = card.nickName, address, isDefault }: UpdateCardBody,
) {
  card.nickName = nickName;
  if (address) Object.assign(card, billingAddress(world, address));
  if (isDefault) makeDefault(wallet, card);
}

/** Removes a card. If it was the default, the newest valid one takes its place, or else the newest. */
export function removeCard(world: World, wallet: WalletState, removed: WalletCard) {
  wallet.cards = wallet.cards.filter((card) => card !== removed);
  const isValid = ({ expirationDate }: WalletCard) =>
    !hasExpired(world, ...(expirationDate.split('/') as [string, string]));
  const next = wallet.cards.findLast(isValid) ?? wallet.cards.at(-1);
  if (removed.isDefault && next) makeDefault(wallet, next);
}

/** A card is valid until the end of its month. */
export const hasExpired = (world: World, month: string, year: string) =>
  !(Date.UTC(Number(year), Number(month)) > world.now());

function makeDefault({ cards }: WalletState, chosen: WalletCard) {
  for (const card of cards) card.isDefault = card === chosen;
}

/** Builds a card's billing address, which is stored with the card and not in the address book. */
function billingAddress(world: World, input: WalletAddressInput): Pick<WalletCard, 'address' | 'addressId'> {
  const addressId = newId(world);
  return {
    addressId,
    address: { ...input, addressId, isDefaultUserAddress: false, isPayPalAddress: false },
  };
}
