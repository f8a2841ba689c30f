import { useIsFocused } from '@react-navigation/native';
import { memo, useCallback, useContext } from 'react';
import { useSelector } from 'react-redux';
import { lazyFeature } from '@/core/navigation/lazyFeature';
import { getDefaultStoreId } from '@/core/store/stores';
import { useStore } from '@/features/stores/info/useStore';
import { useWasEver } from '@/ui/modals/useWasEver';
import { TabTray, TabTraysContext } from './TabTraysProvider';

const trays = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);
const ProfileTray = trays.screen('ProfileTray');
const ContactTray = trays.screen('ContactTray');

/** The trays of one screen. Each is mounted when first opened there, and then kept. Those of covered screens stay closed. */
export const TrayRenderer = memo(function TrayRenderer() {
  const { activeTabTray, hideTabTray } = useContext(TabTraysContext);
  const hideProfile = useCallback(() => hideTabTray(TabTray.Profile), [hideTabTray]);
  const hideContact = useCallback(() => hideTabTray(TabTray.Contact), [hideTabTray]);
  const { data: defaultStore } = useStore(useSelector(getDefaultStoreId) ?? undefined);
  const isFocused = useIsFocused();
  const isProfileOpen = isFocused && activeTabTray === TabTray.Profile;
  const isContactOpen = isFocused && activeTabTray === TabTray.Contact;
  const wasProfileOpened = useWasEver(isProfileOpen);
  const wasContactOpened = useWasEver(isContactOpen);
  return (
    <>
      {wasProfileOpened && (
        <ProfileTray isVisible={isProfileOpen} hideTray={hideProfile} defaultStore={defaultStore} />
      )}
      {wasContactOpened && (
        <ContactTray
          isVisible={isContactOpen}
          hideTray={hideContact}
          defaultStorePhone={defaultStore?.phone}
        />
      )}
    </>
  );
});
