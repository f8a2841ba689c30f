import type { Store } from '@client/contract/vehicles/store';
import { StoreBrindlexIcon, StoreOrvIcon, StorePlusIcon } from '@/ui/icons/storeFrontIcons';

/** The picture of a store by its brand; without a store, one that invites adding it. */
export function getStoreIcon(store: Pick<Store, 'banner'> | undefined) {
  if (!store) return StorePlusIcon;
  return store.banner === 'ORV' ? StoreOrvIcon : StoreBrindlexIcon;
}
