import { RiriHttpError } from '@client/contract/errors/RiriHttpError';
import {
  InvalidAddressError,
  InvalidCouponError,
  NoOrderItemsForOrderError,
  OrderTotalMismatchError,
  RestrictedSaleError,
  UnavailableProductQuantityError,
  UnlockedCartError,
} from '@client/contract/errors/typedErrors';
import { isRefusal } from '@client/core/streams/isRefusal';
import { CheckoutErrorType } from '@/core/navigation/CheckoutErrorType';
import type { CheckoutErrorDetails } from '@/core/navigation/routeParams';
import { getMessageToShow } from '@/core/store/getMessage';
import { UnconfirmedOrderError } from '@/features/checkout/common/CheckoutService';

const typesByError = [
  [InvalidAddressError, CheckoutErrorType.InvalidAddressError],
  [RestrictedSaleError, CheckoutErrorType.RestrictedSaleError],
  [OrderTotalMismatchError, CheckoutErrorType.CartChangeError],
  [UnlockedCartError, CheckoutErrorType.CartChangeError],
  [NoOrderItemsForOrderError, CheckoutErrorType.CartChangeError],
  [UnavailableProductQuantityError, CheckoutErrorType.UnavailableQuantityError],
] as const;

/**
 * What the error screen says about a failure; undefined if there is nothing more helpful than the generic text. An order
 * that failed because the cart isn't locked is explained by `lockFailure`.
 */
export function getCheckoutError(error: unknown, lockFailure?: unknown): CheckoutErrorDetails | undefined {
  if (error instanceof UnlockedCartError && lockFailure instanceof RiriHttpError && isRefusal(lockFailure))
    return (
      getCheckoutError(lockFailure) ?? {
        type: CheckoutErrorType.CartChangeError,
        message: getMessageToShow(lockFailure),
      }
    );
  if (error instanceof InvalidCouponError)
    return { type: CheckoutErrorType.InvalidCouponError, message: error.message };
  if (error instanceof UnconfirmedOrderError)
    return {
      type: CheckoutErrorType.CartChangeError,
      message:
        'Oops, we could not find out whether your order was placed. Please check your email before you order again.',
    };
  const match = typesByError.find(([ErrorClass]) => error instanceof ErrorClass);
  return match && { type: match[1] };
}
