import type { Payment } from '@client/contract/commerce/payment';
import type { WalletAddressInput } from '@client/contract/commerce/wallet';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { showAlert } from '@/platform/system/alert';
import { formatCardExpirationDate } from '@/ui/validation/cardFormatters';

export const MAXIMUM_WALLET_CARDS_COUNT = 3;

export const trackWalletEvent = (action: string, label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.StoredPayments, action, label });

/** A typed card as `saveWalletCard` takes it. The security code is never stored. */
export function toCardToSave(
  { account, expireDate }: Payment,
  nickName: string,
  address: WalletAddressInput,
) {
  const { expireMonth, expireYear } = formatCardExpirationDate(expireDate);
  return {
    address,
    number: account,
    expirationMonth: String(expireMonth),
    expirationYear: String(expireYear),
    nickName,
  };
}

export const askToReplaceCard = ({ onKeep, onReplace }: { onKeep: () => void; onReplace: () => void }) =>
  showAlert('', 'This card already appears to be in your wallet, do you want to replace?', [
    { text: 'NO', onPress: onKeep },
    { text: 'YES', onPress: onReplace },
  ]);
