import { HttpError } from '../../contract/errors/HttpError';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import { getLoggableId, maskUrl } from './LogFormatter';

/**
 * Builds a transport's error for a failed call, from the response body if it names the problem, or else from
 * the transport's own error.
 */
export function createHttpError(
  response: HttpResponse | undefined,
  request: HttpConfig,
  seen: { name?: string; message?: string } = {},
): HttpError {
  const body = response?.data as { name?: string; message?: string } | undefined;
  return new HttpError(
    response && { ...response, config: describeRequest(response.config) },
    describeRequest(request),
    {
      requestId: getLoggableId(request),
      name: body?.name || seen.name || 'Error',
      message: body?.message || seen.message || 'Unknown error occured',
    },
  );
}

/** Describes a request without its headers, query and body: they hold secrets, and errors get logged. */
function describeRequest({ method, url, baseURL, expectJson, disableRetry }: HttpConfig): HttpConfig {
  return { method, url: url && maskUrl(url), baseURL, expectJson, disableRetry };
}
