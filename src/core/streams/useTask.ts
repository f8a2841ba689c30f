import { useCallback, useRef, useState } from 'react';
import { defer, type ObservableInput, tap } from 'rxjs';
import type { Toast } from '../toasts/Toast';
import { ToastService } from '../toasts/ToastService';
import { useCleanup } from './useCleanup';

interface TaskHandlers<Value> {
  next?: (value: Value) => void;
  complete?: () => void;
  /** Required, so that no failed press goes unnoticed. */
  error: (error: Error) => void;
}

type RunTask = <Value>(start: () => ObservableInput<Value>, handlers: TaskHandlers<Value>) => void;

/**
 * Runs the call behind a press. While it runs, `isBusy` is true and further runs are ignored; unmounting cancels it.
 *
 *     const [run, isDeleting] = useTask();
 *     const onPress = () =>
 *       run(() => store.removeVehicle(vehicleId), { next: openGarage, error: ToastService.showWarningToast });
 *
 * `start` returns a stream or a promise. It is a function because a thunk dispatches its request as soon as it is
 * called. The task has ended by the time `complete` or `error` is called, so these two may start the next run.
 */
export function useTask(): [run: RunTask, isBusy: boolean] {
  const cleanup = useCleanup();
  const [isBusy, setIsBusy] = useState(false);
  // A second press can arrive before the render that shows the first.
  const isRunning = useRef<boolean>(false);
  const failureToast = useRef<Toast>(undefined);

  const run = useCallback<RunTask>(
    (start, handlers) => {
      if (isRunning.current) return;
      const setRunning = (value: boolean) => {
        isRunning.current = value;
        setIsBusy(value);
      };
      const end = () => setRunning(false);
      const error = (failure: Error) => {
        const earlierToast = ToastService.activeToast;
        handlers.error(failure);
        if (ToastService.activeToast !== earlierToast) failureToast.current = ToastService.activeToast;
      };
      setRunning(true);
      // Or the last try's message would still stand there when this one has worked.
      failureToast.current?.hide();
      const task$ = defer(start).pipe(tap({ complete: end, error: end, unsubscribe: end }));
      cleanup.add(task$.subscribe({ ...handlers, error }));
    },
    [cleanup],
  );
  return [run, isBusy];
}
