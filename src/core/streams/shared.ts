import { type MonoTypeOperatorFunction, shareReplay } from 'rxjs';

/**
 * Lets all subscribers share one run and gives late ones the last value. A run that nobody waits for any more ends, and
 * the next subscriber starts another; so it is after a failure. What has completed is kept and never runs again.
 */
export function shared<Value>(): MonoTypeOperatorFunction<Value> {
  return shareReplay({ bufferSize: 1, refCount: true });
}
