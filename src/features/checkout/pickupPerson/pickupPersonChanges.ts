import type { PickupPerson } from '@client/contract/commerce/cart';
import { ConflictError, NotFoundError } from '@client/contract/errors/typedErrors';
import { catchAs } from '@client/core/streams/catchAs';
import { doneIfGone } from '@client/core/streams/doneIfGone';
import { isRefusal } from '@client/core/streams/isRefusal';
import { catchError, concat, ignoreElements, map, type Observable, tap, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { CartService } from '@/core/thunks/CartService';

type ShowPerson = (person: PickupPerson | undefined) => void;

/** Loads who may collect the order. Nobody is a valid answer. */
export const loadPickupPerson = (show: ShowPerson): Observable<PickupPerson | undefined> =>
  APIClient.cart.getPickupPerson().pipe(
    map(({ pickupPerson }) => pickupPerson),
    catchAs(NotFoundError, undefined),
    tap({ next: show, error: (error) => logger.error('Error while loading pickup person', error) }),
  );

/** Authorizes a person. */
export const savePickupPerson = (person: PickupPerson, show: ShowPerson): Observable<unknown> =>
  CartService.change(
    APIClient.cart.createPickupPerson(person).pipe(
      tap(({ pickupPerson }) => show(pickupPerson)),
      catchError((failure) => {
        const failure$ = throwError(() => failure);
        if (isRefusal(failure) && !(failure instanceof ConflictError)) return failure$;
        // The order has somebody, or may have: nobody must be able to collect it unseen.
        const load$ = loadPickupPerson(show).pipe(ignoreElements(), catchError(ignoreLoggedError));
        return concat(load$, failure$);
      }),
    ),
    false,
  );

export const removePickupPerson = (show: ShowPerson): Observable<unknown> =>
  CartService.change(doneIfGone(APIClient.cart.deletePickupPerson()).pipe(tap(() => show(undefined))), false);
