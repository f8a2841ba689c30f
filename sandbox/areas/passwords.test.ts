/*
 * Exercises the ways to a new password: resetting it with a key, asking how a user can reset it,
 * and changing it with the old one. The tests check not only the answers but also the effects, by
 * logging in or by trying an old token, key or password again.
 */
import { DecodeResetKeyResponseSchema, PasswordUpdateResponseSchema } from '@client/contract/customer/user';
import { testApi } from './testApi';

const api = testApi();
const logonPassword = 'Newer 2?';

test('a password can be reset once with the key from the e-mail, which ends all sessions', async () => {
  const email = 'nonmember@example.com';
  const token = await api.logInAs('nonmember');
  // The sandbox's key is the e-mail address in base64url, so the test can build it without reading
  // a message.
  const resetKey = Buffer.from(email).toString('base64url');
  const reset = () => api.send('PUT /user/passwordReset/key', { email, resetKey, logonPassword });
  // The right key alone is not enough: it is refused until a reset has been requested.
  expect(await reset()).toMatchObject({ name: 'BadRequestError' });

  expect(await api.send('POST /user/password/requestReset', { email })).toBeUndefined();
  const decoded = await api.send('POST /user/passwordResetKey/decode', { resetKey });
  expect(DecodeResetKeyResponseSchema.parse(decoded).email).toBe(email);
  expect(await reset()).toBeUndefined();

  // The first reset used up the key, and the token from before it no longer counts.
  expect(await reset()).toMatchObject({ name: 'BadRequestError' });
  expect(await api.send('GET /user', undefined, token)).toMatchObject({ name: 'AuthenticationError' });
  expect(await api.send('POST /auth', { mode: 'user', logonId: email, logonPassword })).toHaveProperty(
    'token',
  );
});

test.each([
  ['club', { phoneNumber: '3035550102' }],
  ['nophone', {}],
  ['nobody', { name: 'NotFoundError' }],
])('how %s can reset the password', async (name, expected) => {
  const logonId = `${name}@example.com`;
  const status = await api.send('POST /user/passwordResetStatus', { logonId });
  // For known users the answer must match fully, so a phone number for `nophone` would fail. An
  // error is matched only by name because it may carry more fields.
  expect(status).toEqual('name' in expected ? expect.objectContaining(expected) : { logonId, ...expected });
});

test('a password can be changed with the old one', async () => {
  const token = await api.logInAs('club');
  const change = (old: string, logonId = 'club@example.com') =>
    api.send('PUT /user/password/change', { logonId, logonPassword: old, newPassword: logonPassword }, token);
  expect(await change('wrong')).toMatchObject({ name: 'BadRequestError' });
  // The old password is correct here, but the logon id belongs to someone else, not to the user of
  // the token.
  expect(await change('Sandbox1!', 'vip@example.com')).toMatchObject({ name: 'BadRequestError' });
  PasswordUpdateResponseSchema.parse(await change('Sandbox1!'));
  // Repeating the successful request fails, because the old password has been replaced.
  expect(await change('Sandbox1!')).toMatchObject({ name: 'BadRequestError' });
});
