import { defer, type Observable, switchMap, tap } from 'rxjs';
import { HttpError } from '../../contract/errors/HttpError';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import { handleHTTPError } from '../http/handleHTTPError';
import type { AuthRequestOptions } from '../identity/AuthInterface';
import { retryRead } from '../identity/retryRead';
import { mapError } from '../streams/mapError';
import { AnonymousAuthentication } from './AnonymousAuthentication';
import { clearAuthenticationCookies, cookiesAsToken } from './CookieToken';
import { readCookieToken } from './readCookieToken';

/** Where a program keeps the cookie token of its anonymous user. */
export interface TokenStorage {
  load(): Promise<string | undefined> | Observable<string | undefined>;
  /** Not awaited. */
  store(token: string): void;
}

/** For programs that never log a user in, but keep the other cookies of the commerce server. */
export class GenericAuthentication extends AnonymousAuthentication {
  protected readonly strategyName = 'GenericAuthentication';

  constructor(
    private readonly api: Api,
    private readonly tokenStorage: TokenStorage,
  ) {
    super();
  }

  /** Throws synchronously when the operation needs a user or a pricing state. */
  request$<Data = unknown>(config: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>> {
    this.refuseUserRequests(options);
    if (options.pricingState === 'required') {
      throw new Error('Cannot call requests that require pricing state using GenericAuthentication');
    }

    return defer(() => this.tokenStorage.load()).pipe(
      switchMap((token) => {
        const authorization = token ? `Bearer ${token}` : undefined;
        const headers = { ...config.headers, 'x-auth-method': 'cookie-token', authorization };
        return this.api.request$<Data>({ ...config, headers }, { userType: 'generic' });
      }),
      retryRead(config, options),
      tap({
        next: (response) => this.handleCookieTokenInResponse(response),
        error: (failure: unknown) => {
          if (failure instanceof HttpError && failure.response) {
            this.handleCookieTokenInResponse(failure.response);
          }
        },
      }),
      mapError(handleHTTPError),
    );
  }

  /** Stores a response's cookies, except those that identify a user. */
  handleCookieTokenInResponse(response: HttpResponse): void {
    const cookies = readCookieToken(response);
    if (!cookies) return;
    this.tokenStorage.store(cookiesAsToken(clearAuthenticationCookies(cookies, { clearPersistent: true })));
  }
}
