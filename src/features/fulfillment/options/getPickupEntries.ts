import type { Store } from '@client/contract/vehicles/store';

export interface PickupEntry {
  store: Store;
  /** The store has the wanted quantity. */
  enabled: boolean;
}

const LIMIT = 3;

/**
 * The first few stores with stock. Unless the shopper searched for a place, their current store is shown in addition,
 * even without stock, so that they see why it can't be chosen.
 */
export function getPickupEntries(
  entries: readonly PickupEntry[],
  currentStoreId: string | null | undefined,
  searchPhrase: string,
): PickupEntry[] {
  const isPinned = ({ store }: PickupEntry) => !searchPhrase && store.id === currentStoreId;
  const limit = entries.some(isPinned) ? LIMIT + 1 : LIMIT;
  return entries.filter((entry) => entry.enabled || isPinned(entry)).slice(0, limit);
}
