import { map, type Observable, of } from 'rxjs';
import type { LoginRequest, UserProfile } from '../../contract/customer/user';
import { UserType } from '../../contract/customer/userEnums';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { AuthInterface, AuthRequestOptions } from './AuthInterface';
import { BLOCKING_CALL_TIME_LIMIT } from './timeLimit';

export const USER_REQUEST: HttpConfig = { method: 'GET', url: '/user', timeLimit: BLOCKING_CALL_TIME_LIMIT };

/** The base of all authentication strategies. */
export abstract class AuthService implements AuthInterface {
  abstract readonly events$: Observable<string>;

  abstract request$<Data = unknown>(
    request: HttpConfig,
    options: AuthRequestOptions,
  ): Observable<HttpResponse<Data>>;

  getUserProfile(): Observable<UserProfile> {
    return this.request$<UserProfile>(USER_REQUEST, {
      authentication: 'required',
      pricingState: 'not-required',
    }).pipe(map(({ data }) => data));
  }

  /** Builds the profile after a login. The server has none for a guest. */
  protected buildUserProfile(
    request: LoginRequest,
    userId: string,
    profile$ = this.getUserProfile(),
  ): Observable<UserProfile> {
    if (request.mode === 'guest') return of({ userId, type: UserType.GUEST });
    return profile$.pipe(map((profile) => ({ email: request.logonId, ...profile })));
  }
}
