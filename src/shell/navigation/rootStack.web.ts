import type { ParamListBase } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { returnToOpenScreen } from './returnToOpenScreen';

// The phone's own stack has neither animation nor transition events in a browser.
export const createRootStack = <Routes extends ParamListBase>() => createStackNavigator<Routes>();

export const rootStackProps = {
  UNSTABLE_router: returnToOpenScreen,
  // Lists in a covered screen would lose their place otherwise.
  detachInactiveScreens: false,
  // Without flex, lists do not scroll.
  screenOptions: { headerShown: false, cardStyle: { flex: 1 }, animation: 'fade' },
} as const;
