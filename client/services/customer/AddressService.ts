import { catchError, defer, map, type Observable, of, switchMap, tap, throwError } from 'rxjs';
import type {
  Address,
  AddressesChangeResponse,
  AddressInfo,
  AddressInput,
} from '../../contract/customer/address';
import { CancelError } from '../../contract/errors/CancelError';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { doneIfGone } from '../../core/streams/doneIfGone';
import { mayHaveWorked } from '../../core/streams/isRefusal';
import { observableFromAsync } from '../../core/streams/observableFromAsync';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { retryUnlessRefused } from '../../core/streams/retryUnlessRefused';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';
import { areAddressesEqual, findAdded, findDefaultAddress } from './addressComparison';
import { getErrorFromParse } from './getErrorFromParse';
import { isPhone, parseAddressInput } from './parseAddressInput';
import type { UserService } from './UserService';

/** What a form saves: a new address, or an edited one with the id it was saved under. */
export type AddressToSave = Omit<Address, 'addressId'> & { addressId?: string };

export interface AddressSaveResult extends AddressInfo {
  /** The saved address's current id. A replaced address gets a new one. */
  newAddressId: string;
  /** Whether it was saved now. Otherwise an equal one had been saved before. */
  isNew: boolean;
  removedAddressIds: string[];
}

