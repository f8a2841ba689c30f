import { type ComponentType, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteName } from '@/core/navigation/Routes';
import { footerHeight } from '@/ui/base/scale';
import { inaccessible } from '@/ui/controls/viewUtils';
import { TabBar } from './TabBar';
import { TabTraysContext } from './TabTraysProvider';
import { TrayRenderer } from './TrayRenderer';
import { useIsTabBarShown } from './useIsTabBarShown';

type ScreenComponentWithTabBarProps = { Component: ComponentType; screenName: RouteName };

/** A screen above the tab bar, and under the trays that its tabs open. */
export function ScreenComponentWithTabBar({ Component, screenName }: ScreenComponentWithTabBarProps) {
  const { activeTabTray } = useContext(TabTraysContext);
  const isTabBarShown = useIsTabBarShown();
  return (
    <>
      <TrayRenderer />
      <View
        accessible={false}
        style={[styles.screen, isTabBarShown && styles.aboveTabBar]}
        {...(activeTabTray && inaccessible())}
      >
        <Component />
      </View>
      <TabBar screenName={screenName} />
    </>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, aboveTabBar: { paddingBottom: footerHeight } });
