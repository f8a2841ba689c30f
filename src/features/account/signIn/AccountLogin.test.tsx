import { UserType } from '@client/contract/customer/userEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { StackActions } from '@react-navigation/native';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Modal } from 'react-native';
import { firstValueFrom, of } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { UserStateRepositoryImpl as repository } from '@/core/api/UserStateRepositoryImpl';
import { Routes } from '@/core/navigation/Routes';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { AccountLogin } from './AccountLogin';
import { rememberCredentials } from './rememberCredentials';

const settle = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));
const button = (name: string) => screen.getByRole('button', { name });
const typeEmail = (email: string) => fireEvent.changeText(screen.getByPlaceholderText(/your Email/), email);

beforeEach(() => jest.useFakeTimers());

async function failToSignIn(name: string, data?: object) {
  const requests = serveApi({
    'POST /auth': (request) =>
      (request.data as { mode: string }).mode === 'guest'
        ? { data: { token: 'guest', userId: 'guest' } }
        : { status: 403, data: { name, message: 'Refused', data } },
    'POST /user/passwordResetStatus': { data: { logonId: 'ann@example.com' } },
  });
  render(<AccountLogin />, { route: Routes.Login({ email: 'ann@example.com' }) });
  await settle();
  fireEvent.changeText(screen.getByPlaceholderText(/your Password/), 'secret');
  fireEvent.press(button('Sign In'));
  await settle();
  return requests;
}

it('counts a lockout down, and then allows the next attempt', async () => {
  await failToSignIn(ErrorNames.LOGIN_TEMPORARY_NOT_ALLOWED, { waitTime: 2 });
  expect(screen.getByText(/wait 2 seconds before/)).toBeTruthy();
  await settle(1000);
  expect(screen.getByText(/wait 1 second before/)).toBeTruthy();
  expect(button('Sign In')).toBeDisabled();
  await settle(1000);
  expect(screen.queryByText(/Too many/)).toBeNull();
  expect(button('Sign In')).toBeEnabled();
});

it('counts on while the app is in the background, where the timer stands still', async () => {
  await failToSignIn(ErrorNames.LOGIN_TEMPORARY_NOT_ALLOWED, { waitTime: 30 });
  jest.setSystemTime(Date.now() + 19_000);
  await settle(1000);
  expect(screen.getByText(/wait 10 seconds before/)).toBeTruthy();
});

it.each([
  [ErrorNames.LOGIN_TEMPORARY_NOT_ALLOWED, {}, /wait a moment before/],
  [ErrorNames.LOGIN_TEMPORARY_NOT_ALLOWED, { waitTime: 0 }, /wait a moment before/],
  [ErrorNames.LOGIN_FORBIDDEN, {}, 'Something went wrong. Please try again later.'],
])('explains %s %j and leaves the button enabled', async (name, data, message) => {
  await failToSignIn(name, data);
  await settle(1000);
  expect(screen.getByText(message)).toBeTruthy();
  expect(button('Sign In')).toBeEnabled();
});

it.each([
  [ErrorNames.ACCOUNT_LOCKED, /^Your account has been locked/],
  [ErrorNames.LOGIN_TEMPORARY_NOT_ALLOWED, /wait 9 seconds/],
])('has a screen reader announce %s once', async (name, message) => {
  const isOn = jest.spyOn(AccessibilityService, 'getIsScreenReaderEnabled').mockReturnValue(true);
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockClear();
  await failToSignIn(name, { waitTime: 9 });
  await settle(3000);
  isOn.mockRestore();
  expect(announce.mock.calls.map(([text]) => text)).toEqual([expect.stringMatching(message)]);
});

it('unlocks the account of the failed attempt, whatever was typed since', async () => {
  const requests = await failToSignIn(ErrorNames.ACCOUNT_LOCKED);
  await settle(1000);
  typeEmail('bob@example.com');
  fireEvent.press(screen.getByText('here'));
  await settle(1000);
  expect(requests.map(({ data }) => data)).toEqual([{ logonId: 'ann@example.com' }]);
  expect(screen.getByText(/no phone number associated with your account/)).toBeTruthy();
});

