import type { UserProfile } from '@client/contract/customer/user';
import { CancelError } from '@client/contract/errors/CancelError';
import type { LoginResult } from '@client/core/identity/LoginResult';
import { isRefusal } from '@client/core/streams/isRefusal';
import { mapToVoid } from '@client/core/streams/mapToVoid';
import { isEqual } from '@client/core/util/isEqual';
import {
  concatMap,
  defer,
  filter,
  first,
  firstValueFrom,
  forkJoin,
  map,
  type Observable,
  of,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { cleanUserLocalStorage, forgetMemberChoices } from '../store/cleanUserLocalStorage';
import { actions } from '../store/identity';
import type { AppDispatch, AppThunk } from '../store/RootState';
import { createFreshRead } from '../streams/createFreshRead';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { rereadIfLost } from '../streams/rereadIfLost';
import { cancelForAnotherUser, holdChanges, isChanging$, toItsEnd } from '../streams/toItsEnd';
import { ToastService } from '../toasts/ToastService';
import { getPartialOrderItems } from './cartActions';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';
import { getGarage } from './garageActions';
import { SyncIdentityError } from './SyncIdentityError';
import { getSavedForLaterItems } from './savedForLaterActions';
import { getDefaultStoreId } from './storesActions';
import { UserService } from './UserService';

/** How long a change of the user waits for others, in milliseconds. */
const LONGEST_WAIT = 10_000;

/**
 * Another user ends what is under way: a guest's product would not move to the account with the others, an order would
 * have no confirmation, and what a member has just changed might not be saved.
 */
const atRest$ = isChanging$.pipe(
  first((isChanging) => !isChanging),
  timeout({ first: LONGEST_WAIT, with: () => of(undefined) }),
);

export const { setLockedOutUserEmail, setIsUserPasswordExpired, clearIdentityState } = actions;

/** Fails with `SyncIdentityError` when the user's data could not be loaded, which signs them out again. */
export const login = createChangeThunk(
  actions.login,
  (credentials, _getState, dispatch) =>
    signIn(dispatch, (options) => APIClient.auth.loginRegisteredUser(credentials, options)),
  { changesUser: true },
);

/** Signs in to the new account, too. */
export const createUserProfile = createChangeThunk(
  actions.createUserProfile,
  (newUser, _getState, dispatch) =>
    signIn(dispatch, (options) => APIClient.auth.createUserProfile(newUser, options)),
  { changesUser: true },
);

/**
 * Redeems a one-time code without signing the user in: call the result's `resetPassword` to set the new
 * password, then its `login`.
 */
export const loginUsingCode = createChangeThunk(
  actions.loginUsingCode,
  ({ challengeId, email, passwordResetCode }, _getState, dispatch) =>
    atRest$.pipe(
      switchMap(() => UserService.isUserRegistered()),
      switchMap((isRegistered) =>
        APIClient.auth.loginUsingCode(
          { validationCode: passwordResetCode, logonId: email },
          !isRegistered,
          challengeId,
        ),
      ),
      tap({ next: () => dispatch(reloadGuestData()), error: reloadIfMoved(dispatch) }),
      map(({ newSDK, login }) => ({
        resetPassword: newSDK.user.resetPasswordByCode,
        login: () =>
          toItsEnd(login().pipe(switchMap((result) => onLogin(result, dispatch))), { changesUser: true }),
      })),
    ),
  { changesUser: true },
);

/**
 * Reloads a guest's cart, garage and store; does nothing for a member. The server moves them to the account as soon as
 * it accepts a code, whether or not the guest goes on to sign in.
 */
const reloadGuestData = (): AppThunk<void> => (dispatch) => {
  const reload$ = UserService.isUserRegistered().pipe(
    filter((isRegistered) => !isRegistered),
    switchMap(() => syncLocalStorage(dispatch)),
  );
  // A guest who signs in meanwhile ends it, or what is left here would replace what the account has.
  reload$.pipe(cancelForAnotherUser()).subscribe({
    error: (error) => {
      if (!(error instanceof CancelError)) logger.error('Error while reloading guest data', error);
    },
  });
};

/** Without a response the server may have moved the guest's data all the same. */
const reloadIfMoved = (dispatch: AppDispatch) => (failure: unknown) => {
  if (!isRefusal(failure)) dispatch(reloadGuestData());
};

/** Whatever goes wrong, the device forgets the user. */
export const logout = createChangeThunk(
  actions.logout,
  (_, _getState, dispatch) =>
    defer(async () => {
      try {
        // First, or an app that is closed before the response would sign the user in again at its next start.
        await firstValueFrom(UserStateRepositoryImpl.clearUserCredentials());
        await firstValueFrom(atRest$);
        await firstValueFrom(APIClient.auth.logout());
        ToastService.showInformativeToast('You are signed out');
      } catch (error) {
        ToastService.showErrorToast(error);
        logger.error('Error while logging out user', error);
        await firstValueFrom(APIClient.auth.forgetUser());
      } finally {
        dispatch(cleanUserLocalStorage());
        dispatch(forgetMemberChoices());
      }
    }),
  { changesUser: true },
);

const userProfile = createFreshRead(() => APIClient.user.getUserProfile());

export const getUserProfile = createCancellableThunk(actions.getUserProfile, () =>
  userProfile.read().pipe(switchMap(keepProfile)),
);

/** Updates only the given fields. */
export const updateUserProfile = createChangeThunk(
  actions.updateUserProfile,
  (changes, _getState, dispatch) =>
    APIClient.user.updateUserProfilePartial(changes).pipe(
      userProfile.markChange(),
      switchMap(keepProfile),
      rereadIfLost(
        () => dispatch(getUserProfile()),
        (profile) => (isEqual({ ...profile, ...changes }, profile) ? profile : undefined),
      ),
    ),
);

/** Whether the address has an account. */
export const checkUserExistence = createCancellableThunk(actions.checkUserExistence, (email) =>
  APIClient.user.checkUserExistence(email),
);

/** A guest's data is transferred to their account. */
function signIn(
  dispatch: AppDispatch,
  authenticate: (options: { transferUserState: boolean }) => Observable<LoginResult>,
): Observable<LoginResult> {
  return atRest$.pipe(
    switchMap(() => UserService.isUserRegistered()),
    switchMap((isRegistered) =>
      isRegistered
        ? authenticate({ transferUserState: false })
        : authenticate({ transferUserState: true }).pipe(holdChanges()),
    ),
    tap({ error: reloadIfMoved(dispatch) }),
    switchMap((result) => onLogin(result, dispatch)),
  );
}

/** Loads the user's data, unless they sign out meanwhile, which ends the sign-in. */
async function onLogin(result: LoginResult, dispatch: AppDispatch): Promise<LoginResult> {
  try {
    const loading$ = [
      keepProfile(result.profile),
      syncLocalStorage(dispatch),
      dispatch(getSavedForLaterItems()),
    ];
    await firstValueFrom(forkJoin(loading$).pipe(cancelForAnotherUser()));
    return result;
  } catch (error) {
    if (error instanceof CancelError) throw error;
    logger.error('Error while syncing user data', error);
    // A failed logout must not replace the `SyncIdentityError`.
    await firstValueFrom(dispatch(logout())).catch(ignoreLoggedError);
    throw new SyncIdentityError();
  }
}

const keepProfile = (profile: UserProfile): Observable<UserProfile> =>
  APIClient.auth.keepUserProfile(profile).pipe(map(() => profile));

/** Loads the user's cart, garage and default store into the store, one after the other. */
const syncLocalStorage = (dispatch: AppDispatch): Observable<void> =>
  defer(() => dispatch(getPartialOrderItems())).pipe(
    concatMap(() => dispatch(getGarage())),
    concatMap(() => dispatch(getDefaultStoreId())),
    mapToVoid(),
  );
