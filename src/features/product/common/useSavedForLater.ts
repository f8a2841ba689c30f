import type { UserProfile } from '@client/contract/customer/user';
import { useSelector } from 'react-redux';
import { of } from 'rxjs';
import { getSavedForLaterItems } from '@/core/store/savedForLater';
import { useActions } from '@/core/store/useActions';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { type ObservableOptions, usePlainObservable } from '@/core/streams/usePlainObservable';
import { getSavedForLaterItems as loadItems } from '@/core/thunks/savedForLaterActions';
import { UserService } from '@/core/thunks/UserService';

const actions = { loadItems };

/** The saved-for-later list as the store holds it. A member's is loaded, and again whenever the screen regains focus. */
export function useSavedForLater(
  userProfile: UserProfile | undefined,
  options?: Pick<ObservableOptions, 'onError'>,
) {
  const store = useActions(actions);
  const savedForLaterItems = useSelector(getSavedForLaterItems);
  // The thunk logs a failure, and the list stays as it was.
  const { loading } = usePlainObservable(
    (isRegistered$) =>
      isRegistered$.pipe(
        switchMapWithLoading((isRegistered) => (isRegistered ? store.loadItems() : of(null))),
      ),
    [UserService.isRegistered(userProfile)],
    options,
  );
  return { savedForLaterItems, isLoadingSavedForLaterItems: loading };
}
