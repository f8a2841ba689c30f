import { UserType } from '@client/contract/customer/userEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { firstValueFrom, map, type Observable, Subject } from 'rxjs';
import { keychain } from '@/platform/storage/keychain';
import { APIClient } from '../api/APIClient';
import { UserStateRepositoryImpl as repository } from '../api/UserStateRepositoryImpl';
import { actions as cart } from '../store/cart';
import type { AppThunk } from '../store/RootState';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { toasts$ } from '../toasts/Toast';
import { CartService } from './CartService';
import { setDefaultPaymentMethod } from './checkoutActions';
import { getGarage } from './garageActions';
import {
  checkUserExistence,
  getUserProfile,
  login,
  loginUsingCode,
  logout,
  updateUserProfile,
} from './identityActions';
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
  app.respond({ 'GET /user/vehicles': { vehicles: [] } });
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

const code = { challengeId: '42', email: ann.email, passwordResetCode: '1234' };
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

it.each([
  ['a sign-in', login(ann), 'POST /auth'],
  ['a one-time code', loginUsingCode(code), 'POST /user/challengeResponse/42'],
])('lets a change of the cart end before %s, so that it moves to the account too', async (_, thunk, sent) => {
  const addition$ = new Subject<void>();
  CartService.change(addition$, false).subscribe();
  app.dispatch(thunk as AppThunk<Observable<unknown>>).subscribe({ error: ignoreLoggedError });
  await jest.advanceTimersByTimeAsync(2900);
  expect(app.sent()).toEqual([]);
  addition$.complete();
  await jest.runAllTimersAsync();
  expect(app.sent()[0]).toBe(sent);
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
  ['', undefined, 'You are signed out', 'guest-2'],
  [', even when the server refuses', 'POST /logout', 'Oops, something went wrong!', undefined],
  [', even when no guest can follow', 'POST /auth', 'Oops, something went wrong!', undefined],
])('forgets the user when they sign out%s', async (_, failing, toast, nextUserId) => {
  app.respond({ 'GET /user/vehicles': { vehicles } });
  await app.run(getGarage());
  app.dispatch(cart.updateCartState({ partialOrderItems: [], freeShippingThreshold: threshold }));
  app.dispatch(setDefaultPaymentMethod({ type: 'credit card', cardId: '7' }));
  await firstValueFrom(repository.writeUserCredentials(ann));
  if (failing) app.server.respondNext(failing, { status: 500, data: 'out of order' });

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
    checkout: { defaultPaymentMethod: { type: 'credit card', cardId: '7' } },
  });
});

it.each([true, false])('lets a change of the cart end before the sign-out, within 3 s: %s', async (ends) => {
  await app.run(login(ann));
  const change$ = new Subject<void>();
  CartService.change(change$, false).subscribe({ error: ignoreLoggedError });
  app.dispatch(logout()).subscribe();
  await jest.advanceTimersByTimeAsync(2900);
  expect(app.sent()).not.toContain('POST /logout');
  if (ends) change$.complete();
  await jest.advanceTimersByTimeAsync(ends ? 0 : 100);
  expect(app.sent()).toContain('POST /logout');
});

it('forgets the password before the server answers, or an app closed meanwhile would sign in again', async () => {
  await firstValueFrom(repository.writeUserCredentials(ann));
  app.server.travelTime = () => 50;
  app.dispatch(logout()).subscribe();
  await jest.advanceTimersByTimeAsync(20);
  expect(await firstValueFrom(repository.readUserCredentials())).toBeUndefined();
  await jest.runAllTimersAsync();
});

it('lets a one-time code set a new password before it signs the user in', async () => {
  app.respond({ 'POST /user/challengeResponse/42': { ...app.server.issueToken('ann'), userId: 'ann' } });
  const { resetPassword, login } = await app.run(loginUsingCode(code));
  expect(app.server.requests[0]?.data).toEqual({ validationCode: '1234', logonId: ann.email });
  // The server moves what this guest has gathered.
  expect(app.server.received).toContain('POST /user/challengeResponse/42 by guest-1');

  await firstValueFrom(resetPassword({ logonPassword: 'new', logonPasswordVerify: 'new' } as never));
  expect(app.server.received).toContain('PUT /user/passwordReset/code by ann');
  expect(await getUserId()).toBe('guest-1');

  await firstValueFrom(login());
  expect(await getUserId()).toBe('ann');
  expect(app.sent()).toContain('GET /user/vehicles');
});

it('does not bring back a user who signs out while their profile is being stored', async () => {
  await app.run(login(ann));
  const write = keychain.setItem;
  jest.spyOn(keychain, 'setItem').mockImplementationOnce(async (...item) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    await write(...item);
  });
  app.dispatch(getUserProfile()).subscribe();
  await jest.advanceTimersByTimeAsync(10);
  app.dispatch(logout()).subscribe();
  await jest.runAllTimersAsync();
  expect(await getUserId()).toBe('guest-2');
});

it('keeps a change of the profile that a slow response does not know of', async () => {
  const before = { userId: 'guest-1', type: UserType.GUEST, firstName: 'Ann' };
  const after = { ...before, firstName: 'Eve' };
  app.respond({ 'GET /user': before, 'PATCH /user': after });
  app.server.travelTime = () => 50;
  const reading = app.run(getUserProfile());
  await jest.advanceTimersByTimeAsync(60);
  app.server.travelTime = () => 1;
  app.dispatch(updateUserProfile({ firstName: 'Eve' })).subscribe();
  app.respond({ 'GET /user': after });
  await jest.runAllTimersAsync();
  expect(await reading).toEqual(after);
  expect(repository.userProfile$.value).toEqual(after);
});

it("keeps the profile that the server returns, and asks for others' existence", async () => {
  const profile = { userId: 'guest-1', type: UserType.GUEST, firstName: 'Ann' };
  app.respond({ 'PATCH /user': profile, 'POST /user/checkExistence': { isRegistered: true } });
  await app.run(updateUserProfile({ firstName: 'ann' }));
  expect(repository.userProfile$.value).toEqual(profile);
  expect(await app.run(checkUserExistence(bob.email))).toBe(true);
});
