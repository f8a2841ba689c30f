import { BaseError } from '@client/contract/errors/BaseError';
import { observableFromAsync } from '@client/core/streams/observableFromAsync';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useReducer } from 'react';
import { EMPTY, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { LocationService } from '@/core/device/LocationService';
import { useActions } from '@/core/store/useActions';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { setNearestStoreAsDefault } from '@/core/thunks/storesActions';
import { TOAST_DEFAULT_DURATION, ToastService } from '@/core/toasts/ToastService';
import type { HomeTray } from '@/ui/modals/trayKinds';

interface Props {
  /** Undefined until the server has responded, null when the user has none. */
  defaultStoreId: string | null | undefined;
  isDefaultStoreLoading: boolean;
  isLocationOn: boolean | undefined;
  hasAttemptedToAssignStore: boolean;
  setHasAttemptedToAssignStore: (hasAttempted: boolean) => void;
  setActiveTray: (tray: HomeTray | undefined) => void;
}

const noPosition = { name: 'NoPositionError', message: 'Could not retrieve user location' };

const actions = { setNearestStoreAsDefault };
const getUserId = () => UserStateRepositoryImpl.userProfile$.value?.userId;

/** Gives a shopper without a default store the nearest one, once their location is known. Renders nothing. */
export function DefaultStoreSetter({
  defaultStoreId,
  isDefaultStoreLoading,
  isLocationOn,
  hasAttemptedToAssignStore,
  setHasAttemptedToAssignStore,
  setActiveTray,
}: Props) {
  const store = useActions(actions);
  const isFocused = useIsFocused();
  const [run] = useTask();
  const [rechecks, recheck] = useReducer((count: number) => count + 1, 0);

  // While the id is loading, the shopper's own choice may be on its way to the server.
  const hasNoStore = defaultStoreId === null && !isDefaultStoreLoading;
  const stillHasNoStore = useStableCallback(() => hasNoStore);

  const assign = useStableCallback(() => {
    const userId = getUserId();
    const isSameUser = () => getUserId() === userId;
    const assignNearestStore = () => {
      setActiveTray(undefined);
      return observableFromAsync(() => LocationService.getCurrentLocation()).pipe(
        switchMap((position) => {
          if (!position) throw new BaseError(noPosition);
          if (!isSameUser() || !stillHasNoStore()) return EMPTY;
          setHasAttemptedToAssignStore(true);
          ToastService.showInformativeToast('Searching for stores nearby...');
          return store.setNearestStoreAsDefault(position);
        }),
      );
    };
    // A user who signed in during the run was skipped, so check again now.
    run(assignNearestStore, {
      next: () => ToastService.showInformativeToast('We assigned you a store near you.'),
      complete: () => {
        if (!isSameUser()) recheck();
      },
      error: (error) => {
        if (isSameUser()) reportFailure(error);
        else recheck();
      },
    });
  });

  const isDue = hasNoStore && !!isLocationOn && isFocused && !hasAttemptedToAssignStore;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `rechecks` changes only to run this again
  useEffect(() => {
    if (isDue) assign();
  }, [isDue, assign, rechecks]);

  return null;
}

function reportFailure(error: Error) {
  if (error.name === noPosition.name) logger.warn(error.message);
  // Delayed until "Searching for stores nearby..." has been shown in full.
  else ToastService.showInformativeToast('No stores nearby.', { delay: TOAST_DEFAULT_DURATION });
}
