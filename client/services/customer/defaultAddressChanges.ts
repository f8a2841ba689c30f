import type { Address, AddressInput } from '../../contract/customer/address';
import { areAddressesEqual, findDefaultAddress } from './addressComparison';

/** One request of a change of the default address. */
export type AddressChange =
  | { type: 'replace'; input: AddressInput; addressId: string }
  | { type: 'add'; input: AddressInput }
  | { type: 'delete'; addressId: string };

interface Situation {
  /** The address book before the change, and as it is now: they differ when an earlier try has got halfway. */
  before: Address[];
  now: Address[];
  newDefault: AddressInput;
  /** The saved address that becomes the default one. */
  movedAddressId: string | undefined;
  /** Former defaults, which stay in the book as ordinary addresses. */
  kept: Address[];
}

/** What is left to do to give the address book another default address, in this order. */
export function getDefaultAddressChanges({ before, now, newDefault, movedAddressId, kept }: Situation) {
  const current = findDefaultAddress(now);
  const isReplaced =
    !!current &&
    current.addressId !== findDefaultAddress(before)?.addressId &&
    areAddressesEqual(current, newDefault);
  const result: (Address | AddressInput)[] = [
    newDefault,
    ...now.filter((address) => address !== current && address.addressId !== movedAddressId),
  ];

  const changes: AddressChange[] = [];
  if (!isReplaced) {
    changes.push(
      current
        ? { type: 'replace', input: newDefault, addressId: current.addressId }
        : { type: 'add', input: newDefault },
    );
  }
  if (now.some((address) => address !== current && address.addressId === movedAddressId)) {
    changes.push({ type: 'delete', addressId: movedAddressId as string });
  }
  for (const address of kept) {
    if (result.some((other) => areAddressesEqual(other, address))) continue;
    changes.push({ type: 'add', input: toOrdinaryAddress(address) });
    result.push(address);
  }
  return changes;
}

/** Skips validation: an old saved address may lack fields that a new one requires. */
function toOrdinaryAddress({ addressId, nickName, ...address }: Address): AddressInput {
  return { ...(address as AddressInput), isDefaultUserAddress: false };
}
