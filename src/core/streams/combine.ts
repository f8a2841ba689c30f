import { combineLatest, type Observable } from 'rxjs';

/**
 * The latest values of several streams as one record; the first once each has given one.
 *
 *     combine({ product: product$, store: store$ }).pipe(map(({ product, store }) => ...))
 */
export function combine<Values extends Record<string, unknown>>(
  streams: {
    [Name in keyof Values]: Observable<Values[Name]>;
  },
): Observable<Values> {
  return combineLatest(streams) as Observable<Values>;
}
