import type { Payment } from '@client/contract/commerce/payment';
import type { WalletCard } from '@client/contract/commerce/wallet';
import { isPaymentEmpty } from '@/core/store/checkout';
import { formatCardExpirationDate, isCardExpired } from '@/ui/validation/cardFormatters';
import type { CheckoutPaymentSectionProps } from './paymentSectionProps';

export type ShownCard = Pick<WalletCard, 'maskedPan' | 'expirationDate' | 'cardType'>;

const transformPaymentToCard = ({ account, expireDate, ccBrand }: Payment): ShownCard => ({
  maskedPan: account,
  expirationDate: expireDate,
  cardType: ccBrand,
});

export const hasExpired = ({ expirationDate }: ShownCard) =>
  isCardExpired(formatCardExpirationDate(expirationDate));

/** The card of the card row: the typed one, else the default stored one. Without either, the row offers to add one. */
export function getShownCard(
  {
    enableStoredPayments,
    selectedPaymentOption,
    isPaymentValid,
    localCreditCardPayment: typed,
  }: CheckoutPaymentSectionProps,
  defaultCard: WalletCard | undefined,
): ShownCard | undefined {
  if (enableStoredPayments)
    return isPaymentValid && !isPaymentEmpty(typed) ? transformPaymentToCard(typed) : defaultCard;
  return isPaymentValid && selectedPaymentOption === 'credit card'
    ? transformPaymentToCard(typed)
    : undefined;
}
