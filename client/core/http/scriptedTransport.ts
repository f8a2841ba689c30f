import { type AxiosAdapter, AxiosError, CanceledError } from 'axios';
import { parseJson } from '../util/parseJson';
import type { HttpClientFactory } from './HttpClient';
import { PrimaryHttpClient } from './PrimaryHttpClient';

export interface ScriptedRequest {
  method: string;
  /** Without the base URL. */
  url: string;
  params: unknown;
  headers: Record<string, string>;
  data: unknown;
}

interface ScriptedResponse {
  /** Defaults to 200. */
  status?: number;
  /** Sent as JSON, except that a string is sent unchanged. */
  data?: unknown;
  /** Names in lower case. */
  headers?: Record<string, string>;
}

/**
 * The app's transport with a function in place of the network, for tests and benchmarks. If the function
 * throws, no response arrives.
 */
export function scriptedTransport(
  responder: (request: ScriptedRequest) => ScriptedResponse | Promise<ScriptedResponse>,
): HttpClientFactory {
  const adapter: AxiosAdapter = (config) =>
    new Promise((resolve, reject) => {
      config.signal?.addEventListener?.('abort', () => reject(new CanceledError(undefined, config)));
      const { method = '', url = '', params, data } = config;
      const request = {
        method,
        url,
        params,
        headers: { ...config.headers.toJSON(true) },
        data: parseJson(data),
      };
      const respond = async () => {
        const { status = 200, data = {}, headers = {} } = await responder(request);
        const body = typeof data === 'string' ? data : JSON.stringify(data);
        const response = { status, statusText: '', data: body, headers, config };
        if (status >= 200 && status < 300) return response;
        throw new AxiosError(
          `Request failed with status code ${status}`,
          undefined,
          config,
          undefined,
          response,
        );
      };
      respond().then(resolve, reject);
    });
  return (settings) => new PrimaryHttpClient({ ...settings, adapter });
}