it.each(['header', 'swipe'])('goes back past a guarded screen by the %s', async (way) => {
  const { navigation } = render(<AccountLogin />, {
    route: Routes.Login({}),
    openedFrom: [Routes.Home(), Routes.Info(), Routes.UserOrders()],
  });
  await settle();
  const swipe = { source: navigation.getCurrentRoute()?.key, target: navigation.getRootState()?.key };
  if (way === 'header') fireEvent.press(button('Go back'));
  else act(() => navigation.dispatch({ ...StackActions.pop(1), ...swipe }));
  expect(navigation.getCurrentRoute()?.name).toBe('Info');
});

it.each([
  ['profile card', [[{ category: 'account screen', action: 'profile card', label: 'forgot password' }]]],
  ['global navigation', []],
])('opens the reset with the typed address, coming from the %s', async (eventAction, events) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear().mockReturnValue();
  const { navigation } = render(<AccountLogin />, { route: Routes.Login({ eventAction }) });
  await settle();
  typeEmail('ann@');
  fireEvent.press(button('Forgot Password?'));
  expect(navigation.getCurrentRoute()).toMatchObject({ name: 'PasswordReset', params: { email: 'ann@' } });
  expect(track.mock.calls).toEqual(events);
});

it('opens the reset with the address that the form shows after a return from sign-up', async () => {
  const { navigation } = render(<AccountLogin />, { route: Routes.Login({ email: 'ann@example.com' }) });
  await settle();
  typeEmail('bob@example.com');
  act(() => navigation.setParams({ email: 'cy@example.com' }));
  fireEvent.press(button('Forgot Password?'));
  expect(navigation.getCurrentRoute()?.params).toEqual({ email: 'cy@example.com' });
});

describe('a sign-in that takes its time', () => {
  const credentials = { email: 'ann@example.com', password: 'secret' };
  const start = async () => {
    serveApi({
      'GET /user': { data: { userId: 'ann', type: UserType.REGISTERED } },
      'GET /cart/partialItems': { data: { partialOrderItems: [] } },
      'GET /user/vehicles': { data: { vehicles: [] } },
      'GET /user/defaultStoreId': { data: {} },
      'GET /user/savedProducts': { data: { items: [] } },
    });
    const route = Routes.Login({ email: credentials.email });
    const rendered = render(<AccountLogin />, { route, openedFrom: ['Home'] });
    await settle();
    fireEvent.changeText(screen.getByPlaceholderText(/your Password/), credentials.password);
    fireEvent.press(button('Sign In'));
    return rendered;
  };

  it('remembers and reports the user although its screen has closed', async () => {
    const trackLogin = jest.spyOn(AnalyticsService, 'trackLogin');
    const { unmount } = await start();
    unmount();
    await settle(1000);
    expect(await firstValueFrom(repository.readUserCredentials())).toEqual(credentials);
    expect(trackLogin.mock.calls).toEqual([[credentials.email]]);
  });

  it('cannot be left before its end', async () => {
    const { navigation } = await start();
    for (const modal of screen.UNSAFE_getAllByType(Modal)) fireEvent(modal, 'requestClose');
    expect(navigation.getCurrentRoute()?.name).toBe('Login');
    await settle(1000);
    expect(navigation.getCurrentRoute()?.name).toBe('VelmoraPrompt');
  });
});

const stored = { email: 'Ann@example.com', password: 'old' };
it.each([
  ['bob@example.com', true, { email: 'bob@example.com', password: 'new' }],
  ['bob@example.com', false, undefined],
  ['ann@EXAMPLE.com', false, stored],
])('keeps the right credentials when %s signs in with "Remember me" %s', async (email, rememberMe, kept) => {
  await firstValueFrom(repository.writeUserCredentials(stored));
  of(undefined)
    .pipe(rememberCredentials({ email, password: 'new' }, rememberMe))
    .subscribe();
  await settle();
  expect(await firstValueFrom(repository.readUserCredentials())).toEqual(kept);
});
