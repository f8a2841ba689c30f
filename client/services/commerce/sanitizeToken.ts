import type {
  NonVerifiableTokenizedCreditCard,
  VerifiableTokenizedCreditCard,
} from '../../contract/commerce/payment';

/** The gateway signs its tokens when configured to. The wallet accepts only signed ones. */
export type TokenizedCreditCard = NonVerifiableTokenizedCreditCard & Partial<VerifiableTokenizedCreditCard>;

/** Picks the fields of the gateway's token that the API takes, and drops the rest. */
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
