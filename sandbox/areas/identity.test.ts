/*
 * Tests logging in and out, password recovery, registration and the profile through the sandbox
 * API. Tests that depend on time replace api.world.now, the clock the handlers use, and set it
 * back to Date.now afterwards. The others log in as seeded accounts or new guests and check the
 * replies, mostly by the name of the error.
 */
import { ChallengeRequestedSchema } from '@client/contract/customer/password';
import { IdentitySchema, UserProfileSchema } from '@client/contract/customer/user';
import { verificationCode } from '../world/account';
import { testApi } from './testApi';

const api = testApi();
/**
 * Works for the seeded accounts used here, so a refusal with it comes from the state of the
 * account.
 */
const password = 'Sandbox1!';
/**
 * The optional token is that of the caller before logging in; a guest's token makes the log-in
 * carry over the guest's data.
 */
const logIn = (logonId: string, logonPassword = password, token?: string) =>
  api.send('POST /auth', { mode: 'user', logonId, logonPassword }, token);

test('each guest log-in makes a new guest with data of its own', async () => {
  const [one, other] = [
    await api.send('POST /auth', { mode: 'guest' }),
    await api.send('POST /auth', { mode: 'guest' }),
  ].map((response) => IdentitySchema.parse(response));
  expect(one?.userId).not.toBe(other?.userId);
  // toEqual also proves that a guest's profile has no e-mail address, name or other account field.
  expect(await api.send('GET /user', undefined, one?.token)).toEqual({ userId: one?.userId, type: 'guest' });
});

test('an e-mail address logs in whatever its letter case', async () => {
  const { userId, token } = IdentitySchema.parse(await logIn('VIP@Example.com'));
  const profile = UserProfileSchema.parse(await api.send('GET /user', undefined, token));
  expect(profile).toMatchObject({ userId, type: 'registered', email: 'vip@example.com', firstName: 'Mara' });
  expect(profile.loyaltyNumber).toHaveLength(14);
});

// Each row logs in with the usual password, so the error depends on the account alone. For nobody
// there is no account at all.
test.each([
  ['nobody', 'BadRequestError', undefined],
  ['locked', 'AccountLockedError', { maxAttempts: 6 }],
  ['lockedforgood', 'AccountPermanentlyLockedError', undefined],
  ['disabled', 'DisabledAccountError', undefined],
  ['expired', 'ExpiredPasswordError', undefined],
])('%s is refused with %s', async (name, error, data) => {
  // toEqual ignores undefined properties, so rows without data pass if the reply has no data
  // field.
  expect(await logIn(`${name}@example.com`)).toEqual({ name: error, message: expect.any(String), data });
});

test('wrong passwords first make the user wait, then lock the account', async () => {
  const startedAt = Date.now();
  const outcomes: unknown[] = [];
  // Seconds since the start, and the password given. The wrong one at 0 starts a wait of 30
  // seconds, so at 10 even the right one is refused with 20 to go. At 31 the wait is over and
  // wrong passwords count again; the one at 33 locks the account, and at 70 the right one no
  // longer helps.
  for (const [second, given] of [
    [0, 'wrong'],
    [10, password],
    [31, 'wrong'],
    [32, 'wrong'],
    [33, 'wrong'],
    [70, password],
  ] as const) {
    // Moves the clock instead of waiting, which also makes the remaining wait times exact.
    api.world.now = () => startedAt + second * 1000;
    outcomes.push(await logIn('waits@example.com', given));
  }
  // Set back before the assertion, so a failure there does not leave a stopped clock behind.
  api.world.now = Date.now;
  expect(outcomes).toMatchObject([
    { name: 'LoginTemporaryNotAllowedError', data: { waitTime: 30 } },
    { name: 'LoginTemporaryNotAllowedError', data: { waitTime: 20 } },
    { name: 'BadRequestError' },
    { name: 'BadRequestError' },
    { name: 'AccountLockedError' },
    { name: 'AccountLockedError' },
  ]);
});

