import { useEffect } from 'react';
import { whenInView$ } from '@/core/actions/whenInView';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { TrackingModule } from '@/platform/device/TrackingModule';
import { type QuickAction, quickActions } from '@/platform/system/quickActions';

/** The icons are native resources of the app. */
const shortcuts: (QuickAction & { navigationTarget: RouteTarget })[] = [
  {
    type: 'Search',
    title: 'Search',
    icon: 'search',
    userInfo: { url: 'app://search' },
    navigationTarget: Routes.Search({}),
  },
  {
    type: 'Velmora',
    title: 'Velmora',
    icon: 'velmora',
    userInfo: { url: 'app://velmora' },
    navigationTarget: Routes.Velmora({}),
  },
  {
    type: 'StoreLocator',
    title: 'Find A Store',
    icon: 'store',
    userInfo: { url: 'app://storeLocator' },
    navigationTarget: Routes.StoreLocator({}),
  },
];

/** Tells the phone which shortcuts to offer on the app's icon. */
export function defineShortcuts(): void {
  quickActions
    .setItems(shortcuts.map(({ navigationTarget, ...action }) => action))
    .catch((error) => logger.warn('Quick actions could not be defined', error));
}

/**
 * Opens the screen of the shortcut that launched the app, and of any tapped while the component is mounted.
 */
export function useAppShortcuts(): void {
  useEffect(() => {
    handleInitialAction().catch((error) => logger.error('Initial quick action could not be handled', error));
    return quickActions.addListener(handleQuickAction);
  }, []);
}

async function handleInitialAction(): Promise<void> {
  const action = await quickActions.popInitialAction();
  if (action) handleQuickAction(action);
}

function handleQuickAction({ type, title }: Pick<QuickAction, 'type' | 'title'>): void {
  const shortcut = shortcuts.find((candidate) => candidate.type === type);
  if (!shortcut) {
    logger.warn('Expected to find a shortcut of type ', { type });
    return;
  }
  TrackingModule.trackAppShortcutEvent(title);
  whenInView$.subscribe(() => NavigationService.navigate(shortcut.navigationTarget));
}
