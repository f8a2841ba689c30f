import type { UserCredentials } from '@client/contract/customer/user';
import { EMPTY, type MonoTypeOperatorFunction, switchMap, tap } from 'rxjs';
import { UserStateRepositoryImpl as repository } from '@/core/api/UserStateRepositoryImpl';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { toItsEnd } from '@/core/streams/toItsEnd';

const normalize = (email: string) => email.trim().toLowerCase();

/**
 * Applies "Remember me" once a sign-in has succeeded, even if its screen has closed by then. A failure to do so does not
 * affect the sign-in.
 */
export const rememberCredentials =
  <Value>(credentials: UserCredentials, rememberMe: boolean): MonoTypeOperatorFunction<Value> =>
  (signIn$) => {
    const change$ = rememberMe
      ? repository.writeUserCredentials(credentials)
      : forgetOthers(credentials.email);
    const remember = () => change$.subscribe({ error: ignoreLoggedError });
    return toItsEnd(signIn$.pipe(tap(remember)), { changesUser: true });
  };

/** Removes another user's credentials, or the next silent sign-in would switch to their account. */
const forgetOthers = (email: string) =>
  repository
    .readUserCredentials()
    .pipe(
      switchMap((stored) =>
        stored && normalize(stored.email) !== normalize(email) ? repository.clearUserCredentials() : EMPTY,
      ),
    );
