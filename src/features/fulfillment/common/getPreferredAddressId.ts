import { getUserDefaultAddress } from '@/core/store/addresses';
import { getShippingAddress } from '@/core/store/checkout';
import type { RootState } from '@/core/store/RootState';

/** Where cart lines are sent that turn to home shipping: to the order's address, or before it has one to the default. */
export const getPreferredAddressId = (state: RootState): string | undefined =>
  (getShippingAddress(state) ?? getUserDefaultAddress(state))?.addressId;
