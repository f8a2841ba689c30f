import { defer, from, identity, lastValueFrom, map, type Observable, of, switchMap, tap } from 'rxjs';
import type { ChallengeRequest, ChallengeRequested } from '../../contract/customer/password';
import type {
  CreateUserProfileRequest,
  LoginRequest,
  UserCredentials,
  UserIdentity,
} from '../../contract/customer/user';
import { HttpError } from '../../contract/errors/HttpError';
import {
  AuthenticationError,
  GenericUserNotAllowedError,
  LogonIdAlreadyExistsError,
  PartialAuthenticationNotAllowed,
} from '../../contract/errors/typedErrors';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import { handleHTTPError } from '../http/handleHTTPError';
import type { AuthRequestOptions } from '../identity/AuthInterface';
import type { LoginResult } from '../identity/LoginResult';
import { getAuthRequestId, toLoginRequest } from '../identity/loginRequest';
import { PricingStateService } from '../identity/PricingStateService';
import { retryRead } from '../identity/retryRead';
import { BLOCKING_CALL_TIME_LIMIT } from '../identity/timeLimit';
import { withoutEmptyAddress } from '../identity/withoutEmptyAddress';
import { mapError } from '../streams/mapError';
import { observableFromAsync } from '../streams/observableFromAsync';
import { onSubscribe } from '../streams/onSubscribe';
import { retryIf } from '../streams/retryIf';
import { CookieJar } from './CookieJar';
import type { CookieSynchronizer } from './CookieSynchronizer';
import {
  clearAuthenticationCookies,
  cookiesAsToken,
  getPersistedUserId,
  getUserIdUnsafe,
  hasAuthenticationTokens,
} from './CookieToken';
import { readCookieToken } from './readCookieToken';
import { type DebugIdStorage, UserAuthentication } from './UserAuthentication';

const LOAD_BALANCER_COOKIE = 'JSESSIONID';
const MAX_CLEARINGS = 2;

/** What a program stores besides the cookies. */
export interface CookieAuthStorage extends DebugIdStorage {
  getPricingStateToken(): string | undefined | Promise<string | undefined>;
  setPricingStateToken(token: string): void | Promise<void>;
}

export interface CookieAuthenticationOptions {
  hooks: {
    /** Runs after a generic user has become a guest, before the request that required it. */
    onPromotedToGuest: () => Promise<void>;
  };
}

interface RememberOptions {
  /** Keeps the user partially authenticated after their login has expired. */
  rememberMe?: boolean;
}

/**
 * For browsers where the commerce server's own cookies are the user's identity. A user is logged in (guest or
 * registered), remembered (their login has expired, but a persistent cookie still names them) or generic.
 */
export class CookieAuthentication extends UserAuthentication {
  readonly pricingState: PricingStateService;
  private userPromotionPromise: Promise<unknown> | undefined;

  constructor(
    private readonly api: Api,
    private readonly synchronizer: CookieSynchronizer,
    private readonly cookieAuthStorage: CookieAuthStorage,
    private readonly options?: CookieAuthenticationOptions,
  ) {
    super();
    this.pricingState = new PricingStateService(
      {
        get: async () => cookieAuthStorage.getPricingStateToken(),
        set: async (token) => cookieAuthStorage.setPricingStateToken(token),
        // The browser's location is never remembered.
        getCurrentLocation: async () => undefined,
        setCurrentLocation: async () => undefined,
      },
      this,
    );
  }

