import type {
  NonVerifiableTokenizedCreditCard,
  VerifiableTokenizedCreditCard,
} from '../../contract/commerce/payment';

/** The gateway signs its tokens when it is set up to; the wallet takes no others. */
export type TokenizedCreditCard = NonVerifiableTokenizedCreditCard & Partial<VerifiableTokenizedCreditCard>;

/** What the API takes of the card gateway's token. The rest of the gateway's answer stays here. */
export const sanitizeToken = ({
  keyId,
  token,
  maskedPan,
  cardType,
  timestamp,
  signedFields,
  signature,
}: TokenizedCreditCard): TokenizedCreditCard => ({
  keyId,
  token,
  maskedPan,
  cardType,
  timestamp,
  signedFields,
  signature,
});
