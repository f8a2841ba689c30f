import { type PermissionStatus, permissions } from '@/platform/device/permissions';
import { plainStorage } from '@/platform/storage/plainStorage';
import { type PermissionRationale, PermissionService, type RationaleRequest } from './PermissionService';

jest.mock('@/platform/device/permissions', () => ({ permissions: { check: jest.fn(), request: jest.fn() } }));
jest.mock('@/platform/device/phone', () => ({}));

const check = jest.mocked(permissions.check);
const prompt = jest.mocked(permissions.request);
const phones = {
  ios: { phoneOS: 'ios', androidLevel: Number.NaN },
  android12: { phoneOS: 'android', androidLevel: 32 },
  android13: { phoneOS: 'android', androidLevel: 33 },
};
const use = (name: keyof typeof phones) =>
  Object.assign(jest.requireMock('@/platform/device/phone'), phones[name]);

const rationale = { description: { title: 'Need to find a Store?' } } as PermissionRationale;
const onChange = jest.fn();

beforeEach(async () => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: new Date('2026-05-01T12:00:00Z') });
  PermissionService.releaseResources();
  PermissionService.events.addListener('permission-change', onChange);
  await plainStorage.removeItem('LastPermissionRequestTimestamp-location');
  use('ios');
  check.mockResolvedValue('denied');
  prompt.mockResolvedValue('granted');
});

it('asks once in 24 hours unless forced', async () => {
  expect(await PermissionService.request('location')).toBe('granted');
  expect(prompt.mock.calls).toEqual([['LOCATION_WHEN_IN_USE']]);
  jest.setSystemTime(new Date('2026-05-02T11:59:59Z'));
  expect(await PermissionService.request('location')).toBe('denied');
  expect(prompt).toHaveBeenCalledTimes(1);
  jest.setSystemTime(new Date('2026-05-02T12:00:00Z'));
  expect(await PermissionService.request('location')).toBe('granted');
  expect(await PermissionService.request('location', { forceAskForPermission: true })).toBe('granted');
  expect(prompt).toHaveBeenCalledTimes(3);
});

it('asks again after the clock of the phone was set back', async () => {
  await PermissionService.request('location');
  jest.setSystemTime(new Date('2026-04-01T12:00:00Z'));
  expect(await PermissionService.request('location')).toBe('granted');
});

it('asks although the time of the last prompt cannot be read', async () => {
  await plainStorage.setItem('LastPermissionRequestTimestamp-location', '"2026-05-01T11:00:00.000Z"');
  expect(await PermissionService.request('location')).toBe('granted');
});

it.each<PermissionStatus>(['granted', 'blocked', 'limited', 'unavailable'])(
  'asks nothing when the status is %s',
  async (status) => {
    check.mockResolvedValue(status);
    expect(await PermissionService.request('location', { forceAskForPermission: true, rationale })).toBe(
      status,
    );
    expect(prompt).not.toHaveBeenCalled();
    expect(onChange.mock.calls).toEqual([['location', status]]);
  },
);

it('lets Android decide whether it still prompts, but only when the user wants something', async () => {
  use('android13');
  check.mockResolvedValue('blocked');
  expect(await PermissionService.request('camera')).toBe('blocked');
  expect(prompt).not.toHaveBeenCalled();
  expect(await PermissionService.request('camera', { forceAskForPermission: true })).toBe('granted');
});

it('takes that prompt for the one of the day, too', async () => {
  use('android13');
  check.mockResolvedValueOnce('blocked');
  prompt.mockResolvedValueOnce('denied');
  await PermissionService.request('location', { forceAskForPermission: true });
  expect(await PermissionService.request('location')).toBe('denied');
  expect(prompt).toHaveBeenCalledTimes(1);
});

it.each([
  [false, 'permission-rationale-requested'],
  [true, 'local-permission-rationale-requested'],
] as const)('explains first, on the own screen: %s', async (useLocalRationale, event) => {
  const answers = [true, false];
  PermissionService.events.addListener(event, ({ permission, resolve, ...request }: RationaleRequest) => {
    expect([permission, request.rationale]).toEqual(['location', rationale]);
    resolve(answers.shift() ?? true);
  });
  const request = (forceAskForPermission: boolean) =>
    PermissionService.request('location', { forceAskForPermission, rationale, useLocalRationale });
  expect(await request(true)).toBe('granted');
  expect(await request(true)).toBe('denied');
  // The declined rationale counts as the day's prompt.
  expect(await request(false)).toBe('denied');
  expect(prompt).toHaveBeenCalledTimes(1);
  expect(answers).toEqual([]);
});

it.each([
  ['ios', 'tracking', 'APP_TRACKING_TRANSPARENCY'],
  ['android12', 'location', 'ACCESS_FINE_LOCATION'],
  ['android13', 'camera', 'CAMERA'],
  ['android12', 'storage', 'WRITE_EXTERNAL_STORAGE'],
] as const)('asks %s for %s as %s', async (phone, kind, permission) => {
  use(phone);
  expect(await PermissionService.requestPermission(kind)).toBe('granted');
  expect(prompt.mock.calls).toEqual([[permission]]);
});

it('does not ask a phone for what it does not know', async () => {
  use('android13');
  expect([await PermissionService.check('tracking'), await PermissionService.request('storage')]).toEqual([
    'unavailable',
    'unavailable',
  ]);
  expect(check).not.toHaveBeenCalled();
  expect(onChange).not.toHaveBeenCalled();
  await expect(PermissionService.check('contacts' as 'camera')).rejects.toThrow(
    'Unsupported permission contacts',
  );
});

it.each([
  ['ios', [], 'unavailable'],
  ['android12', ['WRITE_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'], 'denied'],
  ['android13', [], 'unavailable'],
] as const)('checks photos and videos on %s', async (phone, asked, status) => {
  use(phone);
  expect(await PermissionService.checkStorageAccess()).toEqual({ videos: status, images: status });
  expect(check.mock.calls.flat()).toEqual(asked);
});
