import { CancelError } from '@client/contract/errors/CancelError';
import { HttpError } from '@client/contract/errors/HttpError';
import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { RiriHttpError } from '@client/contract/errors/RiriHttpError';
import {
  AuthenticationError,
  BadRequestError,
  ConflictError,
  ForbiddenError,
  GenericUserNotAllowedError,
  NotFoundError,
  PartialAuthenticationNotAllowed,
  UnauthorizedError,
  ValidationError,
} from '@client/contract/errors/typedErrors';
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
  HttpError,
  InvalidResponseFormatError,
  NetworkUnreachableError,
  UnknownResponseError,
];

/**
 * Whether the error's message is for developers: there was no proper response, the server has failed, or its refusal has no
 * text of its own.
 */
export const isAboutRequest = (error: unknown): boolean =>
  requestErrors.some((RequestError) => error instanceof RequestError) ||
  (error instanceof RiriHttpError && (error.status >= 500 || hasGeneralText(error)));

/** Whether the text is only that of the error's class, such as "Not Found Error". */
const hasGeneralText = ({ message }: RiriHttpError): boolean =>
  // Listed here, so that the start doesn't evaluate the classes.
  [
    AuthenticationError,
    BadRequestError,
    ConflictError,
    ForbiddenError,
    GenericUserNotAllowedError,
    NotFoundError,
    PartialAuthenticationNotAllowed,
    UnauthorizedError,
    ValidationError,
  ].some((GeneralError) => message === new GeneralError().message);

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
