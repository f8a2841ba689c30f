import type { PickupPerson } from '@client/contract/commerce/cart';
import { ConflictError, NotFoundError } from '@client/contract/errors/typedErrors';
import { catchAs } from '@client/core/streams/catchAs';
import { doneIfGone } from '@client/core/streams/doneIfGone';
import { isRefusal } from '@client/core/streams/isRefusal';
import { catchError, map, type Observable, of, switchMap, tap, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { rereadIfLost } from '@/core/streams/rereadIfLost';
import { CartService } from '@/core/thunks/CartService';

type ShowPerson = (person: PickupPerson | undefined) => void;

/** Loads who may collect the order. Nobody is a valid answer. */
export const loadPickupPerson = (show: ShowPerson): Observable<PickupPerson | undefined> =>
  APIClient.cart.getPickupPerson().pipe(
    map(({ pickupPerson }) => pickupPerson),
    catchAs(NotFoundError, undefined),
    tap(show),
  );

/**
 * Authorizes a person. After a lost response, or when the order already has somebody, the server tells who it is: it may
 * be the same person, from an earlier try.
 */
export const savePickupPerson = (person: PickupPerson, show: ShowPerson): Observable<unknown> =>
  CartService.change(
    APIClient.cart.createPickupPerson(person).pipe(
      tap(({ pickupPerson }) => show(pickupPerson)),
      catchError((failure) => {
        const fail = () => throwError(() => failure);
        if (isRefusal(failure) && !(failure instanceof ConflictError)) return fail();
        return loadPickupPerson(show).pipe(
          catchError(fail),
          switchMap((found) => (found && isSamePerson(found, person) ? of(found) : fail())),
        );
      }),
    ),
    false,
  );

export const removePickupPerson = (show: ShowPerson): Observable<unknown> =>
  CartService.change<unknown>(
    doneIfGone(APIClient.cart.deletePickupPerson()).pipe(
      tap(() => show(undefined)),
      rereadIfLost(
        () => loadPickupPerson(show),
        (person): unknown => !person || undefined,
      ),
    ),
    false,
  );

const isSamePerson = (one: PickupPerson, other: PickupPerson) =>
  one.email.toLowerCase() === other.email.toLowerCase() && one.phone === other.phone;
