import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import * as phone from '@/platform/device/phone';
import { SignUp } from './SignUp';

const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
const type = (placeholder: RegExp, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);

async function leaveEmail(email: string) {
  type(/Your Email/, email);
  fireEvent(screen.getByPlaceholderText(/Your Email/), 'blur');
  await settle();
}

async function open() {
  const rendered = render(<SignUp />, { route: 'SignUp' });
  await settle();
  return rendered;
}

beforeEach(() => jest.useFakeTimers());

it('checks only a well-formed address, and offers the sign-in for one that is taken', async () => {
  const requests = serveApi({ 'POST /user/checkExistence': { data: { isRegistered: true } } });
  const { navigation } = await open();
  await leaveEmail('ann@');
  expect(requests).toEqual([]);
  await leaveEmail('bob@example.com ');
  await leaveEmail('ann@example.com');
  expect(requests.map(({ data }) => data)).toEqual([
    { email: 'bob@example.com' },
    { email: 'ann@example.com' },
  ]);
  fireEvent.press(screen.getByText(/^Log in or enter a different/));
  expect(navigation.getCurrentRoute()).toMatchObject({ name: 'Login', params: { email: 'ann@example.com' } });
});

it("checks a corrected address when Android's back key hides the keyboard, which keeps the focus", async () => {
  const os = jest.replaceProperty(phone, 'phoneOS', 'android');
  serveApi({
    'POST /user/checkExistence': ({ data }) => ({
      data: { isRegistered: (data as { email: string }).email === 'ann@example.com' },
    }),
  });
  await open();
  await leaveEmail('ann@example.com');
  expect(screen.getByText(/already connected to an account/)).toBeVisible();
  fireEvent(screen.getByPlaceholderText(/Your Email/), 'focus');
  type(/Your Email/, 'bob@example.com');
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
  await settle();
  expect(screen.queryByText(/already connected to an account/)).toBeNull();
  os.restore();
});

it.each([true, false])(
  'sends what was entered and reports a taken address; texts offered: %s',
  async (offersTexts) => {
    setFlag(LaunchDarklyFlags.EnableReceiveTextNotifications, offersTexts);
    const requests = serveApi({
      'POST /user': { status: 400, data: { name: ErrorNames.LOGON_ID_ALREADY_EXISTS } },
    });
    await open();
    expect(!!screen.queryByText(/By choosing to receive text messages/)).toBe(offersTexts);
    type(/First Name/, 'Ann');
    type(/Last Name/, 'Lee');
    type(/Your Email/, 'ann@example.com');
    type(/Your Password/, 'Fresh-9');
    type(/mobile number/, '6145550177');
    for (const box of screen.queryAllByRole('checkbox', { name: /text messages/ })) fireEvent.press(box);
    fireEvent.press(screen.getByRole('button', { name: 'Sign Up' }));
    await settle();
    expect(requests[0]?.data).toMatchObject({
      firstName: 'Ann',
      lastName: 'Lee',
      logonId: 'ann@example.com',
      logonPassword: 'Fresh-9',
      receiveEmailPreference: false,
      receiveSMSPreference: offersTexts,
    });
    expect(screen.getByText('A user with the specified email already exists')).toBeTruthy();
  },
);
