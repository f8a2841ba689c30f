/*
 * Checks the options that `pickMedia` hands to the picker, since they decide whether a photo keeps
 * its place: only a photo on iOS is to be compressed. The picker is mocked as cancelled, because
 * only its arguments matter.
 */
import { launchImageLibraryAsync } from 'expo-image-picker';
import * as phone from './phone';
import { pickMedia } from './pickMedia';

jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: jest.fn(),
  UIImagePickerPreferredAssetRepresentationMode: { Compatible: 'compatible' },
}));
jest.mock('./phone', () => ({ __esModule: true, phoneOS: 'ios' }));

test.each([
  ['ios', 'photo', true],
  ['ios', 'video', false],
  ['android', 'photo', false],
] as const)('on %s a %s is compressed, which drops its place: %s', async (phoneOS, kind, isCompressed) => {
  // `pickMedia` looks up `phoneOS` on the mocked module at each call, so changing the property is
  // enough.
  Object.assign(phone, { phoneOS });
  const launch = jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: true, assets: null });
  await pickMedia(kind);
  // A missing quality counts as 1, so options without compression give [false, undefined].
  const { quality = 1, preferredAssetRepresentationMode: format } = launch.mock.lastCall?.[0] ?? {};
  expect([quality < 1, format]).toEqual([isCompressed, isCompressed ? 'compatible' : undefined]);
});
