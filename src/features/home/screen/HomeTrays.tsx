import type { Store } from '@client/contract/vehicles/store';
import { type ReactNode, useEffect, useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useActions } from '@/core/store/useActions';
import { setDefaultStoreId } from '@/core/thunks/storesActions';
import { HomeTray } from '@/ui/modals/trayKinds';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { CameraScanTray, StoreTray, VehicleTray } from './lazyParts';

interface Props {
  activeTray: HomeTray | undefined;
  hideTray: () => void;
  defaultStore: Store | undefined;
  hasStoreFailed: boolean;
}

const actions = { setDefaultStoreId };
const openStoreLocator = () => NavigationService.navigate(Routes.StoreLocator({}));

/** The three trays of the home screen. */
export function HomeTrays({ activeTray, hideTray, defaultStore, hasStoreFailed }: Props) {
  const store = useActions(actions);

  // A closing tray keeps its store while the newly chosen one loads.
  const [lastStore, setLastStore] = useState(defaultStore);
  if (defaultStore && defaultStore !== lastStore) setLastStore(defaultStore);

  // A tray that still waits for its store must not open over another screen.
  useScreenFocusEffect(() => hideTray);

  const isWaitingInVain = activeTray === HomeTray.Store && hasStoreFailed;
  useEffect(() => {
    if (!isWaitingInVain) return;
    hideTray();
    openStoreLocator();
  }, [isWaitingInVain, hideTray]);

  const trackStoreTray = (label: string) => {
    if (!defaultStore) return;
    const action = `store tray ${defaultStore.id}`;
    AnalyticsService.trackGAEvent({ category: EventCategory.Home, action, label });
  };

  return (
    <>
      <OnceOpened isOpen={activeTray === HomeTray.Vehicle}>
        {(isOpen) => <VehicleTray isVisible={isOpen} hideTray={hideTray} />}
      </OnceOpened>
      <OnceOpened isOpen={activeTray === HomeTray.Store && !!defaultStore}>
        {(isOpen) => (
          <StoreTray
            isVisible={isOpen}
            hideTray={hideTray}
            selectedStore={lastStore}
            selectStore={store.setDefaultStoreId}
            trackTrayHiding={() => trackStoreTray('exit')}
            goToStoreLocator={() => {
              trackStoreTray('store finder');
              openStoreLocator();
            }}
          />
        )}
      </OnceOpened>
      <OnceOpened isOpen={activeTray === HomeTray.CameraScan}>
        {(isOpen) => <CameraScanTray isVisible={isOpen} hideTray={hideTray} />}
      </OnceOpened>
    </>
  );
}

/** Mounts a tray when it first opens, and then keeps it, so that it can slide out and finish what it began. */
function OnceOpened({ isOpen, children }: { isOpen: boolean; children: (isOpen: boolean) => ReactNode }) {
  const [wasOpened, setWasOpened] = useState(false);
  if (isOpen && !wasOpened) setWasOpened(true);
  return wasOpened ? children(isOpen) : null;
}
