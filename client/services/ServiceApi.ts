import { defer, map, type Observable } from 'rxjs';
import type { HttpConfig } from '../contract/registry/http';
import type { AuthInterface, AuthRequestOptions } from '../core/identity/AuthInterface';
import type { Path } from './path';

type Url = string | Path;
type CallOptions = AuthRequestOptions & Pick<HttpConfig, 'expectJson'>;

/**
 * The API as one service calls it. The service's options hold for each call that doesn't override them. A call is sent on
 * subscription, and emits the body of the response.
 */
export class ServiceApi {
  constructor(
    private readonly auth: AuthInterface,
    private readonly serviceOptions: AuthRequestOptions,
  ) {}

  get<Body>(url: Url, params?: object, options?: CallOptions) {
    return this.send<Body>(url, { method: 'GET', params }, options);
  }

  delete<Body>(url: Url, params?: object, options?: CallOptions) {
    return this.send<Body>(url, { method: 'DELETE', params }, options);
  }

  post<Body>(url: Url, data?: unknown, options?: CallOptions) {
    return this.send<Body>(url, { method: 'POST', data }, options);
  }

  put<Body>(url: Url, data?: unknown, options?: CallOptions) {
    return this.send<Body>(url, { method: 'PUT', data }, options);
  }

  patch<Body>(url: Url, data?: unknown, options?: CallOptions) {
    return this.send<Body>(url, { method: 'PATCH', data }, options);
  }

  /** For what belongs to the user who leaves, such as a cache of their prices. */
  onLogout(run: () => void): void {
    this.auth.events$.subscribe((event) => {
      if (event === 'logout') run();
    });
  }

  private send<Body>(
    url: Url,
    request: HttpConfig,
    { expectJson, ...options }: CallOptions = {},
  ): Observable<Body> {
    // An invalid path fails the stream like any other error.
    const describe = () => ({ ...request, url: typeof url === 'string' ? url : url(), expectJson });
    return defer(() => this.auth.request$<Body>(describe(), { ...this.serviceOptions, ...options })).pipe(
      map(({ data }) => data),
    );
  }
}
