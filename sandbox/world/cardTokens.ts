import { createHmac } from 'node:crypto';
import type { VerifiableTokenizedCreditCard } from '@client/contract/commerce/payment';
import { CardType } from '@client/contract/commerce/paymentEnums';
import { vary } from '../seed/vary';

/** The card data that the gateway receives. */
export interface CardInfo {
  cardNumber: string;
  /** Two digits. */
  cardExpirationMonth: string;
  /** Four digits. */
  cardExpirationYear: string;
  /** The gateway's code of the brand. */
  cardType: string;
}

/** The gateway refuses to tokenize this card. */
export const refusedCardNumber = '4000000000000127';

/** This card gets a token, but is declined when the order is placed. */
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

/** Creates the gateway's token for a card. It holds everything that the shop needs. */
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

/** Whether the gateway issued this token, and it has not been altered. */
export const isSignedCardToken = (card: VerifiableTokenizedCreditCard) => card.signature === sign(card);

/** Returns the brand's name in the API's spelling. */
export const brandOf = ({ cardType }: { cardType: string }) => brands.get(cardType);

/** Returns a token's expiry, such as "12/2030". */
export const expirationOf = ({ token }: { token: string }) => `${token.slice(0, 2)}/${token.slice(2, 6)}`;

export const isDeclined = ({ maskedPan }: { maskedPan: string }) => maskedPan === declinedMaskedPan;

function maskCardNumber(cardNumber: string) {
  return cardNumber.slice(0, 6) + 'X'.repeat(cardNumber.length - 10) + cardNumber.slice(-4);
}

const sign = (card: Pick<VerifiableTokenizedCreditCard, (typeof signedFields)[number]>) =>
  createHmac('sha256', 'card gateway')
    .update(signedFields.map((field) => card[field]).join())
    .digest('base64');
