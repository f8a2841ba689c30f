import {
  ConflictError,
  EmailAlreadyTakenError,
  ForbiddenError,
  VelmoraLinkError,
} from '@client/contract/errors/typedErrors';

/** The text for a failed attempt to join or link. */
export function buildErrorMessage(error: unknown, phone = ''): string {
  if (error instanceof ForbiddenError) return 'Incorrect verification code';
  if (error instanceof ConflictError)
    return 'Profile with this phone number already exists in Velmora. Please connect to your existing Velmora account.';
  if (error instanceof VelmoraLinkError)
    return `We couldn't find a Velmora member profile with this phone: ${phone}`;
  if (error instanceof EmailAlreadyTakenError)
    return 'Profile with this email already exists in Velmora. Please connect to your existing Velmora account.';
  return 'Something went wrong. Please check the code and try again.';
}
