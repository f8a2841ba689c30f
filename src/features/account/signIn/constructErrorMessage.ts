import { LogonIdAlreadyExistsError, UserAlreadyRegisteredError } from '@client/contract/errors/typedErrors';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';

/** What the error box says when an account could not be created. */
export const constructErrorMessage = (error: Error) =>
  error instanceof LogonIdAlreadyExistsError || error instanceof UserAlreadyRegisteredError
    ? 'A user with the specified email already exists'
    : defaultErrorMessage;
