import { from, map, type Observable, of, switchMap, tap } from 'rxjs';
import type { ChallengeRequest, ChallengeRequested } from '../../contract/customer/password';
import type {
  CreateUserProfileRequest,
  Identity,
  LoginRequest,
  UserCredentials,
} from '../../contract/customer/user';
import { AuthenticationError, GenericUserNotAllowedError } from '../../contract/errors/typedErrors';
import type { HttpConfig, HttpHeaders, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import type { AuthRequestOptions } from '../identity/AuthInterface';
import { createTokenHeaders } from '../identity/createTokenHeaders';
import type { LoginResult } from '../identity/LoginResult';
import { getAuthRequestId } from '../identity/loginRequest';
import { PricingStateService } from '../identity/PricingStateService';
import type { PricingStateStorage } from '../identity/PricingStateStorage';
import { retryRead } from '../identity/retryRead';
import { BLOCKING_CALL_TIME_LIMIT } from '../identity/timeLimit';
import type { IdentityTokens } from '../identity/UserStateRepository';
import { observableFromAsync } from '../streams/observableFromAsync';
import { retryIf } from '../streams/retryIf';
import { readJwt } from '../util/readJwt';
import { type DebugIdStorage, UserAuthentication } from './UserAuthentication';

/** Where a program keeps the user's token. Without one the user is generic, and not even a guest. */
export interface JwtStorage extends DebugIdStorage {
  getIdentityTokens(): IdentityTokens | undefined;
  /** Clears the tokens when passed undefined. */
  setIdentityTokens(tokens: IdentityTokens | undefined): void;
}

/** For browsers and servers that keep the user's token themselves. */
export class JwtAuthentication extends UserAuthentication {
  readonly pricingState: PricingStateService;
  private loadBalancerToken: string | undefined;

  constructor(
    private readonly api: Api,
    private readonly jwtStorage: JwtStorage,
    pricingStateStorage: PricingStateStorage,
  ) {
    super();
    this.pricingState = new PricingStateService(pricingStateStorage, this);
  }

  request$<Data = unknown>(config: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>> {
    return observableFromAsync(async (waitFor) => {
      if (options.authentication === 'promote-to-guest' && this.isGenericUser()) {
        await waitFor(this.loginGuest());
      }
      const debugId = this.takeDebugId(this.jwtStorage);
      return waitFor(
        this.attempt$<Data>(config, options, debugId).pipe(
          retryIf((error) => !this.isGenericUser() && this.retryClearingAuthentication(error), 1),
          tap(({ headers }) => {
            this.loadBalancerToken = headers['x-lb-token'] || this.loadBalancerToken;
          }),
          retryRead(config, options),
        ),
      );
    });
  }

  loginGuest(): Observable<LoginResult> {
    return this.login({ mode: 'guest' });
  }

  loginRegisteredUser(credentials: UserCredentials): Observable<LoginResult> {
    return this.performLoginRegisteredUser(credentials);
  }

  performLoginRegisteredUser({ email, password }: UserCredentials): Observable<LoginResult> {
    return this.login({ mode: 'user', logonId: email.toLowerCase(), logonPassword: password });
  }

  login(request: LoginRequest): Observable<LoginResult> {
    return this.request$<Identity>(
      { method: 'POST', url: '/auth', data: request, timeLimit: BLOCKING_CALL_TIME_LIMIT },
      {
        authentication: 'not-required',
        pricingState: 'not-required',
        authRequestId: getAuthRequestId(request),
      },
    ).pipe(
      tap(({ data }) => this.jwtStorage.setIdentityTokens({ token: data.token })),
      switchMap(({ data }) => this.buildUserProfile(request, data.userId)),
      map((profile) => ({ profile })),
    );
  }

  /** Makes the user generic. If the request fails, they stay logged in. */
  logout(): Observable<void> {
    return this.request$({ method: 'POST', url: '/logout' }, { authentication: 'not-required' }).pipe(
      map(() => {
        this.jwtStorage.setIdentityTokens(undefined);
        this.eventsSubject.next('logout');
      }),
    );
  }

  /** Creates the account and logs in to it. */
  createUserProfile(data: CreateUserProfileRequest): Observable<LoginResult> {
    return this.request$(
      { method: 'POST', url: '/user', data },
      { authentication: 'not-required', pricingState: 'not-required' },
    ).pipe(switchMap(() => this.loginRegisteredUser({ email: data.logonId, password: data.logonPassword })));
  }

  getLoginCode(data: ChallengeRequest): Observable<ChallengeRequested> {
    return this.request$<ChallengeRequested>(
      { method: 'POST', url: '/user/challengeRequest', data },
      { authentication: 'promote-to-guest', pricingState: 'not-required' },
    ).pipe(map((response) => response.data));
  }

  isGenericUser(tokens = this.jwtStorage.getIdentityTokens()): boolean {
    return !tokens?.token;
  }

  /** Returns the user id in the token, unverified. */
  getUserId(): string | undefined {
    const token = this.jwtStorage.getIdentityTokens()?.token;
    if (!token) return undefined;
    try {
      return readJwt<{ userId?: string }>(token).userId;
    } catch (failure) {
      throw new AuthenticationError({ message: `Invalid token: ${(failure as Error).message}` });
    }
  }

  constructHeaders(tokens: IdentityTokens | undefined, pricingToken: string | undefined): HttpHeaders {
    return createTokenHeaders({
      token: tokens?.token,
      pricingToken,
      loadBalancerToken: this.loadBalancerToken,
    });
  }

  /** Clears a rejected token, so that the request can be retried without it. */
  retryClearingAuthentication(error: unknown): Observable<boolean> {
    const isRefused = error instanceof AuthenticationError;
    if (isRefused) this.jwtStorage.setIdentityTokens(undefined);
    return of(isRefused);
  }

  private attempt$<Data>(
    config: HttpConfig,
    options: AuthRequestOptions,
    debugId: string,
  ): Observable<HttpResponse<Data>> {
    return observableFromAsync(async (waitFor) => {
      const tokens = this.jwtStorage.getIdentityTokens();
      const isGeneric = this.isGenericUser(tokens);
      const userType = isGeneric ? 'generic' : 'guest-or-registered';
      if (isGeneric && options.authentication === 'required') {
        throw new GenericUserNotAllowedError({ data: { url: config.url } });
      }

      const userId = this.getUserId();
      if (this.needsPricingState(options)) {
        await waitFor(from(this.pricingState.ensureUserHasPricingState(userId)));
      }
      const pricingToken = await waitFor(from(this.pricingState.getToken()));

      const headers = { ...config.headers, ...this.constructHeaders(tokens, pricingToken) };
      return waitFor(
        this.api.requestSafe$<Data>(
          { ...config, headers },
          {
            userId,
            userType,
            debugId,
            authRequestId: options.authRequestId,
          },
        ),
      );
    });
  }
}
