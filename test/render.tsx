import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act, configure, render as renderAlone } from '@testing-library/react-native';
import type { ReactElement, ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { type RouteName, Routes, type RouteTarget } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { toasts$ } from '@/core/toasts/Toast';
import { FontSizeProvider } from '@/ui/base/FontSizeProvider';
import { ActiveModalProvider } from '@/ui/modals/ActiveModalProvider';
import { ToastHost } from '@/ui/modals/ToastHost';
import { startStore } from './startStore';
import { TestStack } from './TestStack';

// On a busy machine, a module's first use takes longer than the default second.
configure({ asyncUtilTimeout: 8000 });

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, left: 0, right: 0, bottom: 34 },
};

const NoScreen = () => null;

/**
 * Renders an element as the app would: on a phone-sized screen, as the screen `route` on top of those in `openedFrom`,
 * with a fresh store unless one is passed. Other screens open but are empty; `navigation.getCurrentRoute()` names the
 * open one.
 */
export function render(
  element: ReactElement,
  {
    route = 'Home',
    openedFrom = [],
    store = startStore(),
  }: { route?: RouteTarget; openedFrom?: RouteTarget[]; store?: ReturnType<typeof startStore> } = {},
) {
  const navigation = createNavigationContainerRef<RouteParams>();
  const routes = [...openedFrom, route].map(NavigationService.toActionPayload);
  const tested = NavigationService.toActionPayload(route).name;

  const connect = () => {
    NavigationService.setDispatch(navigation.dispatch);
    const state = navigation.getRootState();
    if (state) NavigationInspectorService.setRootNavigationState(state);
  };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <FontSizeProvider>
        <SafeAreaProvider initialMetrics={phone}>
          <ActiveModalProvider>
            <NavigationContainer
              ref={navigation}
              initialState={{ routes }}
              onReady={connect}
              onStateChange={connect}
            >
              <TestStack.Navigator>
                {(Object.keys(Routes) as RouteName[]).map((name) =>
                  name === tested ? (
                    <TestStack.Screen key={name} name={name}>
                      {() => children}
                    </TestStack.Screen>
                  ) : (
                    <TestStack.Screen key={name} name={name} component={NoScreen} />
                  ),
                )}
              </TestStack.Navigator>
            </NavigationContainer>
          </ActiveModalProvider>
          <ToastHost />
        </SafeAreaProvider>
      </FontSizeProvider>
    </Provider>
  );
  return { ...renderAlone(element, { wrapper }), navigation, store };
}

// Both outlive the rendered tree, and would leak into the next test.
afterEach(() => {
  act(() => {
    NavigationService.destroy();
    for (const toast of toasts$.value.keys()) toast.hide();
    toasts$.next(new Map());
  });
});
