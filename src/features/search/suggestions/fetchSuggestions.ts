import { catchError, EMPTY, filter, map, type Observable, switchMap, throttleTime } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';

const SHORTEST_PHRASE = 2;
const THROTTLE_MS = 80;

/** The suggestions for the latest phrase that is long enough. A failed request emits nothing, and the next is tried. */
export const fetchSuggestions = (phrase$: Observable<string>): Observable<string[]> =>
  phrase$.pipe(
    map((phrase) => phrase.trim()),
    filter((phrase) => phrase.length >= SHORTEST_PHRASE),
    switchMap((phrase) =>
      APIClient.search.autosuggest(phrase).pipe(
        throttleTime(THROTTLE_MS, undefined, { leading: true, trailing: true }),
        catchError((error) => {
          logger.warn('Error loading search suggestions', error);
          return EMPTY;
        }),
      ),
    ),
  );
