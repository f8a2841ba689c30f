import { memo, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { type RouteName, Routes } from '@/core/navigation/Routes';
import { footerStyle, scale } from '@/ui/base/scale';
import {
  ActiveContactIcon,
  ActiveLogoIcon,
  InactiveContactIcon,
  InactiveLogoIcon,
} from '@/ui/icons/tabIcons';
import { CartTabButton } from './CartTabButton';
import { ProfileTabButton } from './ProfileTabButton';
import { shoppingFlowScreensWithVisibleTabBar } from './screensWithVisibleTabBar';
import { TabNavigationButton } from './TabNavigationButton';
import { TabTray, TabTraysContext } from './TabTraysProvider';
import { trackTabEvent } from './trackTabEvent';

/** The bar at the bottom of the shopping screens. */
export const TabBar = memo(function TabBar({ screenName }: { screenName: RouteName }) {
  const { activeTabTray, setActiveTabTray } = useContext(TabTraysContext);

  const toggle = (tray: TabTray) => setActiveTabTray(activeTabTray === tray ? undefined : tray);
  const goHome = () => {
    trackTabEvent(screenName, 'logo nav to home page');
    if (screenName !== 'Home') trackTabEvent(screenName, 'home', 'global navigation');
    setActiveTabTray(undefined);
    if (screenName !== 'Home') NavigationService.navigate(Routes.Home());
  };
  return (
    <View style={styles.bar}>
      <TabNavigationButton
        label="Orvane"
        active={!activeTabTray && shoppingFlowScreensWithVisibleTabBar.includes(screenName)}
        ActiveIcon={ActiveLogoIcon}
        InactiveIcon={InactiveLogoIcon}
        iconSize={scale(24)}
        onPress={goHome}
      />
      <ProfileTabButton
        active={activeTabTray === TabTray.Profile || screenName === 'SavedForLater'}
        screenName={screenName}
        toggleTray={() => toggle(TabTray.Profile)}
      />
      <CartTabButton
        active={!activeTabTray && screenName === 'CartCheckout'}
        currentScreenName={screenName}
      />
      <TabNavigationButton
        label="Contact"
        active={activeTabTray === TabTray.Contact}
        ActiveIcon={ActiveContactIcon}
        InactiveIcon={InactiveContactIcon}
        opensTray
        onPress={() => {
          trackTabEvent(screenName, 'contact sub-menu');
          toggle(TabTray.Contact);
        }}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    ...footerStyle,
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    // Above the trays, which come from behind it.
    zIndex: 2,
    flexDirection: 'row',
    paddingHorizontal: scale(4),
  },
});
