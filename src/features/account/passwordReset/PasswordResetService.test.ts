import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import { lastValueFrom } from 'rxjs';
import { NavigationService } from '@/core/navigation/NavigationService';
import { startApp } from '@/core/thunks/thunkFixture';
import { AccountNotFoundError, PasswordResetService, VerificationMethod } from './PasswordResetService';

const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
const resetByEmail = (email: string) =>
  lastValueFrom(PasswordResetService.initiatePasswordReset(email, VerificationMethod.Email));

beforeEach(() => navigate.mockClear());

it('has the link sent to the address that was entered', async () => {
  const app = await startApp();
  app.respond({
    'POST /user/passwordResetStatus': { logonId: 'ANN' },
    'POST /user/password/requestReset': '',
  });
  await resetByEmail('ann@example.com');
  expect(app.server.requests.map(({ data }) => data)).toEqual([
    { logonId: 'ann@example.com' },
    { email: 'ann@example.com' },
  ]);
  expect(navigate.mock.calls).toEqual([[{ name: 'PasswordResetCheckEmail', params: {} }]]);
});

it('distinguishes an unknown address from other failures, and opens nothing then', async () => {
  const app = await startApp();
  await expect(resetByEmail('')).rejects.toThrow('No email was provided while attempting password reset');
  expect(app.sent()).toEqual([]);
  app.server.refuseNext('POST /user/passwordResetStatus', ErrorNames.NOT_FOUND, 404);
  await expect(resetByEmail('ann@example.com')).rejects.toBeInstanceOf(AccountNotFoundError);
  app.respond({ 'POST /user/passwordResetStatus': { logonId: 'ann' } });
  app.server.refuseNext('POST /user/password/requestReset', ErrorNames.NOT_FOUND, 404);
  await expect(resetByEmail('ann@example.com')).rejects.toBeInstanceOf(NotFoundError);
  expect(navigate).not.toHaveBeenCalled();
});
