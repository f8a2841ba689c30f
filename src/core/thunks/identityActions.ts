import type { UserProfile } from '@client/contract/customer/user';
import type { LoginResult } from '@client/core/identity/LoginResult';
import { mapToVoid } from '@client/core/streams/mapToVoid';
import { concatMap, defer, filter, firstValueFrom, map, type Observable, switchMap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { cleanUserLocalStorage } from '../store/cleanUserLocalStorage';
import { actions } from '../store/identity';
import type { AppDispatch, AppThunk } from '../store/RootState';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { ToastService } from '../toasts/ToastService';
import { getPartialOrderItems } from './cartActions';
import { createCancellableThunk } from './createCancellableThunk';
import { getGarage } from './garageActions';
import { SyncIdentityError } from './SyncIdentityError';
import { getSavedForLaterItems } from './savedForLaterActions';
import { getDefaultStoreId } from './storesActions';
import { UserService } from './UserService';

export const { setLockedOutUserEmail, setIsUserPasswordExpired, clearIdentityState } = actions;

/** Fails with `SyncIdentityError` when the user's data could not be loaded, which signs them out again. */
export const login = createCancellableThunk(actions.login, (credentials, _getState, dispatch) =>
  signIn(dispatch, (options) => APIClient.auth.loginRegisteredUser(credentials, options)),
);

/** Signs in to the new account, too. */
export const createUserProfile = createCancellableThunk(
  actions.createUserProfile,
  (newUser, _getState, dispatch) =>
    signIn(dispatch, (options) => APIClient.auth.createUserProfile(newUser, options)),
);

/**
 * Redeems a one-time code without signing the user in: call the result's `resetPassword` to set the new
 * password, then its `login`.
 */
export const loginUsingCode = createCancellableThunk(
  actions.loginUsingCode,
  ({ challengeId, email, passwordResetCode }, _getState, dispatch) =>
    UserService.isUserRegistered().pipe(
      switchMap((isRegistered) =>
        APIClient.auth.loginUsingCode(
          { validationCode: passwordResetCode, logonId: email },
          !isRegistered,
          challengeId,
        ),
      ),
      map(({ newSDK, login }) => ({
        resetPassword: newSDK.user.resetPasswordByCode,
        login: () => login().pipe(switchMap((result) => onLogin(result, dispatch))),
      })),
    ),
);

/**
 * Reloads a guest's cart, garage and store; does nothing for a member. The server moves them to the account as soon as
 * it accepts a code, whether or not the guest goes on to sign in.
 */
export const reloadGuestData = (): AppThunk<void> => (dispatch) => {
  UserService.isUserRegistered()
    .pipe(
      filter((isRegistered) => !isRegistered),
      switchMap(() => syncLocalStorage(dispatch)),
    )
    .subscribe({ error: (error) => logger.error('Error while reloading guest data', error) });
};

/** Whatever goes wrong, the device forgets the user. Once begun it runs to its end even when the caller leaves. */
export const logout = createCancellableThunk(actions.logout, (_, _getState, dispatch) =>
  defer(async () => {
    try {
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
);

export const getUserProfile = createCancellableThunk(actions.getUserProfile, () =>
  APIClient.user.getUserProfile().pipe(switchMap(keepProfile)),
);

/** Updates only the given fields. */
export const updateUserProfile = createCancellableThunk(actions.updateUserProfile, (changes) =>
  APIClient.user.updateUserProfilePartial(changes).pipe(switchMap(keepProfile)),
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
  return UserService.isUserRegistered().pipe(
    switchMap((isRegistered) => authenticate({ transferUserState: !isRegistered })),
    switchMap((result) => onLogin(result, dispatch)),
  );
}

/** Loads the user's data. It continues if the caller unsubscribes, or the store would be left half filled. */
async function onLogin(result: LoginResult, dispatch: AppDispatch): Promise<LoginResult> {
  try {
    await firstValueFrom(UserStateRepositoryImpl.writeUserProfile(result.profile));
    await Promise.all([
      firstValueFrom(syncLocalStorage(dispatch)),
      firstValueFrom(dispatch(getSavedForLaterItems())),
    ]);
    return result;
  } catch (error) {
    logger.error('Error while syncing user data', error);
    // A failed logout must not replace the `SyncIdentityError`.
    await firstValueFrom(dispatch(logout())).catch(ignoreLoggedError);
    throw new SyncIdentityError();
  }
}

function keepProfile(profile: UserProfile): Observable<UserProfile> {
  return UserStateRepositoryImpl.writeUserProfile(profile).pipe(map(() => profile));
}

/** Loads the user's cart, garage and default store into the store, one after the other. */
const syncLocalStorage = (dispatch: AppDispatch): Observable<void> =>
  defer(() => dispatch(getPartialOrderItems())).pipe(
    concatMap(() => dispatch(getGarage())),
    concatMap(() => dispatch(getDefaultStoreId())),
    mapToVoid(),
  );
