import type { WalletCard } from '@client/contract/commerce/wallet';
import { getBrand } from './cardFormatters';

export const supportedPaymentMethods: readonly string[] = [
  'visa',
  'mastercard',
  'jcb',
  'american-express',
  'diners-club',
  'discover',
];

/** Returns the brand of a stored card, whose number looks like "411111XXXXXX1111". */
export const getCardTypeFromMaskedPan = (maskedPan: string) => getBrand(maskedPan.replaceAll('X', '0'));

/** Finds the stored card that matches a newly typed one by brand and last four digits. */
export const getAlreadyExistingCard = <Card extends Pick<WalletCard, 'maskedPan'>>(
  cards: readonly Card[],
  { account, ccBrand }: { account: string; ccBrand: string },
) =>
  cards.find(
    ({ maskedPan }) =>
      maskedPan.slice(-4) === account.slice(-4) &&
      getCardTypeFromMaskedPan(maskedPan)?.type === ccBrand.toLowerCase(),
  );
