import { BehaviorSubject, concatMap, type Observable, tap } from 'rxjs';
import type { UserCredentials, UserProfile } from '../../contract/customer/user';
import { isEqual } from '../util/isEqual';

export interface IdentityTokens {
  /** The bearer token of the current identity, guest or registered. */
  token: string;
}

/**
 * Stores the user on this device. Every operation is lazy: it runs once per subscription, emits one value and
 * completes.
 */
export abstract class UserStateRepository {
  /** The profile last read, written or cleared; emits only when it has changed. */
  readonly userProfile$ = new BehaviorSubject<UserProfile | undefined>(undefined);

  abstract readIdentityTokens(): Observable<IdentityTokens | undefined>;
  abstract writeIdentityTokens(tokens: IdentityTokens): Observable<void>;
  abstract clearIdentityTokens(): Observable<void>;

  /** Reads the credentials that the user let the device store for automatic logins. */
  abstract readUserCredentials(): Observable<UserCredentials | undefined>;
  abstract writeUserCredentials(credentials: UserCredentials): Observable<void>;
  abstract clearUserCredentials(): Observable<void>;

  protected abstract doReadUserProfile(): Observable<UserProfile | undefined>;
  protected abstract doWriteUserProfile(profile: UserProfile): Observable<void>;
  protected abstract doClearUserProfile(): Observable<void>;

  readUserProfile(): Observable<UserProfile | undefined> {
    return this.doReadUserProfile().pipe(tap((profile) => this.emitUserProfile(profile)));
  }

  writeUserProfile(profile: UserProfile): Observable<void> {
    return this.doWriteUserProfile(profile).pipe(tap(() => this.emitUserProfile(profile)));
  }

  clearUserProfile(): Observable<void> {
    return this.doClearUserProfile().pipe(tap(() => this.emitUserProfile(undefined)));
  }

  /** Clears the credentials, the tokens and the profile. Stops at the first failure. */
  clear(): Observable<void> {
    return this.clearUserCredentials().pipe(
      concatMap(() => this.clearIdentityTokens()),
      concatMap(() => this.clearUserProfile()),
    );
  }

  protected emitUserProfile(profile: UserProfile | undefined): void {
    if (!isEqual(profile, this.userProfile$.value)) this.userProfile$.next(profile);
  }
}
