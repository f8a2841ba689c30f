import type { Observable } from 'rxjs';
import { BaseError } from '../../contract/errors/BaseError';
import { HttpError } from '../../contract/errors/HttpError';
import type { HttpConfig, HttpHeaders, HttpResponse } from '../../contract/registry/http';
import { parseJson } from '../util/parseJson';
import { createHttpError } from './createHttpError';
import { filterHeaders } from './filterHeaders';
import { fromAbortable } from './fromAbortable';
import type { HttpClient, HttpInterceptor } from './HttpClient';
import { InvalidResponseFormatError } from './InvalidResponseFormatError';
import { serializeParams } from './serializeParams';

export interface FetchSettings {
  baseURL: string;
  headers?: HttpHeaders;
  /** Whether the browser's cookies are sent. */
  credentials?: RequestCredentials;
}

/** The base of the fetch-based transports. */
export abstract class FetchHttpClient implements HttpClient {
  private readonly requestInterceptors: HttpInterceptor<HttpConfig>[] = [];
  private readonly responseInterceptors: HttpInterceptor<HttpResponse>[] = [];

  constructor(private readonly settings: FetchSettings) {}

  request<Data = unknown>(
    description: HttpConfig,
    onRequest?: (config: HttpConfig) => void,
  ): Observable<HttpResponse<Data>> {
    return fromAbortable(async (signal) => {
      try {
        const request = await intercept(this.requestInterceptors, Promise.resolve(description));
        const response = await intercept(this.responseInterceptors, this.send(request, signal, onRequest));
        return response as HttpResponse<Data>;
      } catch (failure) {
        throw prepareHttpError(failure, description);
      }
    }, description.timeLimit);
  }

  applyRequestInterceptor(interceptor: HttpInterceptor<HttpConfig>): void {
    this.requestInterceptors.push(interceptor);
  }

  applyResponseInterceptor(interceptor: HttpInterceptor<HttpResponse>): void {
    this.responseInterceptors.push(interceptor);
  }

  private async send(
    description: HttpConfig,
    signal: AbortSignal,
    onRequest?: (config: HttpConfig) => void,
  ): Promise<HttpResponse> {
    const { baseURL, credentials } = this.settings;
    const { method, data, params, expectJson } = description;
    const url = new URL(mergeWithBaseUrl(description.url ?? '', baseURL || description.baseURL || ''));
    url.search = serializeParams(params);
    const headers = mergeHeaders(
      data === undefined ? {} : { 'Content-Type': 'application/json' },
      this.settings.headers,
      description.headers,
    );
    onRequest?.({ method, headers });

    const fetched = await fetch(url, { method, headers, body: JSON.stringify(data), signal, credentials });
    const text = await fetched.text();
    const response = {
      status: fetched.status,
      statusText: fetched.statusText,
      headers: Object.fromEntries(fetched.headers),
      config: { url: fetched.url, baseURL, method },
    };
    if (fetched.ok) return { ...response, data: getResponseData(text, expectJson) };
    const body = parseJson(text);
    throw createHttpError(
      { ...response, data: body === undefined ? { name: 'BadCommunicationError' } : body },
      { ...description, baseURL },
      { name: 'HTTPError', message: 'Error occured during an api call.' },
    );
  }
}

/** Passes a result or an error through the interceptors in order. */
function intercept<Value>(interceptors: HttpInterceptor<Value>[], outcome: Promise<Value>): Promise<Value> {
  return interceptors.reduce(
    (previous, { onFulfilled, onRejected }) =>
      previous.then((value) => onFulfilled?.(value) ?? value, onRejected),
    outcome,
  );
}

function mergeWithBaseUrl(path: string, base: string): string {
  return `${base.replace(/\/$/, '')}/${path.replace(/^\//, '')}`;
}

/** Merges headers. A later one replaces an earlier one, regardless of letter case. */
function mergeHeaders(...all: (HttpHeaders | undefined)[]): Record<string, string> {
  const merged = new Headers();
  for (const headers of all) {
    for (const [name, value] of Object.entries(filterHeaders(headers))) merged.set(name, value);
  }
  return Object.fromEntries(merged);
}

function getResponseData(text: string, expectJson: boolean | undefined): unknown {
  if (!expectJson) return text;
  const data = parseJson(text);
  if (data === undefined) {
    throw new InvalidResponseFormatError({ message: 'The response could not be parsed as JSON' });
  }
  return data;
}

/** fetch reports nothing useful about a call that got no response. */
function prepareHttpError(failure: unknown, request: HttpConfig): BaseError | HttpError {
  if (failure instanceof BaseError || failure instanceof HttpError) return failure;
  return new HttpError(undefined, {}, createHttpError(undefined, request).metadata);
}
