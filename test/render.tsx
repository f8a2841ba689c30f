import { NavigationContainer } from '@react-navigation/native';
import { render as renderAlone } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, left: 0, right: 0, bottom: 34 },
};

/** Draws an element as the app does: inside its providers, on a phone's screen. */
export const render = (element: ReactElement) =>
  renderAlone(element, {
    wrapper: ({ children }) => (
      <SafeAreaProvider initialMetrics={phone}>
        <NavigationContainer>{children}</NavigationContainer>
      </SafeAreaProvider>
    ),
  });
