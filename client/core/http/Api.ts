import { map, type Observable, Subject, tap, timer } from 'rxjs';
import { HttpError } from '../../contract/errors/HttpError';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { Logger } from '../logger/Logger';
import { errorRequiresRetry } from '../streams/errorRequiresRetry';
import { mapError } from '../streams/mapError';
import { randomizeDelay } from '../streams/randomizeDelay';
import { retryIf } from '../streams/retryIf';
import { uuid } from '../util/uuid';
import { filterHeaders } from './filterHeaders';
import type { HttpClient, HttpClientFactory } from './HttpClient';
import { handleHTTPError } from './handleHTTPError';
import {
  createNetworkErrorInterceptor,
  createResponseSuccessInterceptor,
  createResposeFailureInterceptor,
  ErrorInterceptorBuilder,
} from './interceptors';
import { getLoggableId, maskUrl, maskValues, PIPELINE_KEYS_TO_MASK } from './LogFormatter';
import type { NetworkStateService } from './NetworkStateService';
import { version } from './version';

export interface ApiOptions {
  /** Base URL of the API, without its version. */
  apiBase: string;
  /** Defaults to "v33". */
  apiVersion?: string;
  omitVersion?: boolean;
  /** Defaults to "x-api-key". */
  apiKeyHeaderName?: string;
  apiKey?: string;
  userAgent?: string;
  deviceInformation?: { device: string; client: string; os: string };
  /** Omits the headers that browsers refuse to send. */
  isBrowserClient?: boolean;
  /** For the remote logger. */
  bundleIdentifier?: string;
  /** Whether the client sends its log to the API. */
  useLogger?: boolean;
}

export interface ApiHooks {
  /** Wraps every request. It may change the request, send it several times, or change the response. */
  aroundRequest?: (
    request: HttpConfig,
    next: (request: HttpConfig) => Observable<HttpResponse>,
  ) => Observable<HttpResponse>;
}

/** Identifies the sender of a request in the API's logs. */
export interface ApiRequestOptions {
  userId?: string;
  userType?: string;
  debugId?: string;
  /** The request id, which is kept secret. Generated when absent. */
  authRequestId?: string;
}

/** A call that the API rejected, after all retries. */
export interface ApiErrorEvent {
  url: string | undefined;
  /** As the transport reports it, in lower case. */
  method: string | undefined;
  status: number;
  /** Milliseconds since the epoch. */
  timestamp: number;
}

/** A response, or the little that is known of a call without one. */
export type ApiResponseEvent = Partial<HttpResponse> & {
  /** Milliseconds since the epoch. */
  timestampReceived: number;
};

type ApiLogger = Pick<Logger, 'debug' | 'warn'>;

/** The pipeline that every request to the API goes through. */
export class Api {
  readonly client: HttpClient;
  private readonly errorSubject = new Subject<ApiErrorEvent>();
  private readonly responseSubject = new Subject<ApiResponseEvent>();
  /** Hot: emits each call that the API rejected. */
  readonly error$ = this.errorSubject.asObservable();
  /** Hot: emits the outcome of every attempt, even when its caller has unsubscribed. */
  readonly response$ = this.responseSubject.asObservable();
  private shouldLogRequests: boolean = true;

  constructor(
    options: ApiOptions,
    readonly hooks: ApiHooks,
    readonly networkStateService: NetworkStateService,
    clientFactory: HttpClientFactory,
    readonly logger: ApiLogger,
  ) {
    const { apiBase, apiVersion = 'v33', omitVersion = false } = options;
    if (!apiBase) throw new Error('Empty apiBase key when creating the SDK');
    this.client = clientFactory({
      baseURL: omitVersion ? apiBase : `${apiBase}/${apiVersion}`,
      headers: getDefaultHeaders(options),
    });
    this.client.applyResponseInterceptor({
      onFulfilled: createResponseSuccessInterceptor(this.responseSubject),
      onRejected: new ErrorInterceptorBuilder()
        .addInterceptor(createNetworkErrorInterceptor(networkStateService))
        .addInterceptor(createResposeFailureInterceptor(this.responseSubject))
        .build(),
    });
  }

