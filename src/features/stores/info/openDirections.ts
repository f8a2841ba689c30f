import type { Store } from '@client/contract/vehicles/store';
import { openMap } from '@/core/actions/contactUtils';
import { formatStoreAddress } from './formatStoreAddress';

/** Shows a store in the phone's maps app. */
export const openDirections = (store: Store) =>
  openMap({
    label: `${store.name} (${store.id})`,
    address: formatStoreAddress(store),
    // Some stores lack one of the two.
    coordinates: `${store.coordinates.latitude ?? 0},${store.coordinates.longitude ?? 0}`,
  });
