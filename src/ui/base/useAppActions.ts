import { NavigationContext } from '@react-navigation/native';
import { useContext, useMemo, useState } from 'react';
import { Subscription } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { LinkingService } from '@/core/actions/LinkingService';
import { logger } from '@/core/api/logger';
import { useCleanup } from '@/core/streams/useCleanup';
import { NavigateAwayContext } from '../modals/navigateAway';

type AppAction = ReturnType<typeof AppActionService.create>;

/** A link to call or write to. It has no host, so an app action would take it for a page of the website. */
const contactLink = /^(tel|sms|mailto):/i;

// The link that is being followed: one for the whole app, because the shopper wants to go where they have pressed last.
let run = Subscription.EMPTY;
let followedUrl: string | undefined;

/**
 * Follows links: a web address opens its screen of the app, or the browser when no screen matches; a phone number or
 * e-mail address opens its app. Some links load something first. `isFollowing` is true meanwhile, a second press changes
 * nothing, and whoever goes elsewhere is left there.
 *
 * A tray around the link closes once it has been followed: not before, as unmounting gives a link up.
 */
export function useAppActions() {
  const cleanup = useCleanup();
  const navigation = useContext(NavigationContext);
  const onNavigateAway = useContext(NavigateAwayContext);
  const [isFollowing, setIsFollowing] = useState(false);
  const actions = useMemo(() => {
    const createAppAction = (url: string) => AppActionService.create(url);
    const executeAppAction = (action: AppAction) => {
      // Only the link that is followed closes the tray.
      run.remove(onNavigateAway);
      run.unsubscribe();
      run = action.execute().subscribe();
      run.add(onNavigateAway);
      if (run.closed) return;
      setIsFollowing(true);
      cleanup.add(run);
      run.add(navigation?.addListener('blur', () => run.unsubscribe()));
      run.add(() => setIsFollowing(false));
    };
    const createAndExecuteAppAction = (url?: string) => {
      if (!url || (url === followedUrl && !run.closed)) return;
      followedUrl = url;
      if (contactLink.test(url))
        LinkingService.openUrl(url).catch((error) => logger.warn('Error opening another app', error));
      else executeAppAction(createAppAction(url));
    };
    return { createAppAction, executeAppAction, createAndExecuteAppAction };
  }, [cleanup, navigation, onNavigateAway]);
  return { ...actions, isFollowing };
}
