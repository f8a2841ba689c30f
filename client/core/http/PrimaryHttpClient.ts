import axios, { AxiosHeaders, type AxiosInstance, type AxiosResponse, type CreateAxiosDefaults } from 'axios';
import type { Observable } from 'rxjs';
import { BaseError } from '../../contract/errors/BaseError';
import { HttpError } from '../../contract/errors/HttpError';
import type { HttpConfig, HttpHeaders, HttpMethod, HttpResponse } from '../../contract/registry/http';
import { createHttpError } from './createHttpError';
import { filterHeaders } from './filterHeaders';
import { fromAbortable } from './fromAbortable';
import type { HttpClient, HttpInterceptor } from './HttpClient';
import { InvalidResponseFormatError } from './InvalidResponseFormatError';
import { serializeParams } from './serializeParams';

/** Sends requests with the platform's own API: XMLHttpRequest on phones and in the browser. */
export class PrimaryHttpClient implements HttpClient {
  private readonly instance: AxiosInstance;

  /** Any other settings go to axios, such as its `adapter`. */
  constructor({
    headers,
    ...settings
  }: Omit<CreateAxiosDefaults, 'headers'> & { baseURL: string; headers?: HttpHeaders }) {
    this.instance = axios.create({
      ...settings,
      headers: filterHeaders(headers),
      paramsSerializer: { serialize: serializeParams },
      withCredentials: false,
      // A path that looks like a URL must not carry the headers to another host.
      allowAbsoluteUrls: false,
    });
    // Registered first, because axios errors hold the whole request, passwords included.
    this.instance.interceptors.response.use(undefined, (failure) => Promise.reject(withoutRequest(failure)));
  }

  request<Data = unknown>(
    description: HttpConfig,
    onRequest?: (config: HttpConfig) => void,
  ): Observable<HttpResponse<Data>> {
    return fromAbortable(async (signal) => {
      const config = { ...description, headers: filterHeaders(description.headers), signal };
      onRequest?.(config);
      const response = await this.instance.request<Data>(config).catch((failure) => {
        throw failure instanceof BaseError || failure instanceof HttpError
          ? failure
          : createHttpError(undefined, description, failure);
      });
      if (description.expectJson && typeof response.data === 'string') {
        throw new InvalidResponseFormatError({
          message: 'The response contains string data and not JSON.',
        });
      }
      return transportResponseToHttpResponse(response);
    }, description.timeLimit);
  }

  applyRequestInterceptor({ onFulfilled, onRejected }: HttpInterceptor<HttpConfig>): void {
    this.instance.interceptors.request.use((config) => {
      const replacement = onFulfilled?.(transportConfigToHttpConfig(config));
      if (!replacement) return config;
      // The interceptor saw headers without a value as empty strings.
      const headers = Object.entries(replacement.headers ?? {}).filter(
        (header): header is [string, string] => !!header[1],
      );
      return { ...config, ...replacement, headers: new AxiosHeaders(Object.fromEntries(headers)) };
    }, onRejected);
  }

  applyResponseInterceptor({ onFulfilled, onRejected }: HttpInterceptor<HttpResponse>): void {
    this.instance.interceptors.response.use(
      (response) =>
        (onFulfilled?.(transportResponseToHttpResponse(response)) as AxiosResponse | undefined) ?? response,
      onRejected,
    );
  }
}

/** axios and the interceptors may pass on either kind of response. */
type TransportResponse<Data> = AxiosResponse<Data> | HttpResponse<Data>;

function transportResponseToHttpResponse<Data>({
  data,
  status,
  statusText,
  headers,
  config,
}: TransportResponse<Data>): HttpResponse<Data> {
  return {
    data,
    status,
    statusText,
    headers: filterHeaders({ ...headers } as HttpHeaders),
    config: transportConfigToHttpConfig(config),
  };
}

function transportConfigToHttpConfig({
  url,
  baseURL,
  headers,
  data,
  params,
  method,
}: TransportResponse<unknown>['config']): HttpConfig {
  return {
    url,
    baseURL,
    headers: headers && transformTransportHeaders(headers),
    data,
    params,
    method: transportMethodTransform(method),
  };
}

const transformTransportHeaders = (headers: object): HttpHeaders =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name, String(value || '')]));

const methods: readonly string[] = ['GET', 'POST', 'DELETE', 'PUT', 'PATCH'] satisfies HttpMethod[];

/** axios writes methods in lower case. */
function transportMethodTransform(method = ''): HttpMethod {
  const name = method === method.toLowerCase() ? method.toUpperCase() : method;
  if (!methods.includes(name)) throw new Error('Invalid request method.');
  return name as HttpMethod;
}

function withoutRequest(failure: unknown): unknown {
  if (!axios.isAxiosError(failure)) return failure;
  const { response, config } = failure;
  const request = { ...config } as HttpConfig;
  return createHttpError(
    response && {
      data: response.data,
      status: response.status,
      statusText: response.statusText,
      headers: filterHeaders({ ...response.headers } as HttpHeaders),
      config: request,
    },
    request,
    failure,
  );
}
