import type { DeliveryAddress } from '@client/contract/commerce/deliveryEngine';
import type { Address } from '@client/contract/customer/address';
import type { UserProfile } from '@client/contract/customer/user';
import type { Store } from '@client/contract/vehicles/store';
import { isSameZipCode } from '@/core/texts/isSameZipCode';
import type { StoreSearchRequest } from '@/features/stores/search/StoresService';

type WithZip = Pick<Address, 'zipCode'>;

/** The search for the stores around a store. */
export const constructStoreLocationSearch = (
  store: Pick<Store, 'coordinates'> | undefined,
  radius = 100,
): StoreSearchRequest | undefined =>
  store && {
    searchPhrase: '',
    geocodeLocation: { lat: store.coordinates.latitude, lng: store.coordinates.longitude },
    radius,
  };

/** The starting values of an address form. The profile's email wins over the address's; its phone only fills a gap. */
export const constructAddress = <Fields extends Pick<Address, 'email1' | 'phone1' | 'zipCode'>>(
  address: Fields,
  profile?: Pick<UserProfile, 'email' | 'phone'>,
  zipCode?: string,
) => ({
  ...address,
  email1: profile?.email || address.email1 || '',
  phone1: address.phone1 || profile?.phone || '',
  zipCode: zipCode || address.zipCode || '',
});

/** An address with the corrections that address verification suggests. */
export const enhanceAddressWithDeliveryAddress = <Fields extends WithZip>(
  address: Fields,
  { zip, ...corrections }: DeliveryAddress,
) => ({ ...address, ...corrections, zipCode: zip });

export const toDeliveryAddress = ({
  addressLine1,
  addressLine2,
  state,
  city,
  zipCode = '',
}: Pick<Address, 'addressLine1' | 'addressLine2' | 'state' | 'city' | 'zipCode'>): DeliveryAddress => ({
  addressLine1,
  addressLine2,
  state,
  city,
  zip: zipCode,
});

/** The address, unless it is outside the given ZIP code. */
export const filterAddressByZip = <Fields extends WithZip>(address?: Fields, zipCode?: string) =>
  !zipCode || isSameZipCode(address?.zipCode, zipCode) ? address : undefined;

export const filterAddressesByZip = <Fields extends WithZip>(
  addresses: readonly Fields[],
  zipCode?: string,
) => addresses.filter((address) => filterAddressByZip(address, zipCode));

/** The saved address to ship to: the default one if it is in the ZIP code, else the first that is. */
export function getShippingAddressCandidate(addresses: readonly Address[], zipCode?: string) {
  const candidates = filterAddressesByZip(addresses, zipCode);
  return candidates.find(({ isDefaultUserAddress }) => isDefaultUserAddress) ?? candidates[0];
}
