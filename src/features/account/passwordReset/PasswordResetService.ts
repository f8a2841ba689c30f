import { NotFoundError } from '@client/contract/errors/typedErrors';
import { catchError, defer, type Observable, of, switchMap, tap, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';

export enum VerificationMethod {
  Phone = 'PHONE',
  Email = 'EMAIL',
}

export class AccountNotFoundError extends Error {}
class MissingPhoneNumberError extends Error {}

/** The message of a failed reset, if it says something to the user. */
export const getMessageForUser = (error: Error): string | undefined =>
  error instanceof AccountNotFoundError || error instanceof MissingPhoneNumberError
    ? error.message
    : undefined;

const notFoundErrorMessage =
  "We're sorry, the email address you entered does not match our records. Please try again.";
const missingPhoneNumberErrorMessage =
  "We're sorry, there's no phone number associated with your account. Please choose another method.";

/** Restores access for users who forgot their password or whose account is locked. */
export const PasswordResetService = {
  /** Finds the account and opens the next screen for the chosen method. Shows no messages itself. */
  initiatePasswordReset(logonId: string, method: VerificationMethod): Observable<unknown> {
    if (!logonId) {
      return throwError(() => new Error('No email was provided while attempting password reset'));
    }
    return defer(() => APIClient.user.requestPasswordResetStatus({ logonId })).pipe(
      catchError((error) => {
        throw error instanceof NotFoundError ? new AccountNotFoundError(notFoundErrorMessage) : error;
      }),
      switchMap(({ phoneNumber }): Observable<unknown> => {
        if (method === VerificationMethod.Email) return handlePasswordResetByEmail(logonId);
        if (phoneNumber) return handlePasswordResetByPhone(logonId, phoneNumber);
        throw new MissingPhoneNumberError(missingPhoneNumberErrorMessage);
      }),
    );
  },
};

const handlePasswordResetByEmail = (email: string) =>
  APIClient.user
    .requestPasswordReset(email)
    .pipe(tap(() => NavigationService.navigate(Routes.PasswordResetCheckEmail())));

/** The code is sent once the user has said whether they want a call or a message. */
function handlePasswordResetByPhone(email: string, phoneNumber: string): Observable<string> {
  const maskedPhoneNumber = createMaskedPhoneNumber(phoneNumber);
  NavigationService.navigate(Routes.PasswordResetChooseMethod({ email, maskedPhoneNumber }));
  return of(maskedPhoneNumber);
}

/** Two digits only: anybody can ask for this by typing an e-mail address. */
const createMaskedPhoneNumber = (phoneNumber: string) =>
  `(•••) •••-••${phoneNumber.replace(/\D/g, '').slice(-2).padStart(2, '•')}`;
