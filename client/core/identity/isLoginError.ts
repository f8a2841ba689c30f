import {
  AccountDisabledError,
  AccountPermanentlyLockedError,
  BadRequestError,
  ExpiredPasswordError,
  LoginTemporaryNotAllowedError,
} from '../../contract/errors/typedErrors';

/** Whether the server rejected the credentials themselves, so that retrying them is pointless. */
export function isLoginError(failure: unknown): boolean {
  return [
    BadRequestError,
    LoginTemporaryNotAllowedError,
    // Includes its subclasses: accounts that are locked or disabled by the business.
    AccountDisabledError,
    AccountPermanentlyLockedError,
    ExpiredPasswordError,
  ].some((LoginError) => failure instanceof LoginError);
}
