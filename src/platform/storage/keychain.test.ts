import { platformWarnings } from '../runtime/platformWarnings';
import { keychain } from './keychain';

jest.mock('react-native-keychain');
const native = jest.requireMock<typeof import('react-native-keychain')>('react-native-keychain');

const failNextRead = (code: string, message: string) => {
  const failure = Object.assign(new Error(message), { code });
  jest.spyOn(native, 'getInternetCredentials').mockRejectedValueOnce(failure);
  return failure;
};
const badTag: [string, string] = [
  'E_INTERNAL_ERROR',
  'Decryption failed: Authentication tag verification failed. This…',
];

beforeEach(() => keychain.setItem('token', 'old'));
afterEach(() => jest.restoreAllMocks());

it.each([
  badTag,
  ['E_INTERNAL_ERROR', 'Could not decrypt data with alias: token, error: pad block corrupted'],
  ['E_AUTH_INVALIDATED', 'Key permanently invalidated'],
  ['E_STORAGE_ACCESS_ERROR', 'Unable to decode the provided data.'],
])('removes an entry that cannot be decrypted: %s %s', async (code, message) => {
  failNextRead(code, message);
  expect(await keychain.getItem('token')).toBeNull();
  expect(await native.getInternetCredentials('token')).toBe(false);
});

it.each([
  ['E_STORAGE_ACCESS_ERROR', 'User interaction is not allowed.'],
  ['E_INTERNAL_ERROR', 'Could not decrypt data with alias: token, error: Could not access Keystore'],
  ['E_INTERNAL_ERROR', 'Keystore operation failed'],
])('passes any other failure on and keeps the entry: %s %s', async (code, message) => {
  const failure = failNextRead(code, message);
  await expect(keychain.getItem('token')).rejects.toBe(failure);
  expect(await keychain.getItem('token')).toBe('old');
});

it('warns of an entry that cannot be removed, and still counts it as absent', async () => {
  const onWarning = jest.fn();
  platformWarnings.setHandler(onWarning);
  const busy = new Error('Busy');
  failNextRead(...badTag);
  jest.spyOn(native, 'resetInternetCredentials').mockRejectedValueOnce(busy);
  expect(await keychain.getItem('token')).toBeNull();
  expect(onWarning).toHaveBeenCalledWith('Could not remove the unreadable keychain entry token', busy);
});
