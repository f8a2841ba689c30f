import { expectLogged, loggedMessages } from '@test/log';
import { geolocation } from '@/platform/device/geolocation';
import { permissions } from '@/platform/device/permissions';
import { LocationService } from './LocationService';

jest.mock('@/platform/device/permissions', () => ({ permissions: { check: jest.fn(), request: jest.fn() } }));
jest.mock('@/platform/device/phone', () => ({ phoneOS: 'ios' }));

const position = (latitude: number) => ({ coords: { latitude, longitude: 0, accuracy: 1 }, timestamp: 0 });
const find = jest.spyOn(geolocation, 'getCurrentPosition');

let start = 0;

beforeEach(() => {
  // Advance far enough that nothing is cached from the previous test.
  start += 60_000;
  jest.useFakeTimers({ now: start });
  jest.mocked(permissions.check).mockResolvedValue('granted');
  jest.spyOn(geolocation, 'areServicesOn').mockResolvedValue(true);
  find.mockReset();
});

it('asks the phone once within two seconds', async () => {
  find.mockResolvedValueOnce(position(1)).mockResolvedValueOnce(position(2));
  expect(await LocationService.getCurrentLocation()).toEqual(position(1));
  jest.setSystemTime(Date.now() + 1500);
  expect(await LocationService.getCurrentLocation()).toEqual(position(1));
  jest.setSystemTime(Date.now() + 1000);
  expect(await LocationService.getCurrentLocation()).toEqual(position(2));
});

it('gives up after four seconds and tries again the next time', async () => {
  find.mockReturnValueOnce(new Promise(() => {})).mockResolvedValueOnce(position(3));
  const location = LocationService.getCurrentLocation();
  await jest.advanceTimersByTimeAsync(4000);
  expect(await location).toBeNull();
  expect(loggedMessages('warn')).toEqual(['Geolocation.getCurrentPosition timed out']);
  expect(await LocationService.getCurrentLocation()).toEqual(position(3));
});

it('returns nothing after a failure or without permission', async () => {
  const failure = new Error('No signal');
  find.mockRejectedValueOnce(failure);
  expect(await LocationService.getCurrentLocation()).toBeUndefined();
  expectLogged('error', 'Geolocation.getCurrentPosition error', { error: failure });
  jest.mocked(permissions.check).mockResolvedValue('blocked');
  expect(await LocationService.getCurrentLocation()).toBeUndefined();
  expect(find).toHaveBeenCalledTimes(1);
});

it.each([
  ['ios', 0, true],
  ['android', 1, false],
])('asks on %s for what is missing', async (phoneOS, offers, isEnabled) => {
  Object.assign(jest.requireMock('@/platform/device/phone'), { phoneOS });
  const offer = jest.spyOn(geolocation, 'offerServices').mockResolvedValue(false);
  offer.mockClear();
  const events: boolean[] = [];
  const stop = LocationService.events.addListener('location-enabled-change', (value) => events.push(value));
  const callback = jest.fn();
  expect(await LocationService.askToEnableLocation({ callback })).toEqual({
    isEnabled,
    permissionStatus: 'granted',
  });
  expect(offer).toHaveBeenCalledTimes(offers);
  expect(callback).toHaveBeenCalledTimes(1);
  expect(events).toEqual([true]);
  stop();
});
