import { defer, type Observable, of } from 'rxjs';
import type { UserCredentials, UserProfile } from '../../contract/customer/user';
import { type IdentityTokens, UserStateRepository } from './UserStateRepository';

/** Remembers the user for as long as the instance lives. */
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

  /** The stream of profiles is also where this repository keeps its own. */
  private writeOrClearUserProfile(profile: UserProfile | undefined): Observable<void> {
    return run(() => this.emitUserProfile(profile));
  }
}

function run(action: () => void): Observable<void> {
  return defer(() => of(action()));
}
