import { firstValueFrom, map, type Observable, of } from 'rxjs';
import type {
  Address,
  AddressesChangeResponse,
  AddressInfo,
  AddressInput,
} from '../../contract/customer/address';
import { CancelError } from '../../contract/errors/CancelError';
import type { AuthInterface, AuthRequestOptions } from '../../core/identity/AuthInterface';
import { observableFromAsync } from '../../core/streams/observableFromAsync';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';
import { getErrorFromParse } from './getErrorFromParse';
import { parseAddressInput } from './parseAddressInput';
import type { UserService } from './UserService';

/** What a form saves: a new address, or an edited one with the id it was saved under. */
export type AddressToSave = Omit<Address, 'addressId'> & { addressId?: string };

export interface AddressSaveResult extends AddressInfo {
  /** The saved address's current id. A replaced address gets a new one. */
  newAddressId: string;
  removedAddressIds: string[];
}

const options: AuthRequestOptions = { authentication: 'required', pricingState: 'not-required' };

/** The user's address book. */
export class AddressService {
  readonly fetchAddresses: () => Observable<Address[]>;

  constructor(
    private readonly auth: AuthInterface,
    private readonly user: Pick<UserService, 'getUserProfile'>,
    sharedRequests: { fetchAddresses?: boolean } = {},
  ) {
    this.fetchAddresses = optionallySharedRequest(sharedRequests.fetchAddresses, () =>
      this.getAddresses().pipe(map(({ addresses }) => addresses)),
    );
  }

  getAddresses(): Observable<AddressInfo> {
    return requestBody(this.auth, () => ({ method: 'GET', url: '/user/addresses' }), options);
  }

  fetchAddress(addressId: string): Observable<Address> {
    return requestBody(
      this.auth,
      () => ({ method: 'GET', url: path`/user/addresses/${addressId}` }),
      options,
    );
  }

  /** The server refuses to delete the default address. */
  deleteAddress(addressId: string): Observable<unknown> {
    return requestBody(
      this.auth,
      () => ({ method: 'DELETE', url: path`/user/addresses/${addressId}`, expectJson: false }),
      options,
    );
  }

  /** Emits the new id. The old one is no longer valid. */
  replaceAddress(address: AddressInput, addressIdToReplace: string): Observable<{ addressId: string }> {
    const data = { address, addressIdToReplace };
    return requestBody(this.auth, () => ({ method: 'POST', url: '/user/replaceAddress', data }), options);
  }

  addNewAddress(data: AddressInput): Observable<AddressesChangeResponse> {
    return requestBody(this.auth, () => ({ method: 'POST', url: '/user/addresses', data }), {
      ...options,
      authentication: 'promote-to-guest',
    });
  }

  /** Saves an address that is not the default one, unless an equal one is saved already. */
  saveAddressIfNeeded(address: AddressToSave): Observable<AddressSaveResult> {
    return observableFromAsync(async (waitFor) => {
      const addresses = await waitFor(this.fetchAddresses());
      const { existingAddress, isEqualAddress } = hasEquivalentAddress(address, addresses);
      if (existingAddress && isEqualAddress) {
        return {
          addresses,
          selectedAddress: findDefaultAddress(addresses),
          newAddressId: existingAddress.addressId,
          removedAddressIds: [],
        };
      }
      const { addressId, removedAddressIds } = await waitFor(
        this.createOrReplaceNonDefaultAddress(address, existingAddress),
      );
      const info = await waitFor(this.getAddresses());
      return { ...info, newAddressId: addressId, removedAddressIds };
    });
  }

