import type { Address } from '@client/contract/customer/address';
import { getUserDefaultAddress } from '../store/addresses';
import { useStoreValueChange } from '../store/useStoreValueChange';
import { PushAnalyticsService } from './PushAnalyticsService';

const onAddressChange = (address: Address | undefined) => {
  if (address) PushAnalyticsService.updateAttributesOnAddressChange(address);
};

/** Keeps the marketing cloud's idea of where the user lives up to date. */
export const useMobilePushAttributeChanges = (): void =>
  useStoreValueChange(getUserDefaultAddress, onAddressChange);
