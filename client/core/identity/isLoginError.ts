import {
  AccountDisabledError,
  AccountPermanentlyLockedError,
  BadRequestError,
  ExpiredPasswordError,
  LoginTemporaryNotAllowedError,
} from '../../contract/errors/typedErrors';

/** Whether the server has refused the credentials themselves, so that trying them again is of no use. */
export function isLoginError(failure: unknown): boolean {
  return [
    BadRequestError,
    LoginTemporaryNotAllowedError,
    // Its kinds count too: an account that is disabled by the business or locked.
    AccountDisabledError,
    AccountPermanentlyLockedError,
    ExpiredPasswordError,
  ].some((LoginError) => failure instanceof LoginError);
}
