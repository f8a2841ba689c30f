import { map, type Observable, of } from 'rxjs';
import type { LoginRequest, UserProfile } from '../../contract/customer/user';
import { UserType } from '../../contract/customer/userEnums';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { AuthInterface, AuthRequestOptions } from './AuthInterface';
import { BLOCKING_CALL_TIME_LIMIT } from './timeLimit';

/** The base of all authentication strategies. */
export abstract class AuthService implements AuthInterface {
  abstract readonly events$: Observable<string>;

  abstract request$<Data = unknown>(
    request: HttpConfig,
    options: AuthRequestOptions,
  ): Observable<HttpResponse<Data>>;

  getUserProfile(options?: AuthRequestOptions): Observable<UserProfile> {
    return this.request$<UserProfile>(
      { method: 'GET', url: '/user', timeLimit: BLOCKING_CALL_TIME_LIMIT },
      { authentication: 'required', pricingState: 'not-required', ...options },
    ).pipe(map(({ data }) => data));
  }

  /** Builds the profile after a login. The server has none for a guest. */
  protected buildUserProfile(
    request: LoginRequest,
    userId: string,
    options?: AuthRequestOptions,
  ): Observable<UserProfile> {
    if (request.mode === 'guest') return of({ userId, type: UserType.GUEST });
    return this.getUserProfile(options).pipe(map((profile) => ({ email: request.logonId, ...profile })));
  }
}
