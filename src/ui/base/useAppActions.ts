import { useMemo } from 'react';
import { AppActionService } from '@/core/actions/AppActionService';
import { useCleanup } from '@/core/streams/useCleanup';

type AppAction = ReturnType<typeof AppActionService.create>;

/** Follows web addresses: each opens its screen of the app, or the browser when no screen matches. */
export function useAppActions() {
  const cleanup = useCleanup();
  return useMemo(() => {
    const createAppAction = (url: string) => AppActionService.create(url);
    const executeAppAction = (action: AppAction) => {
      cleanup.add(action.execute().subscribe());
    };
    const createAndExecuteAppAction = (url?: string) => {
      if (url) executeAppAction(createAppAction(url));
    };
    return { createAppAction, executeAppAction, createAndExecuteAppAction };
  }, [cleanup]);
}
