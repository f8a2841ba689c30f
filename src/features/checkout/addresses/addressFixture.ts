/*
 * Builds test data for addresses: a complete address for a given id, and a store that already
 * holds an address book and a shipping address.
 */
import type { Address } from '@client/contract/customer/address';
import { actions, initialAddress } from '@/core/store/addresses';
import { actions as checkoutActions } from '@/core/store/checkout';
import { createAppStateStore } from '@/core/store/createAppStateStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';

/** A valid address at "<id> Main St". */
export const savedAddress = (addressId: string, fields: Partial<Address> = {}): Address => ({
  ...initialAddress,
  addressId,
  firstName: 'Ann',
  lastName: 'Lee',
  email1: 'ann@example.com',
  phone1: '6142345678',
  addressLine1: `${addressId} Main St`,
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  ...fields,
});

/**
 * Makes the new store the global one before it is filled. Without `shippingAddress` the store
 * records a successful load that found no address.
 */
export function storeWithAddresses(addresses: Address[], shippingAddress?: Address) {
  const store = createAppStateStore();
  StateStoreHolder.setGlobalStore(store);
  store.dispatch(actions.fetchAddresses.success(addresses));
  store.dispatch(checkoutActions.fetchShippingAddress.success(shippingAddress));
  return store;
}
