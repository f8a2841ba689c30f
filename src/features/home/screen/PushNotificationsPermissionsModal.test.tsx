import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { signIn } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { actions, getLastPushPermissionRequestTimestamp } from '@/core/store/appLifecycle';
import { type PermissionStatus, permissions } from '@/platform/device/permissions';
import { PushNotificationsPermissionsModal } from './PushNotificationsPermissionsModal';

const DAY = 86_400_000;

async function settle() {
  await act(() => jest.advanceTimersByTimeAsync(500));
  await act(() => jest.advanceTimersByTimeAsync(1000));
}
const isShown = () => screen.queryByText('Enable Notifications') !== null;

type Situation = { isMember?: boolean; daysAgo?: number; status?: PermissionStatus | 'failure' };

async function open({ isMember = true, daysAgo, status = 'denied' }: Situation = {}) {
  if (isMember) await signIn();
  jest.useFakeTimers();
  const check = jest.spyOn(permissions, 'check');
  if (status === 'failure') check.mockRejectedValue(new Error('No answer'));
  else check.mockResolvedValue(status);
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  const store = startStore();
  if (daysAgo) store.dispatch(actions.updateLastPushPermissionRequestTimestamp(Date.now() - daysAgo * DAY));
  render(<PushNotificationsPermissionsModal />, { store });
  await settle();
  return { track, getAnswerTime: () => getLastPushPermissionRequestTimestamp(store.getState()) };
}

afterEach(() => jest.restoreAllMocks());

test.each<[Situation, boolean]>([
  [{}, true],
  [{ daysAgo: 30.1 }, true],
  [{ daysAgo: 29.9 }, false],
  [{ isMember: false }, false],
  [{ status: 'granted' }, false],
  [{ status: 'blocked' }, false],
  [{ status: 'failure' }, false],
])('with %j the prompt shows: %s', async (situation, expected) => {
  await open(situation);
  expect(isShown()).toBe(expected);
});

test('"Notify Me" stores the preference, and the prompt stays until the system has its answer', async () => {
  const update = jest.spyOn(PushNotificationsService, 'updateUserPushPreference').mockResolvedValue();
  let answer = (_status: PermissionStatus) => {};
  jest.spyOn(permissions, 'request').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const { track, getAnswerTime } = await open();
  fireEvent.press(screen.getByText('Notify Me'));
  fireEvent.press(screen.getByText('Notify Me'));
  await settle();
  expect(track.mock.calls).toEqual([
    [{ category: 'push notifications', action: 'Notify Me', label: 'click' }],
  ]);
  expect(update.mock.calls).toEqual([[true]]);
  expect([isShown(), getAnswerTime()]).toEqual([true, undefined]);

  answer('denied');
  await settle();
  expect([isShown(), getAnswerTime()]).toEqual([false, expect.any(Number)]);
});

test('after a failed system request "Maybe Later" still closes the prompt', async () => {
  jest.spyOn(PushNotificationsService, 'updateUserPushPreference').mockResolvedValue();
  jest.spyOn(permissions, 'request').mockRejectedValue(new Error('No dialog'));
  const { track, getAnswerTime } = await open();
  fireEvent.press(screen.getByText('Notify Me'));
  await settle();
  expectLogged('error', 'Push Notifications: Could not request the permission');
  expect([isShown(), getAnswerTime()]).toEqual([true, undefined]);

  fireEvent.press(screen.getByText('Maybe Later'));
  await settle();
  expect(track).toHaveBeenLastCalledWith({
    category: 'push notifications',
    action: 'Maybe Later',
    label: 'click',
  });
  expect([isShown(), getAnswerTime()]).toEqual([false, expect.any(Number)]);
});
