import { type MonoTypeOperatorFunction, shareReplay } from 'rxjs';

/**
 * Shares one subscription and replays the last value to late subscribers. When the last subscriber leaves, or after an
 * error, the next subscriber starts over. A completed result is cached for good.
 */
export function shared<Value>(): MonoTypeOperatorFunction<Value> {
  return shareReplay({ bufferSize: 1, refCount: true });
}
