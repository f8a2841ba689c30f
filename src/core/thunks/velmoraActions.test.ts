import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraCommunicationPreference } from '@client/contract/customer/loyaltyEnums';
import { UserType } from '@client/contract/customer/userEnums';
import { loggedRecords } from '@test/log';
import { firstValueFrom, Subject } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { UserStateRepositoryImpl as repository } from '../api/UserStateRepositoryImpl';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { startApp } from './thunkFixture';
import { createProfile, fetchVelmoraProfile, linkProfile, updateVelmoraProfile } from './velmoraActions';

const ann = { userId: 'ann', type: UserType.REGISTERED };
const credentials = { email: 'ann@example.com', password: 'secret-ann' };
const getLoyaltyNumber = () => repository.userProfile$.value?.loyaltyNumber;

let app: Awaited<ReturnType<typeof startApp>>;
beforeEach(async () => {
  app = await startApp();
  const { profile } = await firstValueFrom(APIClient.auth.loginRegisteredUser(credentials));
  await firstValueFrom(repository.writeUserProfile(profile));
  await firstValueFrom(repository.clearUserCredentials());
  app.server.requests.length = 0;
});

it('fetches the profile of a member only, and keeps their number', async () => {
  expect(await app.run(fetchVelmoraProfile())).toBeUndefined();
  expect(app.sent()).toEqual([]);

  await firstValueFrom(repository.writeUserProfile({ ...ann, loyaltyNumber: '11' }));
  app.respond({ 'GET /velmora/profile': { loyaltyNumber: '12' } });
  await app.run(fetchVelmoraProfile());
  expect(app.getState().velmora.profile).toEqual({ loyaltyNumber: '12' });
  expect(repository.userProfile$.value).toEqual({ ...ann, loyaltyNumber: '12' });
});

it.each([
  ['signs in again for the bonus', credentials, []],
  ['does not mind when that fails', { ...credentials, password: 'old' }, ['Velmora: Error logging in user']],
  [
    'can not do so without credentials',
    undefined,
    ['Velmora: User has not saved his credentials and cannot be logged in'],
  ],
])('makes the user a member and %s', async (_, remembered, logged) => {
  if (remembered) await firstValueFrom(repository.writeUserCredentials(remembered));
  app.respond({ 'POST /velmora/link': { loyaltyNumber: '12' } });
  const response = await app.run(linkProfile({ verificationCode: '1234' } as never));
  expect(response).toEqual({ loyaltyNumber: '12' });
  expect(getLoyaltyNumber()).toBe('12');
  expect(app.sent().includes('POST /auth')).toBe(!!remembered);
  const log = loggedRecords().map(({ message }) => message);
  expect(log.filter((message) => message.startsWith('Velmora'))).toEqual(logged);
});

it('leaves the user unchanged when they cannot join', async () => {
  app.server.respondNext('POST /velmora/profile', { status: 400, data: { name: 'VelmoraSignUpError' } });
  await expect(app.run(createProfile({ verificationCode: '1234' }))).rejects.toMatchObject({
    name: 'VelmoraSignUpError',
  });
  expect(app.sent()).toEqual(['POST /velmora/profile']);
  expect(getLoyaltyNumber()).toBeUndefined();
});

it('keeps a preference that was saved while a slow response was on its way', async () => {
  await firstValueFrom(repository.writeUserProfile({ ...ann, loyaltyNumber: '12' }));
  const slow$ = new Subject<VelmoraProfile>();
  jest.spyOn(APIClient.velmora, 'getProfile').mockReturnValueOnce(slow$);
  const loading = app.run(fetchVelmoraProfile());
  const saved = { loyaltyNumber: '12', communicationPreference: VelmoraCommunicationPreference.TEXT };
  app.respond({ 'PUT /velmora/profile': { loyaltyNumber: '12' }, 'GET /velmora/profile': saved });
  await app.run(updateVelmoraProfile({ communicationPreference: VelmoraCommunicationPreference.TEXT }));
  slow$.next({ loyaltyNumber: '12' } as VelmoraProfile);
  await loading;
  expect(app.getState().velmora.profile).toEqual(saved);
});

it('emits the changes as they were requested', async () => {
  app.respond({ 'PUT /velmora/profile': { loyaltyNumber: '12', phone: '***0142' } });
  const phone = '9195550142';
  expect(await app.run(updateVelmoraProfile({ phone } as never))).toEqual({ loyaltyNumber: '12', phone });
});

it.each([
  ['stores the number although the screen has closed', false, '12'],
  ['stores no number once the user has signed out', true, undefined],
])('%s', async (_, hasSignedOut, expected) => {
  const response$ = new Subject<{ loyaltyNumber: string }>();
  jest.spyOn(APIClient.velmora, 'createProfile').mockReturnValueOnce(response$);
  const flush = () => new Promise((resolve) => setImmediate(resolve));
  const subscription = app
    .dispatch(createProfile({ verificationCode: '1234' }))
    .subscribe({ error: ignoreLoggedError });
  await flush();
  if (hasSignedOut) await firstValueFrom(APIClient.auth.logout());
  response$.next({ loyaltyNumber: '12' });
  subscription.unsubscribe();
  await flush();
  expect(getLoyaltyNumber()).toBe(expected);
});
