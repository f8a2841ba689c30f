import { lastValueFrom } from 'rxjs';
import { scriptedAuth } from '../scriptedAuth';
import { UserService } from './UserService';

it('sends only the required fields of a reset', async () => {
  const auth = scriptedAuth({ 'PUT /user/passwordReset/key': '' });
  const reset = { email: 'ada@mail.com', resetKey: 'key', logonPassword: 'new' };
  const form = { ...reset, repeatedPassword: 'new' };
  await lastValueFrom(new UserService(auth).resetPasswordByEmail(form));
  expect(auth.requests[0]?.data).toEqual(reset);
});

it('lets an operation be passed as a callback', async () => {
  const auth = scriptedAuth({ 'PUT /user/passwordReset/code': '' });
  const { resetPasswordByCode } = new UserService(auth);
  expect(
    await lastValueFrom(resetPasswordByCode({ email: 'ada@mail.com', password: 'new' })),
  ).toBeUndefined();
});
