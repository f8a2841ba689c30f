import type { Store } from '@client/contract/vehicles/store';
import type { ReactNode } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useLastKnown } from '@/core/streams/useLastKnown';
import { HomeTray } from '@/ui/modals/HomeTray';
import { useWasEver } from '@/ui/modals/useWasEver';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { CameraScanTray, StoreTray, VehicleTray } from './lazyParts';

interface Props {
  activeTray: HomeTray | undefined;
  /** Closes the given tray, or whichever is open. */
  hideTray: (tray?: HomeTray) => void;
  defaultStore: Store | undefined;
}

/** The three trays of the home screen. */
export function HomeTrays({ activeTray, hideTray, defaultStore }: Props) {
  // A closing tray keeps its store while the newly chosen one loads.
  const lastStore = useLastKnown(defaultStore);

  // A tray that still waits for its store must not open over another screen.
  useScreenFocusEffect(() => () => hideTray());

  const trackStoreTray = (label: string) => {
    if (!defaultStore) return;
    const action = `store tray ${defaultStore.id}`;
    AnalyticsService.trackGAEvent({ category: EventCategory.Home, action, label });
  };

  return (
    <>
      <OnceOpened isOpen={activeTray === HomeTray.Vehicle}>
        {(isOpen) => <VehicleTray isVisible={isOpen} hideTray={() => hideTray(HomeTray.Vehicle)} />}
      </OnceOpened>
      <OnceOpened isOpen={activeTray === HomeTray.Store && !!defaultStore}>
        {(isOpen) => (
          <StoreTray
            isVisible={isOpen}
            hideTray={() => hideTray(HomeTray.Store)}
            selectedStore={lastStore}
            trackTrayHiding={() => trackStoreTray('exit')}
            goToStoreLocator={() => {
              trackStoreTray('store finder');
              NavigationService.navigate(Routes.StoreLocator({}));
            }}
          />
        )}
      </OnceOpened>
      <OnceOpened isOpen={activeTray === HomeTray.CameraScan}>
        {(isOpen) => <CameraScanTray isVisible={isOpen} hideTray={() => hideTray(HomeTray.CameraScan)} />}
      </OnceOpened>
    </>
  );
}

/** Mounts a tray when it first opens, and then keeps it. */
function OnceOpened({ isOpen, children }: { isOpen: boolean; children: (isOpen: boolean) => ReactNode }) {
  return useWasEver(isOpen) ? children(isOpen) : null;
}
