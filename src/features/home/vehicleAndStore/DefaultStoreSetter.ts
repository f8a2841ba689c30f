import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { exhaustMap, filter, map, switchMap, take, takeUntil, tap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useUserProfile } from '@/core/api/useUserProfile';
import { LocationService } from '@/core/device/LocationService';
import { readStore } from '@/core/store/readStore';
import { getDefaultStoreId } from '@/core/store/stores';
import { useActions } from '@/core/store/useActions';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useWatcher } from '@/core/streams/useWatcher';
import { setNearestStoreAsDefault } from '@/core/thunks/storesActions';
import { TOAST_DEFAULT_DURATION, ToastService } from '@/core/toasts/ToastService';
import type { Position } from '@/platform/device/geolocation';
import type { HomeTray } from '@/ui/modals/HomeTray';

interface Props {
  /** Undefined until the server has responded, null when the user has none. */
  defaultStoreId: string | null | undefined;
  isDefaultStoreLoading: boolean;
  isLocationOn: boolean | undefined;
  /** Where the phone has last reported to be. */
  lastPosition: Position | undefined;
  setActiveTray: (tray: HomeTray | undefined) => void;
}

const actions = { setNearestStoreAsDefault };

/** Gives each shopper without a default store the nearest one, once their location is known. Renders nothing. */
export function DefaultStoreSetter({
  defaultStoreId,
  isDefaultStoreLoading,
  isLocationOn,
  lastPosition,
  setActiveTray,
}: Props) {
  const store = useActions(actions);
  const isFocused = useIsFocused();
  // While the id is loading, the shopper's own choice may be on its way to the server.
  const hasNoStore = defaultStoreId === null && !isDefaultStoreLoading;
  const hasNoStore$ = useWatcher(hasNoStore);
  const storeId$ = useWatcher(defaultStoreId);
  // An iPhone often needs longer for its first position than a request for it may take.
  const chances$ = useWatcher(isFocused && (lastPosition ? 'position' : 'visit'));

  // The user who is being served, or has been. There is one attempt for each.
  const { userId = 'nobody' } = useUserProfile() ?? {};
  const [servedId, setServedId] = useState<string>();
  if (hasNoStore && isLocationOn && isFocused && servedId !== userId) setServedId(userId);

  const getLastPosition = useStableCallback(() => lastPosition);
  const assign = useStableCallback(() => {
    setActiveTray(undefined);
    return chances$.pipe(
      filter(Boolean),
      exhaustMap(() => LocationService.getCurrentLocation()),
      map((position) => position ?? getLastPosition()),
      tap((position) => {
        if (!position) logger.warn('Could not retrieve user location');
      }),
      filter((position) => !!position),
      switchMap((position) =>
        hasNoStore$.pipe(
          filter(Boolean),
          map(() => position),
        ),
      ),
      take(1),
      switchMap((position) => {
        ToastService.showInformativeToast('Searching for stores nearby...');
        // Its own result comes before the render that shows it. Anything earlier is the shopper's own choice.
        return store.setNearestStoreAsDefault(position).pipe(takeUntil(storeId$.pipe(filter(Boolean))));
      }),
    );
  });
  useEffect(() => {
    if (!servedId) return undefined;
    const assignment = assign().subscribe({ next: reportSuccess, error: reportFailure });
    return () => assignment.unsubscribe();
  }, [servedId]);

  return null;
}

const reportSuccess = () => ToastService.showInformativeToast('We assigned you a store near you.');

function reportFailure() {
  // Only the response was lost.
  if (readStore(getDefaultStoreId)) reportSuccess();
  // Delayed until "Searching for stores nearby..." has been shown in full.
  else ToastService.showInformativeToast('No stores nearby.', { delay: TOAST_DEFAULT_DURATION });
}
