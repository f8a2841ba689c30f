import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { returnToOpenScreen } from './returnToOpenScreen';
import { useAcceptsTaps } from './useAcceptsTaps';

export const createRootStack = <Routes extends ParamListBase>() => createNativeStackNavigator<Routes>();

export const rootStackProps = {
  UNSTABLE_router: returnToOpenScreen,
  screenOptions: { headerShown: false, animation: 'fade', orientation: 'portrait' },
  screenLayout: ({ children }: { children: ReactNode }) => <Screen>{children}</Screen>,
} as const;

/** Swallows the taps that a screen doesn't accept. Its modals have windows of their own and are not affected. */
function Screen({ children }: { children: ReactNode }) {
  const [acceptsTaps] = useAcceptsTaps();
  return (
    <View
      // Otherwise the view would be flattened away when it opens to taps, and re-parenting takes a field's focus.
      collapsable={false}
      // Not "none": on iOS that disables the view, and no field inside it could take the focus.
      pointerEvents={acceptsTaps ? 'auto' : 'box-only'}
      style={styles.screen}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
