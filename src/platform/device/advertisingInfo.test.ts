/*
 * Checks how often the advertising id is read: at each call on iOS, but on Android only once until
 * the app's state changes.
 */
import { AppState } from 'react-native';
import { readAdvertisingInfo } from './advertisingInfo';

/**
 * The mock reads this through a getter, so each case can switch the OS after the modules have
 * loaded.
 */
const phone = { phoneOS: 'ios' };
jest.mock('./phone', () => ({
  get phoneOS() {
    return phone.phoneOS;
  },
}));
const mockNative = {
  getAdvertisingId: jest.fn((): string | null => 'ad-1'),
  getTrackingPermissionsAsync: async () => ({ granted: true }),
};
jest.mock('expo-tracking-transparency', () => mockNative);

it.each([
  ['ios', 3],
  ['android', 1],
])('asks %s %d times for the id, and again after the user has left the app', async (phoneOS, count) => {
  phone.phoneOS = phoneOS;
  mockNative.getAdvertisingId.mockClear();
  const listen = jest.spyOn(AppState, 'addEventListener');
  for (const _ of [1, 2, 3]) {
    expect(await readAdvertisingInfo()).toEqual({ id: 'ad-1', isTrackingLimited: false });
  }
  expect(mockNative.getAdvertisingId).toHaveBeenCalledTimes(count);

  // On Android this listener drops the kept id, so the next call reads again and gets the null. On
  // iOS `readAdvertisingInfo` adds no listener and reads each time anyway.
  for (const [, listener] of listen.mock.calls) listener('background');
  mockNative.getAdvertisingId.mockReturnValueOnce(null);
  expect((await readAdvertisingInfo()).id).toBeNull();
});
