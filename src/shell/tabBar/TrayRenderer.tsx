import { memo, useCallback, useContext, useState } from 'react';
import { useSelector } from 'react-redux';
import { lazyFeature } from '@/core/navigation/lazyFeature';
import { getDefaultStoreId } from '@/core/store/stores';
import { useStore } from '@/features/stores/info/useStore';
import { TabTray } from './TabTray';
import { TabTraysContext } from './TabTraysProvider';

const trays = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);
const ProfileTray = trays.screen('ProfileTray');
const ContactTray = trays.screen('ContactTray');

/** The trays of one screen. Each is mounted when first opened there, and then kept. */
export const TrayRenderer = memo(function TrayRenderer() {
  const { activeTabTray, hideTabTray } = useContext(TabTraysContext);
  const hideProfile = useCallback(() => hideTabTray(TabTray.Profile), [hideTabTray]);
  const hideContact = useCallback(() => hideTabTray(TabTray.Contact), [hideTabTray]);
  const { data: defaultStore } = useStore(useSelector(getDefaultStoreId) ?? undefined);
  const wasProfileOpened = useWasOpened(TabTray.Profile);
  const wasContactOpened = useWasOpened(TabTray.Contact);
  return (
    <>
      {wasProfileOpened && (
        <ProfileTray
          isVisible={activeTabTray === TabTray.Profile}
          hideTray={hideProfile}
          defaultStore={defaultStore}
        />
      )}
      {wasContactOpened && (
        <ContactTray
          isVisible={activeTabTray === TabTray.Contact}
          hideTray={hideContact}
          defaultStorePhone={defaultStore?.phone}
        />
      )}
    </>
  );
});

function useWasOpened(tray: TabTray): boolean {
  const { activeTabTray } = useContext(TabTraysContext);
  const isOpen = activeTabTray === tray;
  const [wasOpened, setWasOpened] = useState(false);
  if (isOpen && !wasOpened) setWasOpened(true);
  return wasOpened;
}
