import type { UserProfile } from '@client/contract/customer/user';
import { UserType } from '@client/contract/customer/userEnums';
import { loggedRecords } from '@test/log';
import { firstValueFrom } from 'rxjs';
import { keychain } from '@/platform/storage/keychain';
import { UserStateRepositoryImpl as repository } from './UserStateRepositoryImpl';

const items = new Map<string, string>();
const profile = { userId: '7', type: UserType.GUEST };
const published: (UserProfile | undefined)[] = [];
const subscription = repository.userProfile$.subscribe((value) => published.push(value));

beforeEach(async () => {
  jest.clearAllMocks();
  jest.spyOn(keychain, 'getItem').mockImplementation(async (key) => items.get(key) ?? null);
  jest.spyOn(keychain, 'setItem').mockImplementation(async (key, text) => void items.set(key, text));
  jest.spyOn(keychain, 'removeItem').mockImplementation(async (key) => void items.delete(key));
  await firstValueFrom(repository.clear());
  published.length = 0;
});
afterAll(() => subscription.unsubscribe());

it('keeps tokens, credentials and profile in the form that installed apps hold', async () => {
  await firstValueFrom(repository.writeIdentityTokens({ token: 'abc' }));
  await firstValueFrom(repository.writeUserCredentials({ email: 'Ann@example.com', password: 'secret' }));
  await firstValueFrom(repository.writeUserProfile(profile));
  expect(Object.fromEntries(items)).toEqual({
    UserState_IdentityTokens: '{"payload":{"token":"abc"}}',
    UserState_UserCredentials: '{"payload":{"email":"Ann@example.com","password":"secret"}}',
    UserState_UserProfile: '{"payload":{"userId":"7","type":"guest"}}',
  });
  expect(await firstValueFrom(repository.readIdentityTokens())).toEqual({ token: 'abc' });
  expect(await firstValueFrom(repository.readUserCredentials())).toMatchObject({ password: 'secret' });
});

it.each([
  ['UserState_IdentityTokens', { token: '' }, () => repository.readIdentityTokens()],
  ['UserState_UserCredentials', { email: 'ann@example.com' }, () => repository.readUserCredentials()],
  ['UserState_UserProfile', { userId: '7' }, () => repository.readUserProfile()],
])('takes an incomplete %s for none', async (key, payload, read) => {
  for (const text of [JSON.stringify({ payload }), '{}', '']) {
    await firstValueFrom(repository.clear());
    items.set(key, text);
    expect(await firstValueFrom<unknown>(read())).toBeUndefined();
    expect(keychain.getItem).toHaveBeenLastCalledWith(key);
    jest.mocked(keychain.getItem).mockClear();
  }
  expect(published).toEqual([]);
});

it('reads the token once, even for requests that start together', async () => {
  items.set('UserState_IdentityTokens', '{"payload":{"token":"abc"}}');
  const read = () => firstValueFrom(repository.readIdentityTokens());
  expect([...(await Promise.all([read(), read()])), await read()]).toEqual(Array(3).fill({ token: 'abc' }));
  expect(keychain.getItem).toHaveBeenCalledTimes(1);
});

it('reads the profile from the storage once, and publishes what is new', async () => {
  items.set('UserState_UserProfile', JSON.stringify({ payload: profile }));
  await firstValueFrom(repository.readUserProfile());
  await firstValueFrom(repository.readUserProfile());
  expect(keychain.getItem).toHaveBeenCalledTimes(1);
  await firstValueFrom(repository.writeUserProfile({ ...profile }));
  await firstValueFrom(repository.clearUserProfile());
  expect(published).toEqual([profile, undefined]);
});

it('logs which step failed, and nothing of what is stored', async () => {
  items.set('UserState_UserProfile', 'secret');
  await expect(firstValueFrom(repository.readUserProfile())).rejects.toThrow(SyntaxError);
  jest.mocked(keychain.setItem).mockRejectedValue(new Error('full'));
  await expect(firstValueFrom(repository.writeUserProfile(profile))).rejects.toThrow('full');
  jest.mocked(keychain.removeItem).mockRejectedValue(new Error('locked'));
  await expect(firstValueFrom(repository.clear())).rejects.toThrow('locked');
  expect(loggedRecords()).toEqual([
    { logLevel: 'error', message: 'Error while retrieving UserState_UserProfile' },
    { logLevel: 'error', message: 'Error while writing UserState_UserProfile' },
    { logLevel: 'error', message: 'Error while clearing UserState_UserCredentials' },
  ]);
  expect(published).toEqual([]);
});
