import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { defer, EMPTY, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { LocationService } from '@/core/device/LocationService';
import { useActions } from '@/core/store/useActions';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { setNearestStoreAsDefault } from '@/core/thunks/storesActions';
import { TOAST_DEFAULT_DURATION, ToastService } from '@/core/toasts/ToastService';
import type { HomeTray } from '@/ui/modals/HomeTray';

interface Props {
  /** Undefined until the server has responded, null when the user has none. */
  defaultStoreId: string | null | undefined;
  isDefaultStoreLoading: boolean;
  isLocationOn: boolean | undefined;
  setActiveTray: (tray: HomeTray | undefined) => void;
}

const actions = { setNearestStoreAsDefault };

/** Gives a shopper without a default store the nearest one, once. Give it the user's id as its key. Renders nothing. */
export function DefaultStoreSetter({
  defaultStoreId,
  isDefaultStoreLoading,
  isLocationOn,
  setActiveTray,
}: Props) {
  const store = useActions(actions);
  const isFocused = useIsFocused();
  const [run] = useTask();
  const hasBeenServed = useRef<boolean>(false);
  // While the id is loading, the shopper's own choice may be on its way to the server.
  const hasNoStore = defaultStoreId === null && !isDefaultStoreLoading;
  const stillHasNoStore = useStableCallback(() => hasNoStore);

  const assign = useStableCallback(() => {
    setActiveTray(undefined);
    return defer(() => LocationService.getCurrentLocation()).pipe(
      switchMap((position) => {
        if (!position) logger.warn('Could not retrieve user location');
        if (!position || !stillHasNoStore()) return EMPTY;
        hasBeenServed.current = true;
        ToastService.showInformativeToast('Searching for stores nearby...');
        return store.setNearestStoreAsDefault(position);
      }),
    );
  });
  const isDue = hasNoStore && !!isLocationOn && isFocused;
  useEffect(() => {
    if (isDue && !hasBeenServed.current) run(assign, { next: reportSuccess, error: reportFailure });
  }, [isDue, run]);

  return null;
}

const reportSuccess = () => ToastService.showInformativeToast('We assigned you a store near you.');

/** Delayed until "Searching for stores nearby..." has been shown in full. */
const reportFailure = () =>
  ToastService.showInformativeToast('No stores nearby.', { delay: TOAST_DEFAULT_DURATION });
