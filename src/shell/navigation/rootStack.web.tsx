import { type ParamListBase, useNavigation } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationProp } from '@react-navigation/stack';
import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { returnToOpenScreen } from './returnToOpenScreen';
import { useAcceptsTaps } from './useAcceptsTaps';

// The phone's own stack has neither animation nor transition events in a browser.
export const createRootStack = <Routes extends ParamListBase>() => createStackNavigator<Routes>();

export const rootStackProps = {
  UNSTABLE_router: returnToOpenScreen,
  // Otherwise lists in a covered screen would lose their scroll position.
  detachInactiveScreens: false,
  // Without flex, lists do not scroll.
  screenOptions: { headerShown: false, cardStyle: { flex: 1 }, animation: 'fade' },
  screenLayout: ({ children }: { children: ReactNode }) => <Screen>{children}</Screen>,
} as const;

/** Blocks the Tab key along with taps, and takes the focus once it accepts them. */
function Screen({ children }: { children: ReactNode }) {
  const [isInUse, startUse] = useAcceptsTaps();

  const screen = useRef<HTMLElement>(null);
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  // Fields ask for the focus when the transition ends. On a busy machine that is before the timer's render, and an
  // inert screen would refuse it. A layout effect, so that this listener runs before theirs.
  useLayoutEffect(
    () =>
      navigation.addListener('transitionEnd', ({ data }) => {
        if (data.closing || !navigation.isFocused()) return;
        screen.current?.removeAttribute('inert');
        startUse();
      }),
    [navigation, startUse],
  );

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
