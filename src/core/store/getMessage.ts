import { defaultErrorMessage, isAboutRequest } from '../texts/extractErrorMessage';

/** Returns an error's message, if it has one. */
export function getMessage(failure: unknown): string | undefined {
  const message = (failure as Partial<Error> | null | undefined)?.message;
  return typeof message === 'string' ? message : undefined;
}

/** What the store keeps of a failure for the shopper to read. */
export const getMessageToShow = (failure: unknown): string | undefined =>
  isAboutRequest(failure) ? defaultErrorMessage : getMessage(failure);
