import type { Store } from '@client/contract/vehicles/store';
import { useCurrentTime } from '@/core/device/useCurrentTime';
import { getStoreWorkingHours, type StoreWorkingHours } from './storeWorkingHours';

const closed: StoreWorkingHours = { isOpen: false, isClosingSoon: false };

/** Whether a store is open now, and until or from when. Without a store it is closed. */
export function useStoreWorkingHours(store: Store | undefined): StoreWorkingHours {
  const now = useCurrentTime();
  return store ? getStoreWorkingHours(now, store) : closed;
}
