import { BehaviorSubject, concatMap, defer, type Observable, of, shareReplay, tap } from 'rxjs';
import type { UserCredentials, UserProfile } from '../../contract/customer/user';
import { isEqual } from '../util/isEqual';

export interface IdentityTokens {
  /** The bearer token of the current identity, guest or registered. */
  token: string;
}

/**
 * Stores the user on this device, and keeps the token and the profile in memory, because every request needs them. Every
 * operation is lazy: it runs once per subscription, emits one value and completes.
 */
export abstract class UserStateRepository {
  /** The profile last read, written or cleared; emits only when it has changed. */
  readonly userProfile$ = new BehaviorSubject<UserProfile | undefined>(undefined);
  /** The current tokens, once they have been asked for. Requests that ask at the same time share one read. */
  private tokens$: Observable<IdentityTokens | undefined> | undefined;

  /** Reads the credentials that the user let the device store for automatic logins. */
  abstract readUserCredentials(): Observable<UserCredentials | undefined>;
  abstract writeUserCredentials(credentials: UserCredentials): Observable<void>;
  abstract clearUserCredentials(): Observable<void>;

  protected abstract doReadIdentityTokens(): Observable<IdentityTokens | undefined>;
  protected abstract doWriteIdentityTokens(tokens: IdentityTokens): Observable<void>;
  protected abstract doClearIdentityTokens(): Observable<void>;

  protected abstract doReadUserProfile(): Observable<UserProfile | undefined>;
  protected abstract doWriteUserProfile(profile: UserProfile): Observable<void>;
  protected abstract doClearUserProfile(): Observable<void>;

  readIdentityTokens(): Observable<IdentityTokens | undefined> {
    return defer(() => {
      this.tokens$ ??= this.doReadIdentityTokens().pipe(shareReplay(1));
      return this.tokens$;
    });
  }

  writeIdentityTokens(tokens: IdentityTokens): Observable<void> {
    return this.doWriteIdentityTokens(tokens).pipe(
      tap(() => {
        this.tokens$ = of(tokens);
      }),
    );
  }

  clearIdentityTokens(): Observable<void> {
    return this.doClearIdentityTokens().pipe(
      tap(() => {
        this.tokens$ = undefined;
      }),
    );
  }

  readUserProfile(): Observable<UserProfile | undefined> {
    return defer(() => {
      const { value } = this.userProfile$;
      return value
        ? of(value)
        : this.doReadUserProfile().pipe(tap((profile) => this.emitUserProfile(profile)));
    });
  }

  writeUserProfile(profile: UserProfile): Observable<void> {
    return this.doWriteUserProfile(profile).pipe(tap(() => this.emitUserProfile(profile)));
  }

  clearUserProfile(): Observable<void> {
    return this.doClearUserProfile().pipe(tap(() => this.emitUserProfile(undefined)));
  }

  /**
   * Replaces the user. The former profile is removed first: a program that ends halfway finds none at its next start, and
   * never takes one user's token for another's. After a failure the former user stays until the program ends.
   */
  writeUser(tokens: IdentityTokens, profile: UserProfile): Observable<void> {
    return this.doClearUserProfile().pipe(
      concatMap(() => this.doWriteIdentityTokens(tokens)),
      concatMap(() => this.doWriteUserProfile(profile)),
      tap(() => {
        this.tokens$ = of(tokens);
        this.emitUserProfile(profile);
      }),
    );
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
