import { RiriHttpError } from '@client/contract/errors/RiriHttpError';
import { isRefusal } from '@client/core/streams/isRefusal';
import { catchError, defer, type Observable, retry, throwError, timer } from 'rxjs';
import { ignoreLoggedError } from './ignoreLoggedError';

const PAUSE = 1000;

/** Tries twice more after a lost connection. For harmless requests whose absence would stop an order. */
export const retryIfLost = <Value>(isFinal = isRefusal) =>
  retry<Value>({
    count: 2,
    delay: (failure, attempt) => (isFinal(failure) ? throwError(() => failure) : timer(attempt * PAUSE)),
  });

/**
 * Loads what a shopper would otherwise have to type, such as their saved addresses and cards. One lost connection doesn't
 * matter, and a failure, which `load` logs, ends the stream normally.
 */
export const loadPatiently = <Value>(load: () => Observable<Value>): Observable<Value> =>
  defer(load).pipe(retryIfLost(isAnswered), catchError(ignoreLoggedError));

/** After a server error the client has repeated the read already. */
const isAnswered = (failure: unknown) => failure instanceof RiriHttpError;
