import type { Observable } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';

/** What sends one request and gives its one response. */
export interface HttpClient {
  /** `onRequest` is told the transport's own description of the request, once an attempt, before any response. */
  request<Data = unknown>(
    config: HttpConfig,
    onRequest?: (config: HttpConfig) => void,
  ): Observable<HttpResponse<Data>>;
  applyRequestInterceptor(interceptor: HttpInterceptor<HttpConfig>): void;
  applyResponseInterceptor(interceptor: HttpInterceptor<HttpResponse>): void;
}

/** Interceptors run in the order they were registered. */
export interface HttpInterceptor<Value> {
  /** Gives a replacement, or nothing to let the value pass. */
  onFulfilled?: (value: Value) => Value | undefined;
  /** Settles with a value that becomes the response, or fails with what replaces the failure. */
  onRejected?: (failure: unknown) => Promise<Value>;
}

export type HttpClientFactory = (settings: {
  baseURL: string;
  headers: Record<string, string>;
}) => HttpClient;
