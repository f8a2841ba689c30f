import type { Observable } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';

/** A service's authentication options for one request. */
export interface AuthRequestOptions {
  /** Who the operation is for. When absent, neither an identity nor a pricing state is required. */
  authentication?: 'required' | 'not-required' | 'promote-to-guest';
  /** Whether the response depends on the user's store. Follows `authentication` when absent. */
  pricingState?: 'required' | 'not-required';
  /** Retries instead of failing when another user signs in during the request. */
  retryIfDifferentUser?: boolean;
  /** How many times a GET is retried after a server error or a lost connection. */
  retryRequestCount?: number;
  /** How many times a rejected token is replaced. */
  retryAuthCount?: number;
  canReauthenticate?: boolean;
  authRequestId?: string;
}

/** The interface of every authentication strategy. The services are built on it. */
export interface AuthInterface {
  /** Lazy: sends nothing before a subscription, emits one response, fails with a typed error. */
  request$<Data = unknown>(request: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>>;
  /** Events such as "logout", on which the services clear their caches. */
  readonly events$: Observable<string>;
}
