import type { Address } from '@client/contract/customer/address';
import { getUserDefaultAddress } from '../store/addresses';
import { useStoreValueChange } from '../store/useStoreValueChange';
import { PushAnalyticsService } from './PushAnalyticsService';

const onAddressChange = (address: Address | undefined) => {
  if (address) PushAnalyticsService.updateAttributesOnAddressChange(address);
};

/** Keeps the user's home location up to date in the marketing cloud. */
export const useMobilePushAttributeChanges = (): void =>
  useStoreValueChange(getUserDefaultAddress, onAddressChange);
