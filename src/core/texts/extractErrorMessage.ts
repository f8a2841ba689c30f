import { CancelError } from '@client/contract/errors/CancelError';
import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { UnknownResponseError } from '@client/contract/errors/UnknownResponseError';
import { InvalidResponseFormatError } from '@client/core/http/InvalidResponseFormatError';

export const defaultErrorMessage = 'Oops, something went wrong!';

/** Returns the default error text, followed by the error's own message if that says something to a shopper. */
export function extractErrorMessage(error: unknown): string {
  const message = isRecord(error) ? error.message : error;
  return typeof message === 'string' && message && message !== defaultErrorMessage && !isAboutRequest(error)
    ? `${defaultErrorMessage} ${message}`
    : defaultErrorMessage;
}

const requestErrors = [
  CancelError,
  InvalidResponseFormatError,
  NetworkUnreachableError,
  UnknownResponseError,
];

/** Whether there was no proper response. The error's message is then the client's own, and for developers. */
export const isAboutRequest = (error: unknown): boolean =>
  requestErrors.some((RequestError) => error instanceof RequestError);

/** How long a locked-out user has to wait, in words: "Please wait ... before trying again." */
export function getActualWaitTimeForNextAuthentication(error: unknown): string {
  const data = isRecord(error) ? error.data : undefined;
  return describeWait(isRecord(data) ? data.waitTime : undefined);
}

/** "1 second", "30 seconds", or "a moment" for a wait that isn't known. */
export function describeWait(seconds: unknown): string {
  if (!Number.isFinite(seconds) || seconds === 0) return 'a moment';
  return `${seconds} ${seconds === 1 ? 'second' : 'seconds'}`;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
