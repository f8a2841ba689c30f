import { useSelector } from 'react-redux';
import {
  catchError,
  defer,
  filter,
  finalize,
  map,
  type Observable,
  of,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { logger } from '@/core/api/logger';
import { actions as cartActions, getIsCartLoading, getSaveStatus } from '@/core/store/cart';
import type { RootState } from '@/core/store/RootState';
import { readStore } from '@/core/store/readStore';
import { useActions } from '@/core/store/useActions';
import { useCleanup } from '@/core/streams/useCleanup';

const RESULT_DISPLAY_TIME = 1500;

const actions = { setSaveStatus: cartActions.setSaveStatus };

interface Save {
  /** Called once, and only if the product isn't busy. */
  start: () => Observable<unknown>;
  /** Neither of these is called after unmounting. */
  onSaved: () => void;
  onFailed: (error: unknown) => void;
}

/**
 * Runs a product's save and keeps its result on display for a moment. Every card and screen with the product shows it, so
 * that nobody adds the product again meanwhile; the next product of a recycled card doesn't.
 */
export function useItemSaving(productId: string) {
  const cleanup = useCleanup();
  const { setSaveStatus } = useActions(actions);
  const status = useSelector((state: RootState) => getSaveStatus(state, productId));

  const save = ({ start, onSaved, onFailed }: Save) => {
    // A second press can arrive before the render that shows the first.
    if (readStore((state) => getSaveStatus(state, productId))) return;
    setSaveStatus({ productId, status: 'saving' });
    defer(start)
      .pipe(
        map(() => 'added' as const),
        catchError((error) => {
          logger.warn('An error occurred while adding/updating item to cart/bundle', error);
          if (!cleanup.closed) onFailed(error);
          return of('failed' as const);
        }),
        tap((result) => {
          setSaveStatus({ productId, status: result });
          if (result === 'added' && !cleanup.closed) onSaved();
        }),
        switchMap((result) =>
          timer(RESULT_DISPLAY_TIME, 250).pipe(
            // The product would be offered again until the cart has been read.
            filter(() => result === 'failed' || !readStore(getIsCartLoading)),
          ),
        ),
        take(1),
        finalize(() => setSaveStatus({ productId, status: undefined })),
      )
      .subscribe();
  };
  return [save, status] as const;
}
