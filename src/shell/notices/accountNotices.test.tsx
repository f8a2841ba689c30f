import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { actions, getIsUserPasswordExpired, getLockedOutUserEmail } from '@/core/store/identity';
import { startApp } from '@/core/thunks/thunkFixture';
import { AccountLocked } from './AccountLocked';
import { ExpiredPassword } from './ExpiredPassword';

const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));

describe('a locked account', () => {
  async function start() {
    const { server, respond, ...store } = await startApp();
    jest.useFakeTimers();
    const { navigation } = render(<AccountLocked />, { store });
    act(() => void store.dispatch(actions.setLockedOutUserEmail('ann@example.com')));
    return { server, respond, navigation, isOpen: () => !!getLockedOutUserEmail(store.getState()) };
  }
  const unlock = () => fireEvent.press(screen.getByText('here'));

  it('is unlocked by the phone that belongs to it', async () => {
    const { respond, navigation, isOpen } = await start();
    respond({ 'POST /user/passwordResetStatus': { logonId: 'ann', phoneNumber: '9195550142' } });
    unlock();
    await settle();
    expect(navigation.getCurrentRoute()).toMatchObject({
      name: 'PasswordResetChooseMethod',
      params: { email: 'ann@example.com', maskedPhoneNumber: '(•••) •••-••42' },
    });
    expect(isOpen()).toBe(false);
  });

  it.each([
    ['has no phone', { data: { logonId: 'ann' } }, /there's no phone number associated with your account/],
    ['is unknown', { status: 404, data: { name: ErrorNames.NOT_FOUND } }, /does not match our records/],
    [
      'can not be asked for',
      { status: 400, data: { name: ErrorNames.BAD_REQUEST } },
      /! Something went wrong$/,
    ],
  ])('that %s stays locked, and the user learns why', async (_, respond, message) => {
    const { server, navigation, isOpen } = await start();
    server.respondNext('POST /user/passwordResetStatus', respond);
    unlock();
    await settle();
    expect(screen.getByText(message)).toBeTruthy();
    expect(isOpen()).toBe(false);
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
  });

  it('makes room for the page of customer care', async () => {
    const { navigation, isOpen } = await start();
    fireEvent.press(screen.getByRole('link', { name: 'Customer Care' }));
    expect(navigation.getCurrentRoute()?.name).toBe('DynamicPage');
    expect(isOpen()).toBe(false);
  });

  it('opens nothing once the notice is closed', async () => {
    const { respond, navigation, isOpen } = await start();
    respond({ 'POST /user/passwordResetStatus': { logonId: 'ann', phoneNumber: '9195550142' } });
    unlock();
    fireEvent.press(screen.getByLabelText('Close Warning'));
    await settle();
    expect(isOpen()).toBe(false);
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
  });
});

it.each(['Reset Password', 'Close Warning'])('an expired password leads to a new one: "%s"', (name) => {
  const { store, navigation } = render(<ExpiredPassword />);
  act(() => void store.dispatch(actions.setIsUserPasswordExpired(true)));
  fireEvent.press(screen.getByRole('button', { name }));
  expect(navigation.getCurrentRoute()?.name).toBe('PasswordReset');
  expect(getIsUserPasswordExpired(store.getState())).toBe(false);
});
