import { fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { BackHandler, DeviceEventEmitter, Dimensions } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { RouteName } from '@/core/navigation/Routes';
import { isStrayTap } from '@/core/navigation/strayTaps';
import { actions as cart } from '@/core/store/cart';
import { actions as garage } from '@/core/store/garage';
import { actions as savedForLater } from '@/core/store/savedForLater';
import { actions as stores } from '@/core/store/stores';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { ScaledText } from '@/ui/base/ScaledText';
import { BackButton } from '@/ui/screen/BackButton';
import { ScreenComponentWithTabBar } from './ScreenComponentWithTabBar';
import { TabTray, TabTraysContext, TabTraysProvider } from './TabTraysProvider';

const onRender = jest.fn();
const Screen = () => {
  onRender();
  return <ScaledText>The screen</ScaledText>;
};
const trackGAEvent = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
beforeEach(() => jest.clearAllMocks());

const open = (screenName: RouteName, Component: ComponentType = Screen) =>
  render(
    <TabTraysProvider>
      <ScreenComponentWithTabBar Component={Component} screenName={screenName} />
    </TabTraysProvider>,
    { route: screenName as 'Home', openedFrom: screenName === 'Home' ? [] : ['Home'] },
  );

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const getTray = (name: string) => screen.queryByLabelText(new RegExp(`^${name} Tray - `));
const events = () => trackGAEvent.mock.calls.map(([event]) => Object.values(event).join(' / '));

it('opens one tray at a time over the screen', () => {
  open('Home');
  press(/Hi, Guest/);
  expect(getTray('Profile')).toBeVisible();
  expect(screen.queryByText('The screen')).toBeNull();

  press('Contact');
  expect(getTray('Contact Us')).toBeVisible();
  expect(getTray('Profile')).toBeNull();

  press('Contact');
  expect(getTray('Contact Us')).toBeNull();
  expect(screen.getByText('The screen')).toBeVisible();

  press('Contact');
  fireEvent(screen.getByTestId('tray-backdrop'), 'responderRelease');
  expect(getTray('Contact Us')).toBeNull();
  expect(onRender).toHaveBeenCalledTimes(1);
  expect(events()).toEqual([
    'home screen / footer banner / guest sub-menu',
    'home screen / footer banner / contact sub-menu',
    'home screen / footer banner / contact sub-menu',
    'home screen / footer banner / contact sub-menu',
  ]);
});

it("closes a tray by VoiceOver's gesture for going back", () => {
  open('Home');
  press('Contact');
  fireEvent(screen.getByRole('button', { name: 'Close Tray' }), 'accessibilityEscape');
  expect(getTray('Contact Us')).toBeNull();
});

it('guards what a closing tray uncovers against the second tap of a double tap, but not the tabs', () => {
  open('Home');
  const isStray = (timestamp: number) => isStrayTap({ pageX: 0, pageY: 0, timestamp });
  for (const time of [1000, 1100, 1200]) {
    expect(isStray(time)).toBe(false);
    press('Contact');
  }
  expect(isStray(2000)).toBe(false);
  press('Close Tray');
  expect(isStray(2100)).toBe(true);
});

it("takes an iPhone's screen reader to the tray that has opened", () => {
  jest.useFakeTimers();
  const focus = jest.spyOn(AccessibilityService, 'focusScreenReader').mockReturnValue();
  open('Home');
  press('Contact');
  act(() => jest.advanceTimersByTime(1000));
  const [title] = focus.mock.lastCall ?? [];
  expect(title?.current).toHaveProperty('props.children', 'Contact Us');
});

it('leaves the screen reader alone where another screen covers the tray', () => {
  jest.useFakeTimers();
  const focus = jest.spyOn(AccessibilityService, 'focusScreenReader').mockReturnValue();
  const trays = { activeTabTray: TabTray.Contact, setActiveTabTray() {}, hideTabTray() {} };
  render(
    <TabTraysContext value={trays}>
      <ScreenComponentWithTabBar Component={Screen} screenName="Home" />
    </TabTraysContext>,
    { openedFrom: ['Home'] },
  );
  act(() => jest.advanceTimersByTime(1000));
  expect(focus).toHaveBeenCalledTimes(1);
});

it.each([
  ['Home', 'Home', ['home screen / footer banner / logo nav to home page']],
  [
    'Search',
    'Home',
    ['search screen / footer banner / logo nav to home page', 'search screen / global navigation / home'],
  ],
  ['SavedForLater', 'Home', []],
] as const)('closes the tray and leads home from %s', (screenName, expected, expectedEvents) => {
  const { navigation } = open(screenName);
  press('Contact');
  trackGAEvent.mockClear();
  press('Orvane');
  expect(navigation.getCurrentRoute()?.name).toBe(expected);
  expect(screen.queryByLabelText(/ Tray - /)).toBeNull();
  expect(events()).toEqual(expectedEvents);
});

it('closes the tray by the back key before it leaves the screen', () => {
  const listeners: (() => boolean | null | undefined)[] = [];
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener as () => boolean);
    return { remove: () => listeners.splice(listeners.indexOf(listener as () => boolean), 1) };
  });
  const pressBackKey = () => act(() => void listeners.toReversed().some((listener) => listener()));
  const { navigation } = open('Search', BackButton);
  press('Contact');
  // Other screens come and go over it, from the link of a notification for example.
  act(() => navigation.navigate('Info'));
  act(() => navigation.goBack());
  pressBackKey();
  expect(getTray('Contact Us')).toBeNull();
  expect(navigation.getCurrentRoute()?.name).toBe('Search');
  pressBackKey();
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
});

