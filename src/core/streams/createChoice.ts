import { mayHaveWorked } from '@client/core/streams/isRefusal';
import { defer, map, type Observable, tap } from 'rxjs';
import { logger } from '../api/logger';

/**
 * For a choice that replaces the one before it, such as the default store. Each is sent at once, and the latest one wins,
 * on the server too: it is sent again if an earlier one ends after it.
 *
 *     const chooseStore = createChoice<string>();
 *     chooseStore(APIClient.store.setDefaultStoreId('8968')).subscribe(show);
 *
 * `again$` is what is sent the second time, if that must differ.
 */
export function createChoice<Result>() {
  interface Choice {
    readonly again$: Observable<Result>;
    outcome?: { result: Result };
  }
  let latest: Choice | undefined;

  /** If a later choice has been made by now, the server may hold this one in its place. */
  const yieldToLatest = (own: Choice) => {
    if (!latest?.outcome || latest === own) return;
    choose(latest.again$).subscribe({
      error: (failure) => logger.warn('The latest choice could not be sent again', failure),
    });
  };
  const choose = (change$: Observable<Result>, again$ = change$): Observable<Result> =>
    defer(() => {
      const own: Choice = { again$ };
      latest = own;
      return change$.pipe(
        map((result) => {
          own.outcome = { result };
          return latest?.outcome ? latest.outcome.result : result;
        }),
        tap({
          next: () => yieldToLatest(own),
          error: (failure) => {
            if (mayHaveWorked(failure)) yieldToLatest(own);
          },
        }),
      );
    });
  return choose;
}
