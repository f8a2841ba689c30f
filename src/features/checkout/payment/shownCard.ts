import type { Payment } from '@client/contract/commerce/payment';
import type { WalletCard } from '@client/contract/commerce/wallet';
import { isPaymentEmpty } from '@/core/store/checkout';
import { formatCardExpirationDate, isCardExpired } from '@/ui/validation/cardFormatters';
import type { NewCardProps, OptionChoice, StoredCardProps } from './paymentSectionProps';

export type ShownCard = Pick<WalletCard, 'maskedPan' | 'expirationDate' | 'cardType'>;

const transformPaymentToCard = ({ account, expireDate, ccBrand }: Payment): ShownCard => ({
  maskedPan: account,
  expirationDate: expireDate,
  cardType: ccBrand,
});

export const hasExpired = ({ expirationDate }: ShownCard) =>
  isCardExpired(formatCardExpirationDate(expirationDate));

type Cards = Pick<OptionChoice, 'selectedPaymentOption'> &
  Pick<StoredCardProps, 'enableStoredPayments'> &
  Pick<NewCardProps, 'newCard'>;

/** The card of the card row: the new one, else the default stored one. Without either, the row offers to add one. */
export function getShownCard(
  { enableStoredPayments, selectedPaymentOption, newCard }: Cards,
  defaultCard: WalletCard | undefined,
): ShownCard | undefined {
  const canShowNewCard = enableStoredPayments || selectedPaymentOption === 'credit card';
  if (newCard && !isPaymentEmpty(newCard) && canShowNewCard) return transformPaymentToCard(newCard);
  return enableStoredPayments ? defaultCard : undefined;
}
