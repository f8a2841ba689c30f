import { combineLatest, type Observable } from 'rxjs';

/**
 * Combines the latest values of several streams into one record, starting once each has emitted.
 *
 *     combine({ product: product$, store: store$ }).pipe(map(({ product, store }) => ...))
 */
export function combine<Values extends Record<string, unknown>>(
  streams: {
    [Name in keyof Values]: Observable<Values[Name]>;
  },
): Observable<Values> {
  return combineLatest(streams);
}
