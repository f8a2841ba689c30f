import { firstValueFrom, lastValueFrom, throwError, toArray } from 'rxjs';
import type { UserProfile } from '../../contract/customer/user';
import { UserType } from '../../contract/customer/userEnums';
import { TemporaryUserStateRepository } from './TemporaryUserStateRepository';

const profile: UserProfile = { userId: '1', type: UserType.REGISTERED };
const credentials = { email: 'ann@example.com', password: 'secret' };

/** Creates a repository with a stored user, and records the profiles that it publishes afterwards. */
async function setUp() {
  const repository = new TemporaryUserStateRepository();
  const published: (UserProfile | undefined)[] = [];
  repository.userProfile$.subscribe((value) => published.push(value));
  await firstValueFrom(repository.writeUserCredentials(credentials));
  await firstValueFrom(repository.writeIdentityTokens({ token: '' }));
  await firstValueFrom(repository.writeUserProfile(profile));
  return { repository, published };
}

it('publishes a profile only when it has changed', async () => {
  const { repository, published } = await setUp();
  const renamed = { ...profile, firstName: 'Ann' };
  await firstValueFrom(repository.writeUserProfile({ ...profile }));
  expect(await lastValueFrom(repository.readUserProfile().pipe(toArray()))).toEqual([profile]);
  await firstValueFrom(repository.writeUserProfile(renamed));
  await firstValueFrom(repository.clearUserProfile());
  expect(published).toEqual([undefined, profile, renamed, undefined]);
});

it('does nothing before it is subscribed', async () => {
  const { repository } = await setUp();
  repository.clear();
  repository.writeIdentityTokens({ token: 'new' });
  expect(await firstValueFrom(repository.readIdentityTokens())).toEqual({ token: '' });
  expect(await firstValueFrom(repository.readUserCredentials())).toEqual(credentials);
});

it('forgets everything, or stops at the first failure', async () => {
  const { repository, published } = await setUp();
  const fail = jest.spyOn(repository, 'clearUserCredentials');
  fail.mockReturnValueOnce(throwError(() => new Error('Locked')));
  await expect(firstValueFrom(repository.clear())).rejects.toThrow('Locked');
  expect(await firstValueFrom(repository.readIdentityTokens())).toEqual({ token: '' });
  expect(published.at(-1)).toEqual(profile);

  await lastValueFrom(repository.clear());
  expect(await firstValueFrom(repository.readIdentityTokens())).toBeUndefined();
  expect(await firstValueFrom(repository.readUserCredentials())).toBeUndefined();
  expect(published.at(-1)).toBeUndefined();
});
