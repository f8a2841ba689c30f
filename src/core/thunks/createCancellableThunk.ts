import { CancelError } from '@client/contract/errors/CancelError';
import { first, type Observable, tap } from 'rxjs';
import { logger } from '../api/logger';
import type { AppAction, AppDispatch, AppThunk, RootState } from '../store/RootState';
import { shared } from '../streams/shared';
import { toItsEnd } from '../streams/toItsEnd';

/** The actions that report a call to the store, as created by `createAsyncActions`. */
interface Announcements<Argument, Result> {
  /** Left out by a call that nothing shows as loading. */
  request?: (argument: Argument) => AppAction;
  success: (result: Result) => AppAction;
  failure: (failure: unknown) => AppAction;
  /** For a loading flag that other screens read: without it a cancelled call leaves the flag set. */
  cancel?: () => AppAction;
}

type CreateStream<Argument, Result> = (
  argument: Argument,
  getState: () => RootState,
  dispatch: AppDispatch,
) => Observable<Result>;

/**
 * Creates a thunk for one backend call that reads. Dispatching it dispatches the request action and returns a cold
 * stream of the result; unsubscribing before the result cancels the call.
 *
 *     export const getGarage = createCancellableThunk(actions.getGarage, () => GarageService.getGarage());
 *
 *     run(() => dispatch(getGarage()), { error: ToastService.showWarningToast });
 */
export function createCancellableThunk<Argument, Result>(
  actions: Announcements<Argument, Result>,
  createStream: CreateStream<Argument, Result>,
): (argument: Argument) => AppThunk<Observable<Result>> {
  return (argument) => (dispatch, getState) => {
    if (actions.request) dispatch(actions.request(argument));
    let hasResult = false;
    return createStream(argument, getState, dispatch).pipe(
      first(),
      tap({
        next: (result) => {
          hasResult = true;
          dispatch(actions.success(result));
        },
        unsubscribe: () => {
          if (actions.cancel && !hasResult) dispatch(actions.cancel());
        },
        error: (failure) => {
          logger.error('Failed action in observable thunk', failure);
          dispatch(actions.failure(failure));
        },
      }),
      shared(),
    );
  };
}

/**
 * The same for a call that changes something on the server: it runs to its end whoever leaves (see `toItsEnd`).
 *
 *     export const deleteWalletCard = createChangeThunk(actions.deleteWalletCard, (id) => APIClient.wallet.deleteCard(id));
 */
export function createChangeThunk<Argument, Result>(
  actions: Omit<Announcements<Argument, Result>, 'cancel'>,
  createStream: CreateStream<Argument, Result>,
  options?: { changesUser: boolean },
): (argument: Argument) => AppThunk<Observable<Result>> {
  // Only another user cancels a change.
  const cancel = () => actions.failure(new CancelError('Another user has signed in or out'));
  const createChange = createCancellableThunk({ ...actions, cancel }, createStream);
  return (argument) => (dispatch) => toItsEnd(dispatch(createChange(argument)), options);
}
