import { CancelError } from '@client/contract/errors/CancelError';
import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import {
  concat,
  defer,
  EMPTY,
  finalize,
  first,
  type Observable,
  Subject,
  Subscription,
  switchMap,
  tap,
} from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import type { AppAction, AppDispatch, AppThunk, RootState } from '../store/RootState';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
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
 * stream of the result; unsubscribing before the result cancels the call. What has failed offline is loaded into the store
 * once the network is back: until then, screens show an empty list.
 *
 *     export const getGarage = createCancellableThunk(actions.getGarage, () => GarageService.getGarage());
 *
 *     run(() => dispatch(getGarage()), { error: ToastService.showWarningToast });
 */
export function createCancellableThunk<Argument, Result>(
  actions: Announcements<Argument, Result>,
  createStream: CreateStream<Argument, Result>,
): (argument: Argument) => AppThunk<Observable<Result>> {
  let repetition = Subscription.EMPTY;
  const read = createThunk<Argument, Result>(actions, (argument, getState, dispatch) =>
    createStream(argument, getState, dispatch).pipe(
      tap({
        error: (failure) => {
          if (!(failure instanceof NetworkUnreachableError)) return;
          repetition.unsubscribe();
          repetition = APIClient.networkStateService.whenReachable$
            .pipe(switchMap(() => dispatch(read(argument))))
            .subscribe({ error: ignoreLoggedError });
        },
      }),
    ),
  );
  return read;
}

function createThunk<Argument, Result>(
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

interface ChangeOptions {
  /** It signs somebody in or out, so that another user doesn't end it. */
  changesUser?: boolean;
  /** It goes through `createChoice`, and doesn't wait for the choice before it. */
  isChoice?: boolean;
}

/**
 * The same for a call that changes something on the server. It runs to its end whoever leaves (see `toItsEnd`), and after
 * earlier changes of its kind, so that the last one wins.
 *
 *     export const deleteAddress = createChangeThunk(actions.deleteAddress, (id) => APIClient.address.deleteAddress(id));
 */
export function createChangeThunk<Argument, Result>(
  actions: Omit<Announcements<Argument, Result>, 'cancel'>,
  createStream: CreateStream<Argument, Result>,
  { changesUser, isChoice }: ChangeOptions = {},
): (argument: Argument) => AppThunk<Observable<Result>> {
  let latestEnd$: Observable<never> = EMPTY;
  const inTurn = (change$: Observable<Result>) => {
    const end$ = new Subject<never>();
    const turn$ = concat(latestEnd$, change$).pipe(finalize(() => end$.complete()));
    latestEnd$ = end$;
    return turn$;
  };
  // Only another user cancels a change.
  const cancel = () => actions.failure(new CancelError('Another user has signed in or out'));
  const createChange = createThunk<Argument, Result>({ ...actions, cancel }, (...call) => {
    const change$ = defer(() => createStream(...call));
    return isChoice ? change$ : defer(() => inTurn(change$));
  });
  return (argument) => (dispatch) => toItsEnd(dispatch(createChange(argument)), { changesUser });
}
