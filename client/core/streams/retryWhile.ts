import type { MonoTypeOperatorFunction, Observable } from 'rxjs';
import { retryIf } from './retryIf';

/** Resubscribes to a failed source for as long as the predicate yields true. */
export function retryWhile<Value>(
  predicate: (failure: unknown) => Observable<boolean>,
): MonoTypeOperatorFunction<Value> {
  return retryIf((failure) => predicate(failure), Number.POSITIVE_INFINITY);
}
