import { catchError, firstValueFrom, map, type Observable, of, throwError } from 'rxjs';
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
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';
import { areAddressesEqual, findDefaultAddress } from './addressComparison';
import { type AddressChange, getDefaultAddressChanges } from './defaultAddressChanges';
import { getErrorFromParse } from './getErrorFromParse';
import { parseAddressInput } from './parseAddressInput';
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
  /** The last change of the default, if it failed: the former ones may not have been saved again. */
  private unfinished: { newDefault: AddressInput; kept: Address[] } | undefined;
  /** The last address that may have been saved without a response, under the id that its form knows. */
  private uncertain: AddressToSave | undefined;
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
      const existingAddress = this.findEdited(address, addresses) ?? equalAddress;
      if (existingAddress && existingAddress === equalAddress) {
        return {
          addresses,
          selectedAddress: findDefaultAddress(addresses),
          newAddressId: existingAddress.addressId,
          isNew: false,
          removedAddressIds: [],
        };
      }
      const { addressId, removedAddressIds } = await waitFor(
        this.createOrReplaceNonDefaultAddress(address, existingAddress).pipe(
          catchError((failure) => this.findSaved(address, existingAddress?.addressId, failure)),
        ),
      );
      const info = await waitFor(this.getAddresses());
      return { ...info, newAddressId: addressId, isNew: true, removedAddressIds };
    });
  }

  /** The saved address that a form edits. A lost response may have kept its present id from the form. */
  private findEdited({ addressId }: AddressToSave, book: Address[]): Address | undefined {
    return (
      book.find((saved) => saved.addressId === addressId) ??
      book.find((saved) => this.isUncertain(saved, addressId))
    );
  }

  private isUncertain(saved: Address, addressId: string | undefined): boolean {
    return !!addressId && this.uncertain?.addressId === addressId && areAddressesEqual(saved, this.uncertain);
  }

  /** Without a response, the list tells whether the address was saved. */
  private findSaved(address: AddressToSave, replacedId: string | undefined, failure: unknown) {
    const report$ = throwError(() => failure);
    if (!mayHaveWorked(failure)) return report$;
    return this.fetchAddresses().pipe(
      map((addresses) => {
        const saved = addresses.find((other) => areAddressesEqual(other, address));
        if (!saved || addresses.some(({ addressId }) => addressId === replacedId)) throw failure;
        return { addressId: saved.addressId, removedAddressIds: replacedId ? [replacedId] : [] };
      }),
      catchError(() => {
        this.uncertain = address;
        return report$;
      }),
    );
  }

  /**
   * Makes an address the default. It replaces the current default, which is saved again as an ordinary address unless it
   * is the one being edited. These are several writes, and one that fails must not cost the former default: they run to
   * their end even if the caller unsubscribes, the list tells what is left to do when an outcome is unknown, and whatever
   * is still missing then is made up for by the next call.
   */
  replaceDefaultAddress(address: AddressToSave): Observable<AddressSaveResult> {
    return observableFromAsync(async (waitFor) => {
      const before = await waitFor(this.fetchAddresses());
      const formerDefault = findDefaultAddress(before);
      const phone1 = await waitFor(this.getNewDefaultAddressPhone(address, formerDefault));
      // Validation rejects an empty phone, but here a fallback replaces it.
      const checked = this.getAddressInput({ ...address, phone1: address.phone1 || undefined });
      const newDefault = { ...checked, phone1, isDefaultUserAddress: true };

      const savedAddress = this.findEdited(address, before);
      // An unknown id may be a former id of the default address, so the flag decides in that case.
      const isDefaultEdited = savedAddress ? savedAddress === formerDefault : address.isDefaultUserAddress;
      const movedAddressId = isDefaultEdited ? undefined : savedAddress?.addressId;
      const lost = this.findLostDefaults(before);
      const isReplaced =
        isDefaultEdited || !formerDefault || this.isUncertain(formerDefault, address.addressId);
      const kept = isReplaced ? lost : [...lost, formerDefault];
      const changeFrom = (now: Address[]) =>
        this.runChanges(getDefaultAddressChanges({ before, now, newDefault, movedAddressId, kept }));

      let failure = await changeFrom(before);
      if (failure && mayHaveWorked(failure)) {
        const now = await firstValueFrom(this.fetchAddresses()).catch(() => undefined);
        if (now) failure = await changeFrom(now);
      }
      // A cancellation means that another user has signed in, whose address book must not get these addresses.
      this.unfinished = failure && !(failure instanceof CancelError) ? { newDefault, kept } : undefined;
      if (failure) {
        this.uncertain = { ...newDefault, addressId: address.addressId };
        throw failure;
      }

      const info = await waitFor(this.getAddresses());
      const newAddressId = findDefaultAddress(info.addresses)?.addressId ?? '';
      return {
        ...info,
        newAddressId,
        isNew: before.every(({ addressId }) => addressId !== newAddressId),
        removedAddressIds: movedAddressId ? [movedAddressId] : [],
      };
    });
  }

  /** A book that holds neither the new default nor a former one belongs to another user. */
  private findLostDefaults(book: Address[]): Address[] {
    if (!this.unfinished) return [];
    const { newDefault, kept } = this.unfinished;
    const isSaved = (address: Partial<Address>) => book.some((saved) => areAddressesEqual(saved, address));
    return [newDefault, ...kept].some(isSaved) ? kept.filter((address) => !isSaved(address)) : [];
  }

  /** Sends the changes one after another, and returns the first failure. Without the new default, nothing follows. */
  private async runChanges(changes: AddressChange[]): Promise<unknown> {
    let failure: unknown;
    for (const change of changes) {
      try {
        await firstValueFrom(this.send(change));
      } catch (error) {
        failure ??= error;
        const isNewDefault = change.type !== 'delete' && change.input.isDefaultUserAddress;
        if (isNewDefault || error instanceof CancelError) break;
      }
    }
    return failure;
  }

  private send(change: AddressChange): Observable<unknown> {
    if (change.type === 'add') return this.addNewAddress(change.input);
    if (change.type === 'replace') return this.replaceAddress(change.input, change.addressId);
    return doneIfGone(this.deleteAddress(change.addressId));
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