  /**
   * Sends a request on subscription. Fails with the transport's error: an `HttpError` or one of the client's
   * own.
   */
  request$<Data = unknown>(
    request: HttpConfig,
    options: ApiRequestOptions = {},
  ): Observable<HttpResponse<Data>> {
    const next = (description: HttpConfig) => this.doRequest$<Data>(description, options);
    const { aroundRequest } = this.hooks;
    return aroundRequest ? (aroundRequest(request, next) as Observable<HttpResponse<Data>>) : next(request);
  }

  /** Like `request$`, but fails with typed errors. */
  requestSafe$<Data = unknown>(
    request: HttpConfig,
    options: ApiRequestOptions = {},
  ): Observable<HttpResponse<Data>> {
    return this.request$<Data>(request, options).pipe(mapError(handleHTTPError));
  }

  /**
   * The request that `aroundRequest` wraps. All attempts and subscriptions of one call share its request id.
   */
  doRequest$<Data = unknown>(
    description: HttpConfig,
    options: ApiRequestOptions,
  ): Observable<HttpResponse<Data>> {
    const headers = filterHeaders({
      'orv-b2c-requestId': options.authRequestId ?? `sdk-${uuid()}`,
      ...description.headers,
      'orv-b2c-debugId': options.debugId,
      'orv-b2c-sdk-user-id-for-debugging': options.userId,
      'orv-b2c-sdk-user-type-for-debugging': options.userType,
      'orv-b2c-sdk-version': version,
    });
    const request = {
      ...description,
      expectJson: description.expectJson ?? true,
      hasSecretId: options.authRequestId !== undefined,
      headers,
    };
    const requestId = getLoggableId(request);

    return this.client
      .request<Data>(request, (sent) => {
        if (!this.shouldLogRequests) return;
        this.logger.debug(
          `Client Request url: ${maskUrl(request.url ?? '')} - method: ${request.method?.toUpperCase()} `,
          { requestId, ...formatRequestForLogging(sent) },
        );
      })
      .pipe(
        retryIf((failure) => {
          if (request.disableRetry || !errorRequiresRetry(failure)) return false;
          this.logger.warn('Retrying request', { requestId });
          return timer(randomizeDelay(1000, 2000)).pipe(map(() => true));
        }, 2),
        tap({
          next: (response) => {
            if (!this.shouldLogRequests) return;
            this.logger.debug('Client Response', {
              ...formatResponseForLogging(response),
              requestId,
            });
          },
          error: (failure) => this.sendError(failure),
        }),
      );
  }

  setRequestLogging(isOn: boolean): void {
    this.shouldLogRequests = isOn;
  }

  private sendError(failure: unknown): void {
    if (!(failure instanceof HttpError) || !failure.response) return;
    const { status, config } = failure.response;
    this.errorSubject.next({ url: config.url, method: config.method, status, timestamp: Date.now() });
  }
}

function getDefaultHeaders(options: ApiOptions): Record<string, string> {
  const { apiKeyHeaderName, apiKey, userAgent, deviceInformation, isBrowserClient } = options;
  return filterHeaders({
    [apiKeyHeaderName || 'x-api-key']: apiKey || undefined,
    ...(!isBrowserClient && { 'accept-encoding': 'identity', 'user-agent': userAgent }),
    'orv-b2c-device': deviceInformation?.device,
    'orv-b2c-client': deviceInformation?.client,
    'orv-b2c-os': deviceInformation?.os,
  });
}

function formatRequestForLogging({ method, baseURL, url, params, headers, data }: HttpConfig) {
  return {
    method,
    baseURL,
    url: url && maskUrl(url),
    params: maskValues(params, PIPELINE_KEYS_TO_MASK),
    headers: maskValues(headers, PIPELINE_KEYS_TO_MASK),
    data: maskValues(data, PIPELINE_KEYS_TO_MASK),
  };
}

function formatResponseForLogging({ config, status, statusText, headers, data }: HttpResponse) {
  return {
    method: config.method,
    baseURL: config.baseURL,
    url: config.url && maskUrl(config.url),
    status,
    statusText,
    headers: maskValues(headers, PIPELINE_KEYS_TO_MASK),
    data: maskValues(data, PIPELINE_KEYS_TO_MASK),
  };
}