it('counts what is in the cart, once it is known', () => {
  const { store, navigation } = open('Products');
  const load = (...quantities: number[]) =>
    act(() => {
      store.dispatch(
        cart.getPartialOrderItems.success({
          partialOrderItems: quantities.map((quantity) => ({ quantity })),
        } as never),
      );
    });
  expect(screen.queryByLabelText(/in cart/)).toBeNull();
  load(1, 2);
  expect(screen.getByLabelText('3 items in cart')).toHaveTextContent('3');
  load(1);
  expect(screen.getByLabelText('1 item in cart')).toBeVisible();
  act(() => void store.dispatch(cart.getPartialOrderItems.request()));
  expect(screen.queryByLabelText(/in cart/)).toBeNull();

  press('Cart');
  expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout');
  expect(events()).toEqual(['product list screen / footer banner / nav to cart']);
});

it('counts what a user has saved who has a vehicle and a store', async () => {
  serveApi({ 'GET /stores/8968': { data: { id: '8968' } } });
  await signIn({ firstName: 'Ann' });
  const { store } = open('Home');
  const items = [{ productId: '1', savedForLaterItemId: '1', itemLastUpdate: '' }];
  act(() => void store.dispatch(savedForLater.getSavedForLaterItems.success({ items })));
  expect(screen.queryByLabelText('1 item saved for later')).toBeNull();

  await act(async () => {
    const vehicle = fakeVehicle({ year: '2018', make: 'Toyota', model: 'Camry' });
    store.dispatch(garage.getGarage.success({ vehicles: [vehicle], defaultVehicleId: '1' }));
    store.dispatch(stores.getDefaultStoreId.success('8968'));
  });
  expect(screen.getByLabelText('1 item saved for later')).toBeVisible();
  press(/Hi, Ann/);
  expect(events()).toEqual(['home screen / footer banner / user sub-menu']);
});

const setWidth = (width: number) =>
  act(() => Dimensions.set({ window: { width, height: 900, scale: 1, fontScale: 1 } }));

it('makes room for the keyboard on a phone, but not on a tablet', () => {
  open('Search');
  setWidth(390);
  act(() => void DeviceEventEmitter.emit('keyboardDidShow', {}));
  expect(screen.queryByText('Cart')).toBeNull();
  setWidth(768);
  expect(screen.getByText('Cart')).toBeVisible();
  act(() => void DeviceEventEmitter.emit('keyboardDidHide'));
});