/** The user's address book. */
export class AddressService {
  readonly fetchAddresses: () => Observable<Address[]>;
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    private readonly user: Pick<UserService, 'getUserProfile'>,
    sharedRequests: { fetchAddresses?: boolean } = {},
  ) {
    this.api = new ServiceApi(auth, { authentication: 'required', pricingState: 'not-required' });
    this.fetchAddresses = optionallySharedRequest(sharedRequests.fetchAddresses, () =>
      this.getAddresses().pipe(map(({ addresses }) => addresses)),
    );
  }

  getAddresses(): Observable<AddressInfo> {
    return this.api.get('/user/addresses');
  }

  fetchAddress(addressId: string): Observable<Address> {
    return this.api.get(path`/user/addresses/${addressId}`);
  }

  /** The server refuses to delete the default address. */
  deleteAddress(addressId: string): Observable<unknown> {
    return this.api.delete(path`/user/addresses/${addressId}`, undefined, { expectJson: false });
  }

  /** Emits the new id. The old one is no longer valid. */
  replaceAddress(address: AddressInput, addressIdToReplace: string): Observable<{ addressId: string }> {
    const data = { address, addressIdToReplace };
    return this.api.post('/user/replaceAddress', data);
  }

  addNewAddress(data: AddressInput): Observable<AddressesChangeResponse> {
    return this.api.post('/user/addresses', data, { authentication: 'promote-to-guest' });
  }

  /** Saves an address that is not the default one, unless an equal one is saved already. */
  saveAddressIfNeeded(address: AddressToSave): Observable<AddressSaveResult> {
    return observableFromAsync(async (waitFor) => {
      const addresses = await waitFor(this.fetchAddresses());
      const equalAddress = addresses.find((saved) => areAddressesEqual(saved, address));
      const existingAddress =
        addresses.find(({ addressId }) => addressId === address.addressId) ?? equalAddress;
      if (existingAddress && existingAddress === equalAddress) {
        return {
          addresses,
          selectedAddress: findDefaultAddress(addresses),
          newAddressId: existingAddress.addressId,
          isNew: false,
          removedAddressIds: [],
        };
      }
      const { addressId } = await waitFor(
        this.createOrReplaceNonDefaultAddress(address, existingAddress).pipe(
          catchError((failure) => this.findSaved(address, addresses, failure)),
        ),
      );
      const info = await waitFor(this.getAddresses());
      const removedAddressIds = existingAddress ? [existingAddress.addressId] : [];
      return { ...info, newAddressId: addressId, isNew: true, removedAddressIds };
    });
  }

  /**
   * Makes an address the default one. It replaces the current default, which is saved again as an ordinary address unless it
   * is the one being edited. These are several writes, and stopping halfway would lose the former default: stay subscribed until
   * the end, unless another user signs in. Subscribing again after a failure goes on where they stopped.
   */
  replaceDefaultAddress(address: AddressToSave): Observable<AddressSaveResult> {
    /** The address book before the first change. */
    let original: Address[] | undefined;
    return observableFromAsync(async (waitFor) => {
      const now = await waitFor(this.fetchAddresses());
      original ??= now;
      const before = original;
      const formerDefault = findDefaultAddress(before);
      const phone1 = await waitFor(this.getNewDefaultAddressPhone(address, formerDefault));
      // Validation rejects an empty phone, but here a fallback replaces it.
      const checked = this.getAddressInput({ ...address, phone1: address.phone1 || undefined });
      const newDefault = { ...checked, phone1, isDefaultUserAddress: true };

      const savedAddress = before.find(({ addressId }) => addressId === address.addressId);
      // An unknown id may be a former id of the default address, so the flag decides in that case.
      const isDefaultEdited = savedAddress ? savedAddress === formerDefault : address.isDefaultUserAddress;
      const movedAddressId = isDefaultEdited ? undefined : savedAddress?.addressId;

      const save = (input: AddressInput, change$: Observable<{ addressId: string }>, saved = now) => {
        const added = findAdded(input, before, saved);
        return added ? of(added) : change$.pipe(catchError((error) => this.findSaved(input, before, error)));
      };
      const change$ = formerDefault
        ? this.replaceAddress(newDefault, formerDefault.addressId)
        : this.addNewAddress(newDefault);
      const { addressId: newAddressId } = await waitFor(save(newDefault, change$));

      let failure: unknown;
      if (movedAddressId) {
        await waitFor(doneIfGone(this.deleteAddress(movedAddressId))).catch((error) => {
          // Another user has signed in, whose address book must not get the former default.
          if (error instanceof CancelError) throw error;
          failure = error;
        });
      }
      // After an earlier call that failed late, the former default is this address itself.
      if (formerDefault && !isDefaultEdited && !areAddressesEqual(formerDefault, newDefault)) {
        const kept = toOrdinaryAddress(formerDefault);
        // Perhaps only the response was lost, so a further try looks at the list first, if it can.
        const look$ = this.fetchAddresses().pipe(
          catchError((error) => (mayHaveWorked(error) ? of(now) : throwError(() => error))),
        );
        let addresses$ = of(now);
        const keep$ = defer(() => addresses$).pipe(
          tap(() => {
            addresses$ = look$;
          }),
          switchMap((addresses) => save(kept, this.addNewAddress(kept), addresses)),
          retryUnlessRefused(),
        );
        await waitFor(keep$);
      }

      const info = await waitFor(this.getAddresses());
      if (failure && info.addresses.some(({ addressId }) => addressId === movedAddressId)) throw failure;
      const removedAddressIds = movedAddressId ? [movedAddressId] : [];
      return { ...info, newAddressId, isNew: true, removedAddressIds };
    });
  }

  /** Without a response, the list tells whether an address was saved: it then holds one more than before. */
  private findSaved(address: Partial<Address>, before: Address[], failure: unknown) {
    if (!mayHaveWorked(failure)) return throwError(() => failure);
    return this.getAddresses().pipe(
      map(({ addresses }) => {
        const saved = findAdded(address, before, addresses);
        if (!saved) throw failure;
        return saved;
      }),
    );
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
    return this.addNewAddress(input).pipe(map((response) => ({ ...response, removedAddressIds: [] })));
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

/**
 * Skips validation, as an old saved address may lack fields that a new one requires. A phone that the server would refuse is left
 * out.
 */
const toOrdinaryAddress = ({ addressId, nickName, phone1 = '', ...address }: Address) =>
  ({
    ...address,
    phone1: isPhone(phone1) ? phone1 : undefined,
    isDefaultUserAddress: false,
  }) as AddressInput;
