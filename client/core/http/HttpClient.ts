import type { Observable } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';

/** A transport: sends one request and emits its response. */
export interface HttpClient {
  /**
   * `onRequest` receives the transport's own description of the request, once per attempt, before any
   * response.
   */
  request<Data = unknown>(
    config: HttpConfig,
    onRequest?: (config: HttpConfig) => void,
  ): Observable<HttpResponse<Data>>;
  applyRequestInterceptor(interceptor: HttpInterceptor<HttpConfig>): void;
  applyResponseInterceptor(interceptor: HttpInterceptor<HttpResponse>): void;
}

/** Interceptors run in the order they were registered. */
export interface HttpInterceptor<Value> {
  /** Returns a replacement, or undefined to keep the value. */
  onFulfilled?: (value: Value) => Value | undefined;
  /** Resolves with a value to use as the response, or rejects with a replacement error. */
  onRejected?: (failure: unknown) => Promise<Value>;
}

export type HttpClientFactory = (settings: {
  baseURL: string;
  headers: Record<string, string>;
}) => HttpClient;
