import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { firstValueFrom, of } from 'rxjs';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { Routes } from '@/core/navigation/Routes';
import { smsUserConsent } from '@/platform/vendors/smsUserConsent';
import { EnterCode } from './EnterCode';
import { EnterCodeScreen } from './EnterCodeScreen';

const guestData = {
  'GET /cart/partialItems': { data: { partialOrderItems: [] } },
  'GET /user/vehicles': { data: { vehicles: [] } },
  'GET /user/defaultStoreId': { data: {} },
};
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
const button = (name: string) => screen.getByRole('button', { name });
const route = Routes.PasswordResetEnterCode({
  challengeId: 'first',
  loginMethod: 'message',
  email: 'ann@example.com',
  maskedPhoneNumber: '••42',
});

async function verify() {
  fireEvent.changeText(screen.getByPlaceholderText('Enter Verification Code'), '123456');
  fireEvent.press(button('Verify'));
  await settle();
}

beforeEach(() => jest.useFakeTimers());

it('confirms only a resend that succeeded, and verifies against its challenge', async () => {
  const responses = [
    { status: 400, data: { name: ErrorNames.BAD_REQUEST } },
    { data: { challengeId: 'second' } },
  ];
  serveApi({
    'POST /user/challengeRequest': () => responses.shift() ?? { status: 404 },
    'POST /user/challengeResponse/second': { data: { token: 'ann', userId: 'ann' } },
    ...guestData,
  });
  const { navigation } = render(<EnterCodeScreen />, { route });
  fireEvent.press(button('Resend code'));
  expect(button('Resend code')).toBeDisabled();
  await settle();
  expect(screen.getByText('Failed to re-send code')).toBeTruthy();
  expect(screen.queryByText('Code has been re-sent.')).toBeNull();

  fireEvent.press(button('Resend code'));
  await settle();
  await settle();
  expect(screen.getByText('Code has been re-sent.')).toBeTruthy();
  expect(button('Resend code')).toBeDisabled();

  await verify();
  expect(navigation.getCurrentRoute()?.name).toBe('PasswordResetByCodeFillInForm');
  // A user who leaves now is still a guest.
  expect(await firstValueFrom(UserStateRepositoryImpl.readIdentityTokens())).toEqual({ token: 'guest' });
});

it.each(['Resend code', 'Call me instead.'])('sends one request for a double tap on %s', async (name) => {
  const refusal = { status: 400, data: { name: ErrorNames.BAD_REQUEST } };
  const requests = serveApi({ 'POST /user/challengeRequest': refusal });
  render(<EnterCodeScreen />, { route });
  const target = button(name);
  act(() => {
    fireEvent.press(target);
    fireEvent.press(target);
  });
  await settle();
  expect(requests).toHaveLength(1);
});

it.each([
  [ErrorNames.ACCOUNT_DISABLED, /isn't correct.*Customer Support/],
  [ErrorNames.LOGIN_TEMPORARY_NOT_ALLOWED, /too many times. Please wait 30 seconds before/],
  [ErrorNames.ACCOUNT_PERMANENTLY_LOCKED, /has been locked.*Customer Support/],
  [ErrorNames.FORBIDDEN, 'Oops, something went wrong!'],
])('explains %s', async (name, message) => {
  serveApi({ 'POST /user/challengeResponse/first': { status: 403, data: { name, data: { waitTime: 30 } } } });
  render(<EnterCodeScreen />, { route });
  await verify();
  expect(screen.getByText(message)).toBeTruthy();
});

it('verifies each complete code from a text message once, even while loading', () => {
  const listen = jest.spyOn(smsUserConsent, 'listenForCodes');
  const onVerify = jest.fn();
  render(<EnterCode loading triggerVerification={onVerify} resendCode={jest.fn()} />);
  for (const code of ['123456', '123456', '', '12']) act(() => listen.mock.lastCall?.[1](code));
  expect(onVerify.mock.calls).toEqual([[{ verificationCode: '123456' }]]);
  expect(screen.getByDisplayValue('12')).toBeTruthy();
});

it.each([
  [true, /sent to you by phone call/, [['call']]],
  [false, 'Coming Soon.', []],
])('switches to a call if that is available: %s', async (isAvailable, text, resends) => {
  const resendCode = jest.fn().mockReturnValue(of(undefined));
  render(
    <EnterCode
      resetViaPhoneAvailable={isAvailable}
      triggerVerification={jest.fn()}
      resendCode={resendCode}
    />,
  );
  fireEvent.press(button('Call me instead.'));
  await settle();
  expect(screen.getByText(text)).toBeTruthy();
  expect(resendCode.mock.calls).toEqual(resends);
});
