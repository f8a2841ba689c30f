import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScreenStackItem } from 'react-native-screens';
import { useSwipeBack } from './useSwipeBack';

type Screens = { Below: { note: string } | undefined; Top: undefined };

// The phone's own stack, since the hook depends on how it reports a swipe.
const Stack = createNativeStackNavigator<Screens>();
const Below = () => null;
function Top({ leave }: { leave?: () => void }) {
  useSwipeBack(leave);
  return null;
}

function open({ isHandled = true } = {}) {
  const navigation = createNavigationContainerRef<Screens>();
  const leave = () => navigation.dispatch(StackActions.popTo('Below', { note: 'handed over' }));
  render(
    <NavigationContainer ref={navigation} initialState={{ routes: [{ name: 'Below' }, { name: 'Top' }] }}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Below" component={Below} />
        <Stack.Screen name="Top">{() => <Top leave={isHandled ? leave : undefined} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const openRoutes = () => navigation.getRootState()?.routes.map(({ name, params }) => [name, params]);
  return { navigation, openRoutes };
}

function swipe() {
  for (const top of screen.UNSAFE_getAllByType(ScreenStackItem).slice(-1))
    fireEvent(top, 'dismissed', { nativeEvent: { dismissCount: 1 } });
}

test('a swipe leaves through the handler', () => {
  const { openRoutes } = open();
  swipe();
  expect(openRoutes()).toEqual([['Below', { note: 'handed over' }]]);
});

test("the browser's back button leaves through the handler", () => {
  const { navigation, openRoutes } = open();
  act(() => navigation.goBack());
  expect(openRoutes()).toEqual([['Below', { note: 'handed over' }]]);
});

test('without a handler, a swipe only closes the screen', () => {
  const { openRoutes } = open({ isHandled: false });
  swipe();
  expect(openRoutes()).toEqual([['Below', undefined]]);
});

test("the app's own pop is not taken for a swipe", () => {
  const { navigation, openRoutes } = open();
  act(() => navigation.dispatch(StackActions.pop()));
  expect(openRoutes()).toEqual([['Below', undefined]]);
});
