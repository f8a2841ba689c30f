import { NavigationContext } from '@react-navigation/native';
import { useContext, useMemo, useState } from 'react';
import { Subscription } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { LinkingService } from '@/core/actions/LinkingService';
import { logger } from '@/core/api/logger';
import { useCleanup } from '@/core/streams/useCleanup';

type AppAction = ReturnType<typeof AppActionService.create>;

/** A link to call or write to. It has no host, so an app action would take it for a page of the website. */
const contactLink = /^(tel|sms|mailto):/i;

/**
 * Follows links: a web address opens its screen of the app, or the browser when no screen matches; a phone number or
 * e-mail address opens its app. Some links load something first. `isFollowing` is true meanwhile, a second press changes
 * nothing, and whoever goes elsewhere is left there.
 *
 * Unmounting gives a link up, so a tray that closes for it does so in `onEnd`, which is called once it has been followed.
 */
export function useAppActions() {
  const cleanup = useCleanup();
  const navigation = useContext(NavigationContext);
  const [isFollowing, setIsFollowing] = useState(false);
  const actions = useMemo(() => {
    let run = Subscription.EMPTY;
    let followedUrl: string | undefined;

    const createAppAction = (url: string) => AppActionService.create(url);
    const executeAppAction = (action: AppAction, onEnd?: () => void) => {
      run.unsubscribe();
      run = action.execute().subscribe();
      run.add(onEnd);
      if (run.closed) return;
      setIsFollowing(true);
      cleanup.add(run);
      run.add(navigation?.addListener('blur', () => run.unsubscribe()));
      run.add(() => setIsFollowing(false));
    };
    const createAndExecuteAppAction = (url?: string, onEnd?: () => void) => {
      if (!url || (url === followedUrl && !run.closed)) return;
      followedUrl = url;
      if (contactLink.test(url))
        LinkingService.openUrl(url).catch((error) => logger.warn('Error opening another app', error));
      else executeAppAction(createAppAction(url), onEnd);
    };
    return { createAppAction, executeAppAction, createAndExecuteAppAction };
  }, [cleanup, navigation]);
  return { ...actions, isFollowing };
}
