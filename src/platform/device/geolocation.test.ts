/*
 * Checks when the location calls may bring up Android's settings dialog: `offerServices` does so
 * only while the services are off, and the position calls forbid it. With expo-location mocked, a
 * dialog is a call to `enableNetworkProviderAsync`.
 */
import { geolocation } from './geolocation';

const mockNative = {
  Accuracy: { High: 4 },
  hasServicesEnabledAsync: jest.fn(),
  enableNetworkProviderAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(async () => null),
  getCurrentPositionAsync: jest.fn(async () => 'here'),
  watchPositionAsync: jest.fn(async () => ({ remove() {} })),
};
jest.mock('expo-location', () => mockNative);

/**
 * `offerServices` turns an error with this code into false; it throws any other error on.
 */
const refusal = Object.assign(new Error('No'), { code: 'ERR_LOCATION_SETTINGS_UNSATISFIED' });

it.each([
  [true, undefined, 0, true],
  [false, undefined, 1, true],
  [false, refusal, 1, false],
])('with the services on: %s, and the answer %s, shows %d dialogs', async (isOn, answer, dialogs, result) => {
  mockNative.hasServicesEnabledAsync.mockResolvedValue(isOn);
  mockNative.enableNetworkProviderAsync.mockReset();
  if (answer) mockNative.enableNetworkProviderAsync.mockRejectedValue(answer);
  expect(await geolocation.offerServices()).toBe(result);
  expect(mockNative.enableNetworkProviderAsync).toHaveBeenCalledTimes(dialogs);
});

it('looks for the position without a dialog', async () => {
  // The mock knows no last position, so this goes on to a fresh request, which beats the 1000 ms
  // limit.
  expect(await geolocation.getCurrentPosition({ maximumAge: 0, timeout: 1000 })).toBe('here');
  geolocation.watchPosition(() => {})();
  // `watchPosition` returns before it has loaded the library, so give its promises time to make
  // the call.
  await new Promise(setImmediate);
  const quietly = expect.objectContaining({ mayShowUserSettingsDialog: false });
  expect(mockNative.getCurrentPositionAsync.mock.calls).toEqual([[quietly]]);
  expect(mockNative.watchPositionAsync.mock.calls).toEqual([[quietly, expect.any(Function)]]);
});
