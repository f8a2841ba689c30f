import { type ParamListBase, useIsFocused } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ReactNode, useEffect, useState } from 'react';
import { returnToOpenScreen } from './returnToOpenScreen';

// The phone's own stack has neither animation nor transition events in a browser.
export const createRootStack = <Routes extends ParamListBase>() => createStackNavigator<Routes>();

export const rootStackProps = {
  UNSTABLE_router: returnToOpenScreen,
  // Lists in a covered screen would lose their place otherwise.
  detachInactiveScreens: false,
  // Without flex, lists do not scroll.
  screenOptions: { headerShown: false, cardStyle: { flex: 1 }, animation: 'fade' },
  screenLayout: ({ children }: { children: ReactNode }) => <Screen>{children}</Screen>,
} as const;

/**
 * Takes neither taps nor the Tab key while another screen covers it, and not at once when it comes to the front: the
 * second tap of a hasty user is meant for the screen before.
 */
function Screen({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  const [isInUse, setIsInUse] = useState(false);
  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setTimeout(setIsInUse, 200, true);
    return () => {
      clearTimeout(timer);
      setIsInUse(false);
    };
  }, [isFocused]);
  return (
    <div inert={!isInUse} style={{ display: 'contents' }}>
      {children}
    </div>
  );
}
