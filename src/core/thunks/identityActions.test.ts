import { UserType } from '@client/contract/customer/userEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { firstValueFrom, map } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { UserStateRepositoryImpl as repository } from '../api/UserStateRepositoryImpl';
import { actions as cart } from '../store/cart';
import { toasts$ } from '../toasts/Toast';
import { getGarage } from './garageActions';
import { checkUserExistence, login, loginUsingCode, logout, updateUserProfile } from './identityActions';
import { SyncIdentityError } from './SyncIdentityError';
import { startApp } from './thunkFixture';

const ann = { email: 'ann@example.com', password: 'secret-ann' };
const bob = { email: 'bob@example.com', password: 'secret-bob' };
const vehicles = [{ id: '1' }];
const threshold = { amount: 35, currency: 'USD' };

let app: Awaited<ReturnType<typeof startApp>>;
const shownToasts = () => [...toasts$.value.keys()].map(({ message }) => message);
const getUserId = () => firstValueFrom(repository.readUserProfile().pipe(map((user) => user?.userId)));

beforeEach(async () => {
  jest.useFakeTimers();
  toasts$.next(new Map());
  app = await startApp();
});

it("signs in with what the guest has gathered, and loads what is the account's", async () => {
  app.respond({
    'GET /cart/partialItems': { partialOrderItems: [{ orderItemId: '7' }] },
    'GET /user/vehicles': { vehicles, defaultVehicleId: '1' },
    'GET /user/defaultStoreId': { defaultStoreId: '8968' },
    'GET /user/savedProducts': { items: [{ savedForLaterItemId: '9' }] },
  });
  const { profile } = await app.run(login(ann));

  expect(profile.userId).toBe('ann');
  expect(app.server.received).toContain('POST /auth by guest-1');
  const loaded = app.sent().filter((operation) => operation !== 'GET /user/savedProducts');
  expect(loaded.slice(-3)).toEqual([
    'GET /cart/partialItems',
    'GET /user/vehicles',
    'GET /user/defaultStoreId',
  ]);
  expect(app.getState()).toMatchObject({
    cart: { partialOrderItems: [{ orderItemId: '7' }] },
    garage: { vehicles, defaultVehicleId: '1' },
    stores: { defaultStoreId: '8968' },
    savedForLater: { items: [{ savedForLaterItemId: '9' }] },
  });

  app.server.received.length = 0;
  await app.run(login(bob));
  expect(app.server.received[0]).toBe('POST /auth by nobody');
});

it('leaves the user unchanged when the sign-in is refused', async () => {
  await expect(app.run(login({ ...ann, password: 'wrong' }))).rejects.toMatchObject({
    name: ErrorNames.BAD_REQUEST,
  });
  expect(app.sent()).toEqual(['POST /auth']);
  expect(await getUserId()).toBe('guest-1');
});

it('signs the user out again when their data cannot be loaded', async () => {
  app.server.refuseNext('GET /user/vehicles', ErrorNames.BAD_STATE);
  const failure = await app.run(login(ann)).catch((error) => error);
  expect(failure).toBeInstanceOf(SyncIdentityError);
  expect(failure.message).toBe('Error while syncing user data');
  expect(app.sent()).not.toContain('GET /user/defaultStoreId');
  expect(app.sent()).toContain('POST /logout');
  expect(await getUserId()).toBe('guest-2');
  expect(shownToasts()).toEqual(['You are signed out']);
});

it('finishes a sign-in that nobody waits for any more', async () => {
  app.respond({ 'GET /user/vehicles': { vehicles } });
  const subscription = app.dispatch(login(ann)).subscribe();
  app.subscribe(() => {
    if (app.getState().cart.isLoading) subscription.unsubscribe();
  });
  await jest.runAllTimersAsync();
  expect(subscription.closed).toBe(true);
  expect(app.getState().garage.vehicles).toEqual(vehicles);
});

it.each([
  ['', 'You are signed out', 'guest-2'],
  [', even when the server does not answer', 'Oops, something went wrong!', undefined],
])('forgets the user when they sign out%s', async (_, toast, nextUserId) => {
  app.respond({ 'GET /user/vehicles': { vehicles } });
  await app.run(getGarage());
  app.dispatch(cart.updateCartState({ partialOrderItems: [], freeShippingThreshold: threshold }));
  await firstValueFrom(repository.writeUserCredentials(ann));
  if (!nextUserId) app.server.respondNext('POST /logout', { status: 500, data: 'out of order' });

  const onEvent = jest.fn();
  APIClient.auth.events$.subscribe(onEvent);

  await app.run(logout());
  // The services drop the member's prices on this event.
  expect(onEvent.mock.calls).toEqual([['logout']]);
  expect(shownToasts()).toEqual([toast]);
  expect(await getUserId()).toBe(nextUserId);
  expect(await firstValueFrom(repository.readUserCredentials())).toBeUndefined();
  expect(app.getState()).toMatchObject({
    garage: { vehicles: [] },
    cart: { freeShippingThreshold: threshold },
  });
});

it('lets a one-time code set a new password before it signs the user in', async () => {
  app.respond({ 'POST /user/challengeResponse/42': { ...app.server.issueToken('ann'), userId: 'ann' } });
  const { resetPassword, login } = await app.run(
    loginUsingCode({ challengeId: '42', email: ann.email, passwordResetCode: '1234' }),
  );
  expect(app.server.requests[0]?.data).toEqual({ validationCode: '1234', logonId: ann.email });

  await firstValueFrom(resetPassword({ logonPassword: 'new', logonPasswordVerify: 'new' } as never));
  expect(app.server.received).toContain('PUT /user/passwordReset/code by ann');
  expect(await getUserId()).toBe('guest-1');

  await firstValueFrom(login());
  expect(await getUserId()).toBe('ann');
  expect(app.sent()).toContain('GET /user/vehicles');
});

it("keeps the profile that the server returns, and asks for others' existence", async () => {
  const profile = { userId: 'guest-1', type: UserType.GUEST, firstName: 'Ann' };
  app.respond({ 'PATCH /user': profile, 'POST /user/checkExistence': { isRegistered: true } });
  await app.run(updateUserProfile({ firstName: 'ann' }));
  expect(repository.userProfile$.value).toEqual(profile);
  expect(await app.run(checkUserExistence(bob.email))).toBe(true);
});
