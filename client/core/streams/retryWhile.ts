import type { MonoTypeOperatorFunction, Observable } from 'rxjs';
import { retryIf } from './retryIf';

/** Subscribes to a failed source again for as long as the predicate gives true. */
export function retryWhile<Value>(
  predicate: (failure: unknown) => Observable<boolean>,
): MonoTypeOperatorFunction<Value> {
  return retryIf((failure) => predicate(failure), Number.POSITIVE_INFINITY);
}
