import { useMemo } from 'react';
import type { Subscription } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { LinkingService } from '@/core/actions/LinkingService';
import { logger } from '@/core/api/logger';
import { useCleanup } from '@/core/streams/useCleanup';

type AppAction = ReturnType<typeof AppActionService.create>;

/** A link to call or write to. It has no host, so an app action would take it for a page of the website. */
const contactLink = /^(tel|sms|mailto):/i;

/**
 * Follows links: a web address opens its screen of the app, or the browser when no screen matches; a phone number or
 * e-mail address opens its app.
 */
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
      if (!url) return;
      if (contactLink.test(url))
        LinkingService.openUrl(url).catch((error) => logger.warn('Error opening another app', error));
      else executeAppAction(createAppAction(url));
    };
    return { createAppAction, executeAppAction, createAndExecuteAppAction };
  }, [cleanup]);
}
