import {
  AccountPermanentlyLockedError,
  BadRequestError,
  InvalidPasswordFormatError,
} from '@client/contract/errors/typedErrors';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type Observable, of, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { Routes } from '@/core/navigation/Routes';
import { SyncIdentityError } from '@/core/thunks/SyncIdentityError';
import { CreateNewPasswordByCode } from './CreateNewPasswordByCode';
import { CreateNewPasswordByEmail } from './CreateNewPasswordByEmail';

const email = 'ann@example.com';
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
const saveButton = () => screen.getByRole('button', { name: 'Save Password & Sign In' });
const failWith = (error: unknown): Observable<never> => throwError(() => error);

async function save() {
  await settle();
  for (const field of screen.getAllByPlaceholderText(/Enter your password/)) {
    expect(saveButton()).toBeDisabled();
    fireEvent.changeText(field, 'Fresh-9');
  }
  fireEvent.press(saveButton());
  await settle();
}

beforeEach(() => jest.useFakeTimers());

const form = 'PasswordResetByCodeFillInForm';
it.each([
  [/Password Does Not Meet/, failWith(new InvalidPasswordFormatError()), new SyncIdentityError(), form],
  [/Error while syncing user data/, of(undefined), new SyncIdentityError(), 'Login'],
  [/^Oops, something went wrong!$/, of(undefined), new BadRequestError(), form],
])('shows %s after a code', async (toast, reset$, loginError, routeName) => {
  const { navigation } = render(<CreateNewPasswordByCode />, {
    route: Routes[form]({ email, resetPassword: () => reset$, login: () => failWith(loginError) }),
  });
  await save();
  expect(screen.getByText(toast)).toBeTruthy();
  expect(navigation.getCurrentRoute()?.name).toBe(routeName);
});

it.each([
  [/We could not authenticate you successfully/, new BadRequestError()],
  [/To unlock it, please contact customer support/, new AccountPermanentlyLockedError()],
])('shows %s when the sign-in after a link fails', async (toast, error) => {
  const requests = serveApi({ 'PUT /user/passwordReset/key': { data: '' } });
  const login = jest
    .spyOn(APIClient.auth, 'loginRegisteredUser')
    .mockClear()
    .mockReturnValue(failWith(error));
  render(<CreateNewPasswordByEmail />, {
    route: Routes.PasswordResetByEmailFillInForm({ email, resetKey: 'key' }),
  });
  await save();
  expect(screen.getByText(toast)).toBeTruthy();
  // The key works only once, so another press just signs in.
  fireEvent.press(saveButton());
  await settle();
  expect(login).toHaveBeenCalledTimes(2);
  expect(requests.map(({ data }) => data)).toEqual([{ email, resetKey: 'key', logonPassword: 'Fresh-9' }]);
});

it('does not sign in with a password that may not be set', async () => {
  serveApi({ 'PUT /user/passwordReset/key': { status: 504 } });
  const login = jest.spyOn(APIClient.auth, 'loginRegisteredUser').mockClear();
  render(<CreateNewPasswordByEmail />, {
    route: Routes.PasswordResetByEmailFillInForm({ email, resetKey: 'key' }),
  });
  await save();
  expect(screen.getByText('Oops, something went wrong!')).toBeTruthy();
  expect(login).not.toHaveBeenCalled();
});
