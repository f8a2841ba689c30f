import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { expectLogged } from '@test/log';
import { startStore } from '@test/startStore';
import { getLastInAppReviewTimestamp } from '@/core/store/appLifecycle';
import { actions } from '@/core/store/velmora';
import { updateLastInAppReviewTimestamp } from '@/core/thunks/appLifecycleActions';
import { AppReviewModule } from '@/platform/system/AppReviewModule';
import { AppReviewService } from './AppReviewService';

const now = new Date(2025, 1, 28, 10).getTime();
const sixMonthsEarlier = new Date(2024, 7, 31, 10).getTime();

function start(tierName: string | undefined, lastAsked?: number) {
  jest.useFakeTimers({ now });
  const store = startStore();
  store.dispatch(actions.fetchMemberProfile.success({ tierName } as VelmoraProfile));
  if (lastAsked) store.dispatch(updateLastInAppReviewTimestamp(lastAsked));
  return {
    ask: jest.spyOn(AppReviewModule, 'requestReview').mockClear().mockResolvedValue(),
    subscription: AppReviewService.requestReviewDelayed().subscribe(),
    recorded: () => getLastInAppReviewTimestamp(store.getState()),
  };
}

test.each([
  ['Elite', undefined, true],
  ['Club', undefined, false],
  [undefined, undefined, false],
  ['VIP', sixMonthsEarlier, false],
  ['VIP', sixMonthsEarlier - 1, true],
])('tier %s, last asked at %s: asks is %s', async (tier, lastAsked, asks) => {
  const { ask, recorded } = start(tier, lastAsked);
  await jest.advanceTimersByTimeAsync(2000);
  expect(ask).toHaveBeenCalledTimes(asks ? 1 : 0);
  expect(recorded()).toBe(asks ? now + 2000 : lastAsked);
});

test('a shopper who leaves during the delay is not asked', async () => {
  const { ask, subscription } = start('VIP');
  await jest.advanceTimersByTimeAsync(1999);
  subscription.unsubscribe();
  await jest.advanceTimersByTimeAsync(1000);
  expect(ask).not.toHaveBeenCalled();
});

test('a failed prompt is logged and counts as asked', async () => {
  const { ask, recorded } = start('VIP');
  ask.mockRejectedValue(new Error('No store'));
  await jest.advanceTimersByTimeAsync(2000);
  expectLogged('warn', 'Error requesting in-app review');
  expect(recorded()).toBe(now + 2000);
});
