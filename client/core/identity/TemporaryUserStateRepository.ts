import { defer, type Observable, of } from 'rxjs';
import type { UserCredentials } from '../../contract/customer/user';
import { UserStateRepository } from './UserStateRepository';

const nothing = (): Observable<undefined> => of(undefined);

/** Keeps the user in memory only, for the lifetime of the instance. */
export class TemporaryUserStateRepository extends UserStateRepository {
  private userCredentials: UserCredentials | undefined;

  readUserCredentials(): Observable<UserCredentials | undefined> {
    return defer(() => of(this.userCredentials));
  }

  writeUserCredentials(credentials: UserCredentials | undefined): Observable<void> {
    return defer(() => {
      this.userCredentials = credentials;
      return nothing();
    });
  }

  clearUserCredentials(): Observable<void> {
    return this.writeUserCredentials(undefined);
  }

  // The base class has the token and the profile in memory.
  protected doReadIdentityTokens = nothing;
  protected doWriteIdentityTokens = nothing;
  protected doClearIdentityTokens = nothing;
  protected doReadUserProfile = nothing;
  protected doWriteUserProfile = nothing;
  protected doClearUserProfile = nothing;
}
