import axios, { type AxiosInstance } from 'axios';
import { Observable } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { HttpClient } from './HttpClient';

/** Sends requests by the platform's own means: XMLHttpRequest on phone and in the browser, fetch or http elsewhere. */
export class PrimaryHttpClient implements Pick<HttpClient, 'request'> {
  private readonly instance: AxiosInstance;

  constructor(defaults: { baseURL: string }) {
    this.instance = axios.create({ ...defaults, withCredentials: false });
  }

  /** Lazy: nothing is sent before a subscription, and leaving it cancels the call. */
  request<Data>(config: HttpConfig): Observable<HttpResponse<Data>> {
    return new Observable<HttpResponse<Data>>((subscriber) => {
      const abort = new AbortController();
      this.instance.request<Data>({ ...config, signal: abort.signal }).then(
        ({ data, status, statusText, headers }) => {
          subscriber.next({
            data,
            status,
            statusText,
            headers: { ...headers } as Record<string, string>,
            config,
          });
          subscriber.complete();
        },
        (failure) => subscriber.error(failure),
      );
      return () => abort.abort();
    });
  }
}
