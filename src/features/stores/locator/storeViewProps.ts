import type { Store } from '@client/contract/vehicles/store';
import type { StoreDetailsOptions } from '@/core/navigation/routeParams';
import type { SelectStore } from '../details/useStoreChoice';

interface Choosing {
  selectStore: SelectStore;
  /** Passed on to the store's details. */
  storeDetailsOptions?: StoreDetailsOptions;
}

/** What the locator's list and map have in common. */
export interface StoreViewProps extends Choosing {
  stores: Store[];
  selectedStoreId?: string;
  /** A search has ended without stores. */
  showMissingStoresMessage: boolean;
}

/** A store's card in either view. */
export interface StoreCardProps extends Choosing {
  store: Store;
  isSelectedStore: boolean;
}
