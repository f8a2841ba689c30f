import type { Observable } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';

/** What a service asks of the authentication for one request. */
export interface AuthRequestOptions {
  /** Whom the operation is for. Absent: neither an identity nor a pricing state is asked for. */
  authentication?: 'required' | 'not-required' | 'promote-to-guest';
  /** Whether the answer depends on the user's store; follows `authentication` when absent. */
  pricingState?: 'required' | 'not-required';
  /** Start again, and don't fail, when another user signs in meanwhile. */
  retryIfDifferentUser?: boolean;
  /** How often a GET is repeated after a server error. */
  retryRequestCount?: number;
  /** How often a refused token is replaced. */
  retryAuthCount?: number;
  canReauthenticate?: boolean;
  authRequestId?: string;
}

/** What every strategy of authentication offers; the services are built on it. */
export interface AuthInterface {
  /** Lazy: sends nothing before a subscription, emits one response, fails with a typed error. */
  request$<Data = unknown>(request: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>>;
  /** "logout" and the like; the services clear their caches on it. */
  readonly events$: Observable<string>;
}
