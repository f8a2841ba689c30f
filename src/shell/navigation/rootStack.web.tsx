import { type ParamListBase, useIsFocused } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ReactNode, useEffect, useRef, useState } from 'react';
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
 * second tap of a hasty user is meant for the screen before. Then it takes the focus.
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

  const screen = useRef<HTMLElement>(null);
  const lastFocused = useRef<HTMLElement>(null);
  useEffect(() => {
    if (isInUse && screen.current) moveFocusInto(screen.current, lastFocused.current);
  }, [isInUse]);
  return (
    <main
      ref={screen}
      inert={!isInUse}
      tabIndex={-1}
      onFocus={({ target }) => {
        // React passes on the events of the screen's modals, too.
        if (screen.current?.contains(target)) lastFocused.current = target;
      }}
      style={screenStyle}
    >
      {children}
    </main>
  );
}

const screenStyle = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
  outline: 'none',
} as const;

/** Screen readers and the Tab key go on where they left the screen, or start at its top. */
function moveFocusInto(screen: HTMLElement, lastFocused: HTMLElement | null) {
  if (screen.contains(document.activeElement) || document.querySelector('[aria-modal="true"]')) return;
  // A text field would bring the keyboard back.
  if (!lastFocused?.matches('input, textarea')) lastFocused?.focus({ preventScroll: true });
  if (!screen.contains(document.activeElement)) screen.focus({ preventScroll: true });
}