  request$<Data = unknown>(config: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>> {
    return this.attempt$<Data>(config, options).pipe(
      retryRead(config, options),
      options.authentication === 'promote-to-guest'
        ? onSubscribe(() => this.promoteUserIfGeneric())
        : identity,
      retryIf(
        (failure, retriesLeft) =>
          failure instanceof HttpError &&
          this.retryClearingAuthentication(handleHTTPError(failure), retriesLeft),
        MAX_CLEARINGS,
      ),
      tap({
        next: (response) => this.applyCookiesFromResponse(response),
        error: (failure: unknown) => {
          if (failure instanceof HttpError && failure.response)
            this.applyCookiesFromResponse(failure.response);
        },
      }),
      mapError(handleHTTPError),
    );
  }

  loginGuest({ rememberMe }: RememberOptions = {}): Observable<LoginResult> {
    return this.login({ mode: 'guest' }, rememberMe);
  }

  /** Throws synchronously when a value is missing. */
  loginRegisteredUser(
    credentials: UserCredentials,
    { rememberMe }: RememberOptions = {},
  ): Observable<LoginResult> {
    return this.login(toLoginRequest(credentials), rememberMe);
  }

  login(request: LoginRequest, rememberMe = false): Observable<LoginResult> {
    return this.request$<UserIdentity>(
      { method: 'POST', url: '/auth', data: { ...request, rememberMe }, timeLimit: BLOCKING_CALL_TIME_LIMIT },
      { authentication: 'not-required', authRequestId: getAuthRequestId(request) },
    ).pipe(
      switchMap(({ data }) => this.buildUserProfile(request, data.userId)),
      map((profile) => ({ profile })),
    );
  }

  /** Clears the user from the browser first, however the server responds. */
  logout(): Observable<HttpResponse> {
    return defer(() => {
      this.clearAuthentication({ clearPersistent: true });
      return this.request$({ method: 'POST', url: '/logout' }, { authentication: 'not-required' });
    }).pipe(tap(() => this.eventsSubject.next('logout')));
  }

  /** Creates the account and logs in to it. */
  createUserProfile(
    data: CreateUserProfileRequest,
    { rememberMe = false }: RememberOptions = {},
  ): Observable<LoginResult> {
    // A remembered user who creates an account is treated as a new person, unless the e-mail is already
    // registered.
    const remembered = this.isRememberedUser()
      ? this.clearAuthentication({ clearPersistent: true })
      : undefined;
    const { logonId, logonPassword } = data;
    return this.request$<UserIdentity>(
      { method: 'POST', url: '/user', data: { ...withoutEmptyAddress(data), rememberMe } },
      { authentication: 'not-required' },
    ).pipe(
      switchMap(({ data: { userId } }) =>
        this.buildUserProfile({ mode: 'user', logonId, logonPassword }, userId),
      ),
      map((profile) => ({ profile })),
      tap({
        error: (error: unknown) => {
          if (remembered && error instanceof LogonIdAlreadyExistsError) this.restoreCookies(remembered);
        },
      }),
    );
  }

  getLoginCode(data: ChallengeRequest): Observable<ChallengeRequested> {
    return this.request$<ChallengeRequested>(
      { method: 'POST', url: '/user/challengeRequest', data },
      { authentication: 'promote-to-guest' },
    ).pipe(map((response) => response.data));
  }

  isGenericUser(cookies = this.synchronizer.getCookies()): boolean {
    return !isLoggedIn(cookies) && !getPersistedUserId(cookies);
  }

  isRememberedUser(cookies = this.synchronizer.getCookies()): boolean {
    return !isLoggedIn(cookies) && getPersistedUserId(cookies) !== undefined;
  }

  /** Logs a generic user in as a guest. Concurrent calls share one login. */
  async promoteUserIfGeneric(): Promise<void> {
    if (this.userPromotionPromise) {
      await this.userPromotionPromise;
      return;
    }
    if (!this.isGenericUser()) return;
    try {
      this.userPromotionPromise = lastValueFrom(this.loginGuest());
      await this.userPromotionPromise;
      await this.options?.hooks.onPromotedToGuest();
    } finally {
      this.userPromotionPromise = undefined;
    }
  }

  /**
   * Clears a rejected login, so that the request can be retried without it. A remembered user is cleared only
   * if that did not help. `PartialAuthenticationNotAllowed` is not a rejected login: it means that a
   * remembered user must enter their password.
   */
  retryClearingAuthentication(error: unknown, retriesLeft: number): Observable<boolean> {
    if (!(error instanceof AuthenticationError) || error instanceof PartialAuthenticationNotAllowed) {
      return of(false);
    }
    const cookies = this.synchronizer.getCookies();
    if (error instanceof GenericUserNotAllowedError && this.isGenericUser(cookies)) return of(false);

    const isFirstRetry = retriesLeft === MAX_CLEARINGS;
    this.clearAuthentication({ clearPersistent: !isLoggedIn(cookies) && !isFirstRetry });
    return of(true);
  }

  applyCookiesFromResponse(response: HttpResponse): void {
    const cookies = readCookieToken(response) ?? new CookieJar();
    const loadBalancerToken = response.headers['x-lb-token'];
    this.synchronizer.applyUpdatedCookies(
      loadBalancerToken ? cookies.with(LOAD_BALANCER_COOKIE, loadBalancerToken) : cookies,
    );
  }

  /** Clears the login cookies and returns the previous ones. */
  clearAuthentication(options: { clearPersistent: boolean }): CookieJar {
    const cookies = this.synchronizer.getCookies();
    this.synchronizer.applyUpdatedCookies(clearAuthenticationCookies(cookies, options));
    return cookies;
  }

  restoreCookies(cookies: CookieJar): void {
    this.synchronizer.applyUpdatedCookies(cookies);
  }

  private attempt$<Data>(config: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>> {
    return observableFromAsync(async (waitFor) => {
      const cookies = this.synchronizer.getCookies();
      const isGeneric = this.isGenericUser(cookies);
      const userType = isGeneric ? 'generic' : 'guest-or-registered';
      const userId = getUserIdUnsafe(cookies) ?? getPersistedUserId(cookies);
      const debugId = this.takeDebugId(this.cookieAuthStorage);
      if (isGeneric && options.authentication === 'required') {
        throw new GenericUserNotAllowedError({ data: { url: config.url } });
      }

      const pricingToken = await waitFor(
        from(
          this.needsPricingState(options)
            ? this.pricingState.ensureUserHasPricingState(userId).then(({ token }) => token)
            : this.pricingState.getToken(),
        ),
      );

      const headers = {
        ...config.headers,
        'x-lb-token': cookies.get(LOAD_BALANCER_COOKIE)?.value,
        'x-auth-method': 'cookie-token',
        authorization: `Bearer ${cookiesAsToken(cookies.without(LOAD_BALANCER_COOKIE))}`,
        'x-pricing-token': pricingToken,
      };
      return waitFor(
        this.api.request$<Data>(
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

function isLoggedIn(cookies: CookieJar): boolean {
  return hasAuthenticationTokens(cookies, { matchGeneric: false });
}
