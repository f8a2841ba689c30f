import { type ParamListBase, useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { appRouter } from './appRouter';

export const createRootStack = <Routes extends ParamListBase>() => createNativeStackNavigator<Routes>();

export const rootStackProps = {
  UNSTABLE_router: appRouter,
  screenOptions: {
    headerShown: false,
    animation: 'fade',
    orientation: 'portrait',
    // Since iOS 26, a swipe back can by default begin anywhere. Dragging the store map or a video's progress could close
    // the screen.
    fullScreenGestureEnabled: false,
  },
  screenLayout: ({ children }: { children: ReactNode }) => <Screen>{children}</Screen>,
} as const;

/** Takes taps only while it is in front. Its modals have windows of their own and are not affected. */
function Screen({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  return (
    <View
      // Otherwise the view would be flattened away when it opens to taps, and re-parenting takes a field's focus.
      collapsable={false}
      // Not "none": on iOS that disables the view, and no field inside it could take the focus.
      pointerEvents={isFocused ? 'auto' : 'box-only'}
      style={styles.screen}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
