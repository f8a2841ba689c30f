import { useMemo } from 'react';
import type { Subscription } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { useCleanup } from '@/core/streams/useCleanup';

type AppAction = ReturnType<typeof AppActionService.create>;

/** Follows web addresses: each opens its screen of the app, or the browser when no screen matches. */
export function useAppActions() {
  const cleanup = useCleanup();
  return useMemo(() => {
    const createAppAction = (url: string) => AppActionService.create(url);
    let lastRun: Subscription | undefined;
    const executeAppAction = (action: AppAction) => {
      // Some links load something first. The latest press wins, or a double tap would open their screen twice.
      lastRun?.unsubscribe();
      lastRun = action.execute().subscribe();
      cleanup.add(lastRun);
    };
    const createAndExecuteAppAction = (url?: string) => {
      if (url) executeAppAction(createAppAction(url));
    };
    return { createAppAction, executeAppAction, createAndExecuteAppAction };
  }, [cleanup]);
}
