import type { UserCredentials } from '@client/contract/customer/user';
import { EMPTY, switchMap } from 'rxjs';
import { UserStateRepositoryImpl as repository } from '@/core/api/UserStateRepositoryImpl';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';

const normalize = (email: string) => email.trim().toLowerCase();

/** Applies "Remember me" after a sign-in. It outlives the screen, and its failure does not affect the sign-in. */
export function rememberCredentials(credentials: UserCredentials, rememberMe: boolean): void {
  const change$ = rememberMe ? repository.writeUserCredentials(credentials) : forgetOthers(credentials.email);
  change$.subscribe({ error: ignoreLoggedError });
}

/** Removes another user's credentials, or the next silent sign-in would switch to their account. */
const forgetOthers = (email: string) =>
  repository
    .readUserCredentials()
    .pipe(
      switchMap((stored) =>
        stored && normalize(stored.email) !== normalize(email) ? repository.clearUserCredentials() : EMPTY,
      ),
    );
