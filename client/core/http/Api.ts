import type { Observable } from 'rxjs';
import type { HttpConfig, HttpMethod, HttpResponse } from '../../contract/registry/http';
import type { Logger } from '../logger/Logger';
import type { HttpClient, HttpClientFactory } from './HttpClient';
import type { NetworkStateService } from './NetworkStateService';

export interface ApiOptions {
  /** Base URL of the API, without its version. */
  apiBase: string;
  /** "v33" when absent. */
  apiVersion?: string;
  omitVersion?: boolean;
  /** "x-api-key" when absent. */
  apiKeyHeaderName?: string;
  apiKey?: string;
  userAgent?: string;
  deviceInformation?: { device: string; client: string; os: string };
  /** Browsers refuse some headers; these are then left out. */
  isBrowserClient?: boolean;
  /** For the remote logger. */
  bundleIdentifier?: string;
  /** Whether the client sends its log to the API. */
  useLogger?: boolean;
}

export interface ApiHooks {
  /** Stands around every request: it may change it, send it several times, or change what comes back. */
  aroundRequest?: (
    request: HttpConfig,
    next: (request: HttpConfig) => Observable<HttpResponse>,
  ) => Observable<HttpResponse>;
}

/** Who is behind a request, for the API's logs. */
export interface ApiRequestOptions {
  userId?: string;
  userType?: string;
  debugId?: string;
  /** The request's id; a new one when absent. */
  authRequestId?: string;
}

/** A call that the API refused, after all repetitions. */
export interface ApiErrorEvent {
  url: string | undefined;
  method: HttpMethod | undefined;
  status: number;
  /** Milliseconds since the epoch. */
  timestamp: number;
}

/** A response, or the little that is known of a call without one. */
export type ApiResponseEvent = Partial<HttpResponse> & {
  /** Milliseconds since the epoch. */
  timestampReceived: number;
};

/** The one road of every request to the API. */
export declare class Api {
  readonly hooks: ApiHooks;
  readonly networkStateService: NetworkStateService;
  readonly client: HttpClient;
  readonly logger: Pick<Logger, 'debug' | 'warn'>;
  /** Hot: one event for each call that ended with a refusal of the API. */
  readonly error$: Observable<ApiErrorEvent>;
  /** Hot: every attempt's outcome. */
  readonly response$: Observable<ApiResponseEvent>;

  constructor(
    options: ApiOptions,
    hooks: ApiHooks,
    networkStateService: NetworkStateService,
    clientFactory: HttpClientFactory,
    logger: Pick<Logger, 'debug' | 'warn'>,
  );

  /** Lazy. Fails with what the transport reports: an `HttpError` or one of the client's own errors. */
  request$<Data = unknown>(request: HttpConfig, options: ApiRequestOptions): Observable<HttpResponse<Data>>;
  /** As `request$`, but fails with typed errors. */
  requestSafe$<Data = unknown>(
    request: HttpConfig,
    options: ApiRequestOptions,
  ): Observable<HttpResponse<Data>>;
  setRequestLogging(isOn: boolean): void;
}
