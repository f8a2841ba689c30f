import type { UserProfile } from '@client/contract/customer/user';
import type { LoginResult } from '@client/core/identity/LoginResult';
import { mapToVoid } from '@client/core/streams/mapToVoid';
import {
  concatMap,
  defer,
  first,
  firstValueFrom,
  forkJoin,
  map,
  type Observable,
  of,
  switchMap,
  timeout,
} from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { cleanUserLocalStorage } from '../store/cleanUserLocalStorage';
import { actions } from '../store/identity';
import type { AppDispatch } from '../store/RootState';
import { createServerRecord } from '../streams/createServerRecord';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { toItsEnd } from '../streams/toItsEnd';
import { ToastService } from '../toasts/ToastService';
import { CartService } from './CartService';
import { getPartialOrderItems } from './cartActions';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';
import { getGarage } from './garageActions';
import { SyncIdentityError } from './SyncIdentityError';
import { getSavedForLaterItems } from './savedForLaterActions';
import { getDefaultStoreId } from './storesActions';
import { UserService } from './UserService';

/** How long a change of the user waits for one of the cart, in milliseconds. */
const LONGEST_WAIT = 3000;

/**
 * Another user ends a change that is under way: a product would stay behind with the guest, or a vehicle that is being
 * replaced would be lost.
 */
const whenCartRests$ = CartService.isChanging$.pipe(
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
    whenCartRests$.pipe(
      switchMap(() => UserService.isUserRegistered()),
      switchMap((isRegistered) =>
        APIClient.auth.loginUsingCode(
          { validationCode: passwordResetCode, logonId: email },
          !isRegistered,
          challengeId,
        ),
      ),
      map(({ newSDK, login }) => ({
        resetPassword: newSDK.user.resetPasswordByCode,
        login: () =>
          toItsEnd(login().pipe(switchMap((result) => onLogin(result, dispatch))), { changesUser: true }),
      })),
    ),
  { changesUser: true },
);

/** Whatever goes wrong, the device forgets the user. */
export const logout = createChangeThunk(
  actions.logout,
  (_, _getState, dispatch) =>
    defer(async () => {
      try {
        // First, or an app that is closed before the response would sign the user in again at its next start.
        await firstValueFrom(UserStateRepositoryImpl.clearUserCredentials());
        await firstValueFrom(whenCartRests$);
        await firstValueFrom(APIClient.auth.logout());
        ToastService.showInformativeToast('You are signed out');
      } catch (error) {
        ToastService.showErrorToast(error);
        logger.error('Error while logging out user', error);
        await firstValueFrom(APIClient.auth.forgetUser());
      } finally {
        dispatch(cleanUserLocalStorage());
      }
    }),
  { changesUser: true },
);

const userProfile = createServerRecord(() => APIClient.user.getUserProfile());

export const getUserProfile = createCancellableThunk(actions.getUserProfile, () =>
  userProfile.read().pipe(switchMap(keepProfile)),
);

/** Updates only the given fields. */
export const updateUserProfile = createChangeThunk(actions.updateUserProfile, (changes) =>
  userProfile.change(APIClient.user.updateUserProfilePartial(changes).pipe(switchMap(keepProfile))),
);

/** Whether the address has an account. */
export const checkUserExistence = createCancellableThunk(actions.checkUserExistence, (email) =>
  APIClient.user.checkUserExistence(email),
);

/** A guest's data is transferred to their account. */
const signIn = (
  dispatch: AppDispatch,
  authenticate: (options: { transferUserState: boolean }) => Observable<LoginResult>,
): Observable<LoginResult> =>
  whenCartRests$.pipe(
    switchMap(() => UserService.isUserRegistered()),
    switchMap((isRegistered) => authenticate({ transferUserState: !isRegistered })),
    switchMap((result) => onLogin(result, dispatch)),
  );

/** Loads the user's data. */
async function onLogin(result: LoginResult, dispatch: AppDispatch): Promise<LoginResult> {
  try {
    await firstValueFrom(keepProfile(result.profile));
    await firstValueFrom(
      forkJoin([syncLocalStorage(dispatch), defer(() => dispatch(getSavedForLaterItems()))]),
    );
    return result;
  } catch (error) {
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