test('the code from the phone opens a locked account and lets the user choose a new password', async () => {
  const logonId = 'locked@example.com';
  const challenge = await api.send('POST /user/challengeRequest', { logonId, transferMethod: 'message' });
  const { challengeId, phoneNumber } = ChallengeRequestedSchema.parse(challenge);
  // Only the last two digits of the phone number are given away.
  expect(phoneNumber).toBe('09');
  // The id becomes part of the path, so characters with a meaning in URLs must be encoded.
  const respond = (validationCode: string) =>
    api.send(`POST /user/challengeResponse/${encodeURIComponent(challengeId)}`, { logonId, validationCode });

  // A wrong code does not use up the request, so the right one still works next. After that the
  // request is gone, and the same right code is refused.
  expect(await respond('000000')).toMatchObject({ name: 'BadRequestError' });
  const { token } = IdentitySchema.parse(await respond(verificationCode));
  expect(await respond(verificationCode)).toMatchObject({ name: 'BadRequestError' });

  // A refused password leaves the token usable: the next call succeeds with the same one.
  expect(await api.send('PUT /user/passwordReset/code', { password: 'weak' }, token)).toMatchObject({
    name: 'InvalidPasswordFormatError',
    data: { reason: 'too-short' },
  });
  await api.send('PUT /user/passwordReset/code', { password: 'Better 2.' }, token);
  const withPassword = IdentitySchema.parse(await logIn(logonId, 'Better 2.'));
  // This token comes from a log-in with a password, and such a session may not set a password by
  // this route.
  expect(
    await api.send('PUT /user/passwordReset/code', { password: 'Best 3.' }, withPassword.token),
  ).toMatchObject({ name: 'AuthenticationError' });

  expect(
    await api.send('POST /user/challengeRequest', { logonId: 'nophone@example.com', transferMethod: 'call' }),
  ).toMatchObject({ name: 'UserHasNoPhoneNumberError' });
});

test('a token that has expired, or was logged out, is refused', async () => {
  const token = await api.logInAs('shortsession');
  expect(await api.send('GET /user', undefined, token)).toMatchObject({ type: 'registered' });
  // 61 seconds ahead is past the end of this account's short session.
  api.world.now = () => Date.now() + 61_000;
  const refusal = { name: 'AuthenticationError', message: expect.any(String) };
  expect(await api.send('GET /user', undefined, token)).toEqual(refusal);
  // The clock goes back so that the last refusal tests the logout and not the expiry.
  api.world.now = Date.now;
  expect(await api.send('POST /logout', undefined, token)).toEqual({});
  expect(await api.send('GET /user', undefined, token)).toEqual(refusal);
});

test("registering carries over the guest's data", async () => {
  const guest = await api.logInGuest();
  const newUser = {
    addressLine1: '5 Oak Street',
    city: 'Columbus',
    state: 'OH',
    zipCode: '43215',
    logonId: 'New.User@example.com',
    logonPassword: 'First 1!',
    firstName: 'Nia',
    lastName: 'Usher',
    phone: '6145550188',
    receiveEmailPreference: true,
    receiveSMSPreference: false,
  };
  // Drops the log-in fields, leaving the name and address fields to build the guest's address
  // from.
  const { logonId, logonPassword, ...profile } = newUser;
  const guestAddress = {
    ...profile,
    addressLine1: '6 Oak Street',
    isDefaultUserAddress: false,
    isPayPalAddress: false,
  };
  // The address and the store are saved while still a guest, so that there is something to carry
  // over.
  await api.send('POST /user/addresses', guestAddress, guest);
  await api.send('PUT /user/defaultStoreId', { storeNumber: '1202' }, guest);

  IdentitySchema.parse(await api.send('POST /user', newUser, guest));
  const { token } = IdentitySchema.parse(await logIn(logonId, logonPassword, guest));
  // The address given on registering comes first and is the default; the guest's follows.
  expect(await api.send('GET /user/addresses', undefined, token)).toMatchObject({
    addresses: [
      { addressLine1: '5 Oak Street', isDefaultUserAddress: true },
      { addressLine1: '6 Oak Street', isDefaultUserAddress: false },
    ],
  });
  expect(await api.send('GET /user/defaultStoreId', undefined, token)).toEqual({ defaultStoreId: '1202' });
  // The guest's token still works, but its address book is now empty: the data was moved, not
  // copied.
  expect(await api.send('GET /user/addresses', undefined, guest)).toEqual({ addresses: [] });
  expect(await api.send('POST /user', newUser)).toMatchObject({ name: 'LogonIdAlreadyExistsError' });

  // Only the fields sent may change, so the first name must survive. The e-mail address was stored
  // in lower case on registering.
  const changed = await api.send('PATCH /user', { lastName: 'Ashby', receiveSMSPreference: true }, token);
  expect(UserProfileSchema.parse(changed)).toMatchObject({
    email: 'new.user@example.com',
    firstName: 'Nia',
    lastName: 'Ashby',
    receiveSMSPreference: true,
  });
});

test('guests too can choose whether they want push notifications, but have no profile to change', async () => {
  const guest = await api.logInGuest();
  const path = '/user/notificationPreference/push';
  expect(await api.send(`GET ${path}`, undefined, guest)).toEqual({ shouldReceivePushNotifications: true });
  const off = { shouldReceivePushNotifications: false };
  expect(await api.send(`PUT ${path}`, off, guest)).toEqual(off);
  expect(await api.send(`GET ${path}`, undefined, guest)).toEqual(off);
  // The push preference belongs to every user, but a profile needs an account.
  expect(await api.send('PATCH /user', { firstName: 'Guest' }, guest)).toMatchObject({
    name: 'ForbiddenError',
  });
});
