import { HttpError } from '@client/contract/errors/HttpError';
import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { isRefusal } from '@client/core/streams/isRefusal';
import { CreditCardError } from '@client/services/commerce/CreditCardError';
import { catchError, EMPTY, type Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';

/** The card gateway, which comes first, reports its failures in its own ways. */
const hasPaidNothing = (failure: unknown) =>
  isRefusal(failure) || failure instanceof CreditCardError || failure instanceof HttpError;

/**
 * For the request of a form that pays. If its response is lost, the cart may hold a payment that the checkout can't show. So
 * the cart starts over, and the stream completes without a value, which closes the form. `advice` follows the general message.
 */
export const resetIfLost = <Value>(advice?: string) =>
  catchError<Value, Observable<Value>>((failure) => {
    if (hasPaidNothing(failure)) throw failure;
    logger.warn('The cart starts over after a payment without a response', failure);
    const tell = () => ToastService.showErrorToast(advice ?? failure);
    // The notice that the phone is offline would hide it.
    if (failure instanceof NetworkUnreachableError)
      APIClient.networkStateService.whenReachable$.subscribe(tell);
    else tell();
    CartService.reset();
    return EMPTY;
  });
