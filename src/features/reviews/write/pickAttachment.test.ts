import { ToastService } from '@/core/toasts/ToastService';
import { readFileSize } from '@/platform/device/mediaFiles';
import { type PermissionStatus, permissions } from '@/platform/device/permissions';
import * as phone from '@/platform/device/phone';
import { pickMedia } from '@/platform/device/pickMedia';
import { showAlert } from '@/platform/system/alert';
import { pickAttachment } from './pickAttachment';

jest.mock('@/platform/device/mediaFiles');
jest.mock('@/platform/device/pickMedia');
jest.mock('@/platform/system/alert');
jest.mock('@/platform/device/phone', () => ({ __esModule: true, phoneOS: 'ios', androidLevel: Number.NaN }));

const toast = jest.spyOn(ToastService, 'showInformativeToast');

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(pickMedia).mockResolvedValue(undefined);
  toast.mockImplementation();
  Object.assign(phone, { phoneOS: 'ios', androidLevel: Number.NaN });
});

test.each([
  ['Image', 'a.heic', 104_857_599, 'photo/heic', undefined],
  ['Image', 'a.jpg', 104_857_600, undefined, 'Selected file is too large. Max file size: 100MB'],
  ['NativeVideo', 'a.b.MOV', 1, 'video/MOV', undefined],
  ['NativeVideo', 'a.m4v', 1, undefined, 'Unsupported video format'],
] as const)('picking the %s %s of %s bytes', async (mediaType, name, size, type, message) => {
  // Android copies every video to a file that ends in "mp4".
  const picked = { uri: 'file:///cache/1.mp4', name };
  jest.mocked(pickMedia).mockResolvedValue(picked);
  jest.mocked(readFileSize).mockResolvedValue(size);
  expect(await pickAttachment(mediaType)).toEqual(type && { ...picked, type });
  expect(toast.mock.calls).toEqual(message ? [[message]] : []);
});

test.each<[PermissionStatus, PermissionStatus, string | undefined, string | undefined]>([
  ['denied', 'granted', undefined, undefined],
  ['denied', 'denied', 'Files and Media permissions restricted', undefined],
  ['blocked', 'blocked', undefined, 'Files and Media Permission Restricted'],
])('before Android 13 with the permission %s, then %s', async (status, answer, message, alert) => {
  Object.assign(phone, { phoneOS: 'android', androidLevel: 32 });
  jest.spyOn(permissions, 'check').mockResolvedValue(status);
  jest.spyOn(permissions, 'request').mockResolvedValue(answer);
  await pickAttachment('Image');
  expect(pickMedia).toHaveBeenCalledTimes(answer === 'granted' ? 1 : 0);
  expect(toast.mock.calls[0]?.[0]).toBe(message);
  expect(jest.mocked(showAlert).mock.calls[0]?.[0]).toBe(alert);
});

test('from Android 13 on, asks for nothing', async () => {
  Object.assign(phone, { phoneOS: 'android', androidLevel: 33 });
  const request = jest.spyOn(permissions, 'request');
  await pickAttachment('Image');
  expect(pickMedia).toHaveBeenCalledTimes(1);
  expect(request).not.toHaveBeenCalled();
});
