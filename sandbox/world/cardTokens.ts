import { createHmac } from 'node:crypto';
import type { VerifiableTokenizedCreditCard } from '@client/contract/commerce/payment';
import { CardType } from '@client/contract/commerce/paymentEnums';
import { vary } from '../seed/vary';

/** What the card gateway gets of a card. */
export interface CardInfo {
  cardNumber: string;
  /** Two digits. */
  cardExpirationMonth: string;
  /** Four digits. */
  cardExpirationYear: string;
  /** The gateway's code of the brand. */
  cardType: string;
}

/** For this card the gateway gives no token. */
export const refusedCardNumber = '4000000000000127';

/** This card gets a token, but no order can be paid with it. */
const declinedMaskedPan = maskCardNumber('4000000000000002');

const brands = new Map<string, CardType>([
  ['001', CardType.visa],
  ['002', CardType['master-card']],
  ['003', CardType['american-express']],
  ['004', CardType.discover],
  ['005', CardType['diners-club']],
  ['007', CardType.jcb],
]);

const signedFields = ['token', 'cardType', 'maskedPan', 'timestamp'] as const;

/** What the gateway gives for a card: the shop reads everything that it needs to know from this. */
export function createCardToken(
  keyId: string,
  { cardNumber, cardExpirationMonth, cardExpirationYear, cardType }: CardInfo,
  timestamp: number,
): VerifiableTokenizedCreditCard {
  const alias = String(vary(cardNumber, 1e9)) + String(vary(`${cardNumber}.`, 1e9));
  const card = {
    keyId,
    token: cardExpirationMonth + cardExpirationYear + alias.padStart(18, '0'),
    maskedPan: maskCardNumber(cardNumber),
    cardType,
    timestamp,
  };
  return { ...card, signedFields: signedFields.join(), signature: sign(card) };
}

/** Whether the gateway has made this token, and nobody has changed it since. */
export const isSignedCardToken = (card: VerifiableTokenizedCreditCard) => card.signature === sign(card);

/** The brand as the shop writes it. */
export const brandOf = ({ cardType }: { cardType: string }) => brands.get(cardType);

/** As "12/2030". */
export const expirationOf = ({ token }: { token: string }) => `${token.slice(0, 2)}/${token.slice(2, 6)}`;

export const isDeclined = ({ maskedPan }: { maskedPan: string }) => maskedPan === declinedMaskedPan;

function maskCardNumber(cardNumber: string) {
  return cardNumber.slice(0, 6) + 'X'.repeat(cardNumber.length - 10) + cardNumber.slice(-4);
}

const sign = (card: Pick<VerifiableTokenizedCreditCard, (typeof signedFields)[number]>) =>
  createHmac('sha256', 'card gateway')
    .update(signedFields.map((field) => card[field]).join())
    .digest('base64');
