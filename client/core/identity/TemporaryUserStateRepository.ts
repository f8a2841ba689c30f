import { defer, type Observable, of } from 'rxjs';
import type { UserCredentials, UserProfile } from '../../contract/customer/user';
import { type IdentityTokens, UserStateRepository } from './UserStateRepository';

/** Keeps the user in memory for the lifetime of the instance. */
export class TemporaryUserStateRepository extends UserStateRepository {
  private identityTokens: IdentityTokens | undefined;
  private userCredentials: UserCredentials | undefined;

  readIdentityTokens(): Observable<IdentityTokens | undefined> {
    return defer(() => of(this.identityTokens));
  }

  writeIdentityTokens(tokens: IdentityTokens): Observable<void> {
    return run(() => {
      this.identityTokens = tokens;
    });
  }

  clearIdentityTokens(): Observable<void> {
    return run(() => {
      this.identityTokens = undefined;
    });
  }

  readUserCredentials(): Observable<UserCredentials | undefined> {
    return defer(() => of(this.userCredentials));
  }

  writeUserCredentials(credentials: UserCredentials): Observable<void> {
    return run(() => {
      this.userCredentials = credentials;
    });
  }

  clearUserCredentials(): Observable<void> {
    return run(() => {
      this.userCredentials = undefined;
    });
  }

  protected doReadUserProfile(): Observable<UserProfile | undefined> {
    return defer(() => of(this.userProfile$.value));
  }

  protected doWriteUserProfile(profile: UserProfile): Observable<void> {
    return this.writeOrClearUserProfile(profile);
  }

  protected doClearUserProfile(): Observable<void> {
    return this.writeOrClearUserProfile(undefined);
  }

  /** The profile stream doubles as this repository's storage. */
  private writeOrClearUserProfile(profile: UserProfile | undefined): Observable<void> {
    return run(() => this.emitUserProfile(profile));
  }
}

function run(action: () => void): Observable<void> {
  return defer(() => of(action()));
}
