import {
  concat,
  dematerialize,
  filter,
  type MonoTypeOperatorFunction,
  materialize,
  NEVER,
  type Observable,
  startWith,
  switchMap,
  throwError,
} from 'rxjs';
import { CancelError } from '../../contract/errors/CancelError';

export type RestartOrCancel = 'restart' | 'cancel';

/**
 * Lets another stream restart or cancel the source; "cancel" fails the output with `CancelError`. With
 * `keepOpen` the output outlives the source's completion, so that a later "restart" can load again.
 */
export function restartOrCancelWhen<Value>(
  control$: Observable<RestartOrCancel>,
  keepOpen = false,
): MonoTypeOperatorFunction<Value> {
  return (source$) =>
    concat(control$, NEVER).pipe(
      filter(isKnown),
      startWith('restart' as const),
      switchMap((control) =>
        control === 'restart'
          ? source$.pipe(materialize())
          : throwError(() => new CancelError('Cancelled due to restartOrCancelWhen')),
      ),
      filter(({ kind }) => kind !== 'C' || !keepOpen),
      dematerialize(),
    );
}

function isKnown(control: RestartOrCancel): boolean {
  const known = control === 'restart' || control === 'cancel';
  // biome-ignore lint/suspicious/noConsole: a programming error, meant to be seen in development
  if (!known) console.error('Unknown control$ value in restartOrCancelWhen');
  return known;
}
