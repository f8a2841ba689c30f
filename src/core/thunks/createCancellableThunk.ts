import { first, type Observable, tap } from 'rxjs';
import { logger } from '../api/logger';
import type { AppAction, AppDispatch, AppThunk, RootState } from '../store/RootState';
import { shared } from '../streams/shared';

/** The actions that report a call to the store, as created by `createAsyncActions`. */
interface Announcements<Argument, Result> {
  request: (argument: Argument) => AppAction;
  success: (result: Result) => AppAction;
  failure: (failure: unknown) => AppAction;
  /** For a loading flag that other screens read: without it a cancelled call leaves the flag set. */
  cancel?: () => AppAction;
}

/**
 * Creates a thunk for one backend call. Dispatching it dispatches the request action and returns a cold
 * stream of the result; unsubscribing before the result cancels the call.
 *
 *     export const getGarage = createCancellableThunk(actions.getGarage, () => GarageService.getGarage());
 *
 *     run(() => dispatch(getGarage()), { error: ToastService.showWarningToast });
 */
export function createCancellableThunk<Argument, Result>(
  actions: Announcements<Argument, Result>,
  createStream: (argument: Argument, getState: () => RootState, dispatch: AppDispatch) => Observable<Result>,
): (argument: Argument) => AppThunk<Observable<Result>> {
  return (argument) => (dispatch, getState) => {
    dispatch(actions.request(argument));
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
