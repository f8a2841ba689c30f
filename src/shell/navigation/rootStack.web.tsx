import { type ParamListBase, useIsFocused } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ReactNode, useEffect, useRef } from 'react';
import { appRouter } from './appRouter';

// The phone's own stack has neither animation nor transition events in a browser.
export const createRootStack = <Routes extends ParamListBase>() => createStackNavigator<Routes>();

export const rootStackProps = {
  UNSTABLE_router: appRouter,
  // Otherwise lists in a covered screen would lose their scroll position.
  detachInactiveScreens: false,
  // Without flex, lists do not scroll.
  screenOptions: { headerShown: false, cardStyle: { flex: 1 }, animation: 'fade' },
  screenLayout: ({ children }: { children: ReactNode }) => <Screen>{children}</Screen>,
} as const;

/** Takes the focus when it comes to the front, and blocks taps and the Tab key while it is covered. */
function Screen({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  const screen = useRef<HTMLElement>(null);
  const lastFocused = useRef<HTMLElement>(null);
  useEffect(() => {
    if (isFocused && screen.current) moveFocusInto(screen.current, lastFocused.current);
  }, [isFocused]);
  return (
    <main
      ref={screen}
      inert={!isFocused}
      tabIndex={-1}
      onFocus={({ target }) => {
        // React also bubbles events from the screen's modals.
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

/** Restores focus to where it was on this screen, or else moves it to the top. */
function moveFocusInto(screen: HTMLElement, lastFocused: HTMLElement | null) {
  if (screen.contains(document.activeElement) || document.querySelector('[aria-modal="true"]')) return;
  // A text field would bring the keyboard back.
  if (!lastFocused?.matches('input, textarea')) lastFocused?.focus({ preventScroll: true });
  if (!screen.contains(document.activeElement)) screen.focus({ preventScroll: true });
}
