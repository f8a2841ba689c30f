import type { UserCredentials } from '@client/contract/customer/user';
import { catchError, concatMap, defer, EMPTY, map, type Observable, tap } from 'rxjs';
import { UserStateRepositoryImpl as repository } from '@/core/api/UserStateRepositoryImpl';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { ToastService } from '@/core/toasts/ToastService';
import { reloadApp } from '@/platform/runtime/reloadApp';
import { copyText } from '@/platform/system/copyText';

const DUMMY_PASSWORD = 'not-a-password-of-anybody';
const HIDDEN_PASSWORD = '•'.repeat(8);

const say = (message: string) => tap(() => ToastService.showToast(message));

/** Shows missing data as a failure; the log has the details. */
const showFailure = catchError((error) => {
  ToastService.showErrorToast(error);
  return EMPTY;
});

const readCredentials = (messageWithoutAny: string): Observable<UserCredentials> =>
  repository.readUserCredentials().pipe(
    map((credentials) => {
      if (!credentials) throw new Error(messageWithoutAny);
      return credentials;
    }),
  );

/** Developer tools that change the stored identity. Each runs on subscription. */
export const identityTools = {
  /** Resets the app to a fresh install, except for a few unencrypted values. */
  clearAndReload: () =>
    defer(async () => {
      const { persistor } = StateStoreHolder;
      // The running store would write itself back before the reload.
      persistor?.pause();
      await persistor?.flush();
      await persistor?.purge();
    }).pipe(
      concatMap(() => repository.clear()),
      concatMap(() => reloadApp()),
    ),

  copyTokens: () =>
    repository.readIdentityTokens().pipe(
      concatMap((tokens) => copyText(tokens ? JSON.stringify(tokens) : 'There are no user tokens.')),
      say('User tokens copied to clipboard'),
    ),

  clearTokens: () => repository.clearIdentityTokens().pipe(say('User tokens cleared!')),

  tamperWithTokens: () =>
    repository.readIdentityTokens().pipe(
      concatMap((tokens) => {
        if (!tokens) throw new Error('Tokens tampering failed because NO tokens were found!');
        return repository.writeIdentityTokens({ ...tokens, token: tokens.token.slice(1) });
      }),
      say('User tokens tampered with!'),
      showFailure,
    ),

  viewCredentials: () =>
    readCredentials('No saved user credentials were found!').pipe(
      concatMap(async ({ email }) => {
        await copyText(email);
        ToastService.showToast(`Email: ${email}\nPassword: ${HIDDEN_PASSWORD}`);
      }),
      showFailure,
    ),

  tamperWithPassword: () =>
    readCredentials('Password tampering failed because NO saved user credentials were found!').pipe(
      concatMap((credentials) =>
        repository.writeUserCredentials({ ...credentials, password: DUMMY_PASSWORD }),
      ),
      say('User password tampered!'),
      showFailure,
    ),
};