  /**
   * Makes an address the default. It replaces the current default, which is saved again as an ordinary
   * address unless it is the one being edited. After its first write it runs to completion even if the caller
   * unsubscribes: stopping halfway would lose the former default.
   */
  replaceDefaultAddress(address: AddressToSave): Observable<AddressSaveResult> {
    return observableFromAsync(async (waitFor) => {
      const addresses = await waitFor(this.fetchAddresses());
      const currentDefault = findDefaultAddress(addresses);
      const phone1 = await waitFor(this.getNewDefaultAddressPhone(address, currentDefault));
      // Validation rejects an empty phone, but here a fallback replaces it.
      const checked = this.getAddressInput({ ...address, phone1: address.phone1 || undefined });
      const input = { ...checked, phone1, isDefaultUserAddress: true };
      const { addressId: newAddressId } = await firstValueFrom(
        currentDefault?.addressId
          ? this.replaceAddress(input, currentDefault.addressId)
          : this.addNewAddress(input),
      );

      const savedAddress = addresses.find(({ addressId }) => addressId === address.addressId);
      // An unknown id may be a former id of the default address, so the flag decides in that case.
      const isDefaultEdited = savedAddress ? savedAddress === currentDefault : address.isDefaultUserAddress;
      const removedAddressIds: string[] = [];
      if (!isDefaultEdited) {
        const saveFormerDefault = async () => {
          if (currentDefault) await firstValueFrom(this.addNewAddress(toOrdinaryAddress(currentDefault)));
        };
        if (savedAddress) {
          try {
            await firstValueFrom(this.deleteAddress(savedAddress.addressId));
          } catch (failure) {
            // The former default has been overwritten, and is lost unless it is saved again. A cancellation
            // means that another user has signed in, whose address book must not get this address.
            if (!(failure instanceof CancelError)) await saveFormerDefault().catch(() => undefined);
            throw failure;
          }
          removedAddressIds.push(savedAddress.addressId);
        }
        await saveFormerDefault();
      }

      const info = await waitFor(this.getAddresses());
      return { ...info, newAddressId, removedAddressIds };
    });
  }

  /** Throws when the address is not valid, or would replace the default one. */
  createOrReplaceNonDefaultAddress(
    address: AddressToSave,
    existingAddress?: Address,
  ): Observable<{ addressId: string; removedAddressIds: string[] }> {
    const input = this.getAddressInput(address);
    if (!existingAddress) return this.createAddress(input);
    if (existingAddress.isDefaultUserAddress) throw new Error('Default address can not be deleted!');
    return this.replaceAddress(input, existingAddress.addressId).pipe(
      map(({ addressId }) => ({ addressId, removedAddressIds: [existingAddress.addressId] })),
    );
  }

  createAddress(input: AddressInput) {
    return this.addNewAddress(input).pipe(
      map((response) => ({ ...response, removedAddressIds: [] as string[] })),
    );
  }

  /** Picks the address's own phone, then the current default's, then the profile's, which may be absent. */
  getNewDefaultAddressPhone(
    address: Pick<Address, 'phone1'>,
    currentDefault?: Address,
  ): Observable<string | undefined> {
    const phone = address.phone1 || currentDefault?.phone1;
    return phone ? of(phone) : this.user.getUserProfile().pipe(map((profile) => profile.phone));
  }

  /**
   * Validates an address and returns the fields to send. Throws a `ValidationError` that lists errors by
   * field.
   */
  getAddressInput(address: object): AddressInput {
    const result = parseAddressInput(address);
    if (!result.success) throw getErrorFromParse(result, 'body');
    return result.data;
  }
}

function findDefaultAddress(addresses: Address[]) {
  return addresses.find(({ isDefaultUserAddress }) => isDefaultUserAddress);
}

/** Skips validation: an old saved address may lack fields that a new one requires. */
function toOrdinaryAddress({ addressId, nickName, ...address }: Address): AddressInput {
  return { ...(address as AddressInput), isDefaultUserAddress: false };
}

const comparedFields = [
  'firstName',
  'lastName',
  'email1',
  'phone1',
  'addressLine1',
  'addressLine2',
  'city',
  'state',
  'zipCode',
] as const;

/** An absent field differs from an empty one. */
function areAddressesEqual(one: AddressToSave, other: AddressToSave) {
  return comparedFields.every((field) => one[field] === other[field]);
}

/** Finds the matching saved address, by id or else by content, and reports whether it is unchanged. */
function hasEquivalentAddress(address: AddressToSave, addresses: Address[]) {
  const equalAddress = addresses.find((saved) => areAddressesEqual(saved, address));
  const sameIdAddress = addresses.find(({ addressId }) => addressId === address.addressId);
  const existingAddress = sameIdAddress ?? equalAddress;
  return { existingAddress, isEqualAddress: !!equalAddress && equalAddress === existingAddress };
}
