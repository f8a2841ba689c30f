import { useRef, useState } from 'react';
import { catchError, defer, finalize, map, type Observable, of, switchMap, take, tap, timer } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useCleanup } from '@/core/streams/useCleanup';

const RESULT_DISPLAY_TIME = 1500;

type SaveStatus = 'saving' | 'added' | 'failed';

interface Save {
  /** Called once, and only if the product isn't busy. */
  start: () => Observable<unknown>;
  onSaved: () => void;
  onFailed: (error: unknown) => void;
}

/**
 * Runs a product's save and keeps its result on display for a moment. Saves are kept by product: when a list recycles
 * the card, a running save still finishes, and the card's next product doesn't show it. Unmounting cancels them.
 */
export function useItemSaving(
  productId: string,
): [save: (save: Save) => void, status: SaveStatus | undefined] {
  const cleanup = useCleanup();
  const [statuses, setStatuses] = useState<Partial<Record<string, SaveStatus>>>({});
  // A second press can arrive before the render that shows the first.
  const latestStatuses = useRef(statuses);

  const setStatus = (status: SaveStatus | undefined) => {
    latestStatuses.current = { ...latestStatuses.current, [productId]: status };
    setStatuses(latestStatuses.current);
  };

  const save = ({ start, onSaved, onFailed }: Save) => {
    if (latestStatuses.current[productId]) return;
    setStatus('saving');
    const saving$ = defer(start).pipe(
      map((): SaveStatus => 'added'),
      catchError((error) => {
        logger.warn('An error occurred while adding/updating item to cart/bundle', error);
        onFailed(error);
        return of<SaveStatus>('failed');
      }),
      tap((result) => {
        setStatus(result);
        if (result === 'added') onSaved();
      }),
      switchMap(() => timer(RESULT_DISPLAY_TIME)),
      take(1),
      finalize(() => setStatus(undefined)),
    );
    cleanup.add(saving$.subscribe());
  };
  return [save, statuses[productId]];
}
