import { HttpError } from '../../contract/errors/HttpError';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';

/** The part of an error that may leave the device. */
export interface LogError {
  name?: string;
  message: string;
  stack?: string;
  metadata?: Record<string, string>;
}

/** Whether a value is an error, those of the client included, which are no `Error`. */
export function isError(value: unknown): value is { name?: string; message?: string; stack?: string } {
  return (
    value instanceof Error ||
    (typeof value === 'object' && value !== null && 'stack' in value && typeof value.stack === 'string')
  );
}

/** Everything else an error carries stays behind: the request and the answer in it hold passwords and tokens. */
export function describeError(error: { name?: string; message?: string; stack?: string }): LogError {
  const { name, message = '', stack } = error;
  if (!(error instanceof HttpError || error instanceof UnknownResponseError)) return { name, message, stack };
  // The id by which the server's own log knows the request.
  const { requestId = 'unknown', ...seen } = error.metadata;
  return { name, message, stack, metadata: { requestId, ...seen } };
}
