import { HttpError } from '../../contract/errors/HttpError';
import { UnknownResponseError } from '../../contract/errors/UnknownResponseError';

/** The part of an error that may leave the device. */
export interface LogError {
  name?: string;
  message: string;
  stack?: string;
  metadata?: Record<string, string>;
}

/** Whether a value is an error, including the client's own, which don't extend `Error`. */
export function isError(value: unknown): value is { name?: string; message?: string; stack?: string } {
  return (
    value instanceof Error ||
    (typeof value === 'object' && value !== null && 'stack' in value && typeof value.stack === 'string')
  );
}

/** Picks the fields of an error that are safe to log. Its request and response hold passwords and tokens. */
export function describeError(error: { name?: string; message?: string; stack?: string }): LogError {
  const { name, message = '', stack } = error;
  if (!(error instanceof HttpError || error instanceof UnknownResponseError)) return { name, message, stack };
  // The request's id in the server's own log.
  const { requestId = 'unknown', ...seen } = error.metadata;
  return { name, message, stack, metadata: { requestId, ...seen } };
}
