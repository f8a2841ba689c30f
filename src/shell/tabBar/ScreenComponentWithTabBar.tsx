import { type ComponentType, useContext, useMemo } from 'react';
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
  const { activeTabTray } = useContext(TabTraysContext);
  const isTabBarShown = useIsTabBarShown();
  // Trays and the keyboard open and close without re-rendering the screen.
  const screen = useMemo(() => <Component />, [Component]);
  return (
    <>
      <TrayRenderer />
      <View
        accessible={false}
        style={[styles.screen, isTabBarShown && styles.aboveTabBar]}
        {...inert(!!activeTabTray)}
      >
        {screen}
      </View>
      {isTabBarShown && <TabBar screenName={screenName} />}
    </>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, aboveTabBar: { paddingBottom: footerHeight } });
