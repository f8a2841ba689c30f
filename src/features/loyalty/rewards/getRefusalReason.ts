import { BadRequestError, ForbiddenError } from '@client/contract/errors/typedErrors';
import { isAboutRequest } from '@/core/texts/extractErrorMessage';

/** Why the cart does not take a reward; undefined if the server has not said. */
export function getRefusalReason(error: Error): string | undefined {
  if (error instanceof BadRequestError)
    return 'The promo code you are trying to enter has already been applied';
  if (error instanceof ForbiddenError) return 'The promo code you are trying to enter is invalid';
  return isAboutRequest(error) ? undefined : error.message;
}
