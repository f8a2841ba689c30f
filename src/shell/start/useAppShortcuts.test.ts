import { loggedRecords } from '@test/log';
import { act, renderHook } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { TrackingModule } from '@/platform/device/TrackingModule';
import { quickActions } from '@/platform/system/quickActions';
import { defineShortcuts, useAppShortcuts } from './useAppShortcuts';

type Listener = Parameters<typeof quickActions.addListener>[0];

const dispatch = jest.fn();
const openedScreens = () => dispatch.mock.calls.map(([action]) => action.payload.name);

function start(launchedBy?: string) {
  let tap: Listener = () => {};
  const stop = jest.fn();
  jest
    .spyOn(quickActions, 'popInitialAction')
    .mockResolvedValue(launchedBy ? { type: launchedBy, title: launchedBy } : undefined);
  jest.spyOn(quickActions, 'addListener').mockImplementation((listener) => {
    tap = listener;
    return stop;
  });
  const { unmount } = renderHook(useAppShortcuts);
  return { tap: (type: string) => tap({ type, title: `${type}!` }), stop, unmount };
}

beforeEach(() => {
  dispatch.mockClear();
});
afterEach(() => NavigationService.destroy());

it('offers three shortcuts, without what is only ours', () => {
  const setItems = jest.spyOn(quickActions, 'setItems').mockResolvedValue();
  defineShortcuts();
  expect(setItems.mock.lastCall?.[0].map((item) => Object.values(item))).toEqual([
    ['Search', 'Search', 'search', { url: 'app://search' }],
    ['Velmora', 'Velmora', 'velmora', { url: 'app://velmora' }],
    ['StoreLocator', 'Find A Store', 'store', { url: 'app://storeLocator' }],
  ]);
});

it('opens the screen of the shortcut that launched the app, once there are screens', async () => {
  start('Search');
  await act(async () => {});
  expect(openedScreens()).toEqual([]);
  await act(async () => NavigationService.setDispatch(dispatch));
  expect(openedScreens()).toEqual(['Search']);
});

it('opens the screens of tapped shortcuts, and nothing for one it does not know', () => {
  const track = jest.spyOn(TrackingModule, 'trackAppShortcutEvent');
  NavigationService.setDispatch(dispatch);
  const { tap, stop, unmount } = start();
  for (const type of ['StoreLocator', 'Orders', 'Velmora']) tap(type);
  expect(openedScreens()).toEqual(['StoreLocator', 'Velmora']);
  expect(dispatch).toHaveBeenCalledWith(expect.objectContaining({ type: 'NAVIGATE' }));
  expect(track.mock.calls).toEqual([['StoreLocator!'], ['Velmora!']]);
  expect(loggedRecords()).toContainEqual(
    expect.objectContaining({
      message: 'Expected to find a shortcut of type ',
      info: { type: 'Orders' },
    }),
  );
  unmount();
  expect(stop).toHaveBeenCalled();
});
