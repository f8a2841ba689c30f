import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { returnToOpenScreen } from './returnToOpenScreen';

export const createRootStack = <Routes extends ParamListBase>() => createNativeStackNavigator<Routes>();

export const rootStackProps = {
  UNSTABLE_router: returnToOpenScreen,
  screenOptions: { headerShown: false, animation: 'fade', orientation: 'portrait' },
} as const;
