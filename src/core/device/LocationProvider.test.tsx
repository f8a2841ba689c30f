import { act, renderHook } from '@testing-library/react-native';
import { geolocation, type Position } from '@/platform/device/geolocation';
import { type PermissionStatus, permissions } from '@/platform/device/permissions';
import { showAlert } from '@/platform/system/alert';
import { LocationProvider } from './LocationProvider';
import { useLocation } from './useLocation';

jest.mock('@/platform/system/alert', () => ({ showAlert: jest.fn() }));
jest.mock('@/platform/device/phone', () => ({ phoneOS: 'ios' }));
jest.mock('@/platform/device/permissions', () => ({ permissions: { check: jest.fn(), request: jest.fn() } }));

const stop = jest.fn();
let move: (position: Position) => void;

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(geolocation, 'areServicesOn').mockResolvedValue(true);
  jest.spyOn(geolocation, 'watchPosition').mockImplementation((onMove) => {
    move = onMove;
    return stop;
  });
});

async function renderProvider(status: PermissionStatus) {
  jest.mocked(permissions.check).mockResolvedValue(status);
  jest.mocked(permissions.request).mockImplementation(() => permissions.check('LOCATION_WHEN_IN_USE'));
  const rendered = renderHook(() => useLocation(), { wrapper: LocationProvider });
  await act(async () => {});
  return rendered;
}

it('tracks the user while they permit it', async () => {
  const { result, unmount } = await renderProvider('granted');
  expect(result.current).toMatchObject({ permissionStatus: 'granted', enabled: true });
  const location = { coords: { latitude: 38.5, longitude: -77.25, accuracy: 5 }, timestamp: 1 };
  act(() => move(location));
  expect(result.current).toMatchObject({ location, locationString: '38.5,-77.25' });
  unmount();
  expect(stop).toHaveBeenCalledTimes(1);
});

it('asks on demand, however short ago it was refused, and then follows', async () => {
  const { result } = await renderProvider('denied');
  expect(result.current.enabled).toBe(false);
  for (const _ of [1, 2]) {
    await act(async () => expect(await result.current.askForLocation({})).toBe(false));
  }
  expect(permissions.request).toHaveBeenCalledTimes(2);
  jest.mocked(permissions.check).mockResolvedValue('granted');
  await act(async () => expect(await result.current.askForLocation({})).toBe(true));
  expect(result.current.enabled).toBe(true);
});

it('says what is missing when the system no longer prompts', async () => {
  const { result } = await renderProvider('blocked');
  await act(async () => expect(await result.current.askForLocation({})).toBe(false));
  expect(permissions.request).not.toHaveBeenCalled();
  expect(jest.mocked(showAlert).mock.calls).toEqual([
    [
      'Location Permission Restricted',
      'You need to enable location services on your device in order to use your current location as a search.',
    ],
  ]);
});

it('says so on Android only if no prompt has shown either', async () => {
  jest.replaceProperty(jest.requireMock('@/platform/device/phone'), 'phoneOS', 'android');
  const { result } = await renderProvider('blocked');
  const ask = () => act(async () => expect(await result.current.askForLocation({})).toBe(false));
  jest.mocked(permissions.request).mockResolvedValueOnce('denied');
  await ask();
  expect(showAlert).not.toHaveBeenCalled();
  await ask();
  expect(showAlert).toHaveBeenCalledTimes(1);
});
