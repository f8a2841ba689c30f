import { useIsFocused } from '@react-navigation/native';
import { type ComponentType, useContext, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteName } from '@/core/navigation/Routes';
import { footerHeight } from '@/ui/base/scale';
import { inert } from '@/ui/controls/viewUtils';
import { TabBar } from './TabBar';
import { TabTraysContext } from './TabTraysProvider';
import { TrayRenderer } from './TrayRenderer';
import { useIsTabBarShown } from './useIsTabBarShown';

interface Props {
  Component: ComponentType;
  screenName: RouteName;
}

/** A screen above the tab bar, and under the trays that its tabs open. */
export function ScreenComponentWithTabBar({ Component, screenName }: Props) {
  const trays = useTabTraysHere();
  const isTabBarShown = useIsTabBarShown();
  // Trays and the keyboard open and close without re-rendering the screen.
  const screen = useMemo(() => <Component />, [Component]);
  return (
    <TabTraysContext value={trays}>
      <TrayRenderer />
      <View
        accessible={false}
        style={[styles.screen, isTabBarShown && styles.aboveTabBar]}
        {...inert(!!trays.activeTabTray)}
      >
        {screen}
      </View>
      {isTabBarShown && <TabBar screenName={screenName} />}
    </TabTraysContext>
  );
}

/** A covered screen follows a tray that closes, but none that opens: dozens of tab bars would render before it does. */
function useTabTraysHere() {
  const { activeTabTray, setActiveTabTray, hideTabTray } = useContext(TabTraysContext);
  const [known, setKnown] = useState(activeTabTray);
  const shown = useIsFocused() || known === activeTabTray ? activeTabTray : undefined;
  if (shown !== known) setKnown(shown);
  return useMemo(
    () => ({ activeTabTray: shown, setActiveTabTray, hideTabTray }),
    [shown, setActiveTabTray, hideTabTray],
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, aboveTabBar: { paddingBottom: footerHeight } });
