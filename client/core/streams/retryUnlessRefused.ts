import { type MonoTypeOperatorFunction, map, timer } from 'rxjs';
import { mayHaveWorked } from './isRefusal';
import { retryIf } from './retryIf';

/**
 * For a request that puts back what the server has deleted by then. It would be lost otherwise, so the request is sent up to
 * three times, a second apart.
 */
export const retryUnlessRefused = <Value>(): MonoTypeOperatorFunction<Value> =>
  retryIf((failure) => mayHaveWorked(failure) && timer(1000).pipe(map(() => true)), 2);
