import dayjs from 'dayjs';
import { formatCoupon } from './formatCoupon';
import { fakeReward } from './rewardsFixture';
import { formatEndDate, getExpiringSoonCoupons, sumValues } from './velmoraCouponUtils';

beforeEach(() => jest.useFakeTimers({ now: new Date(2020, 5, 17, 22) }));
afterEach(() => jest.useRealTimers());

test.each([
  [-7, '06/10/2020'],
  [-6, 'Last Thursday at 9:05 AM'],
  [-1, 'Yesterday at 9:05 AM'],
  [0, 'Today at 9:05 AM'],
  [1, 'Tomorrow at 9:05 AM'],
  [6, 'Tuesday at 9:05 AM'],
  [7, '06/24/2020'],
])('an end date %i days from today reads "%s"', (days, text) => {
  expect(formatEndDate(new Date(2020, 5, 17 + days, 9, 5).toISOString())).toBe(text);
});

test.each([5, '5', undefined])('a reward worth %p can be read', (value) => {
  const reward = fakeReward(value as number, { endDate: new Date(2020, 5, 17).toISOString() });
  expect(formatCoupon(reward)).toBe(`$${value ? 5 : 0}.00 Exp 06/17/2020`);
});

test('sums of rewards are exact to the cent', () => {
  expect(sumValues([1.1, 2.2].map((value) => fakeReward(value)))).toBe(3.3);
});

test('"soon" runs from now to exactly 30 days ahead', () => {
  const rewards = [-1, 0, 720, 721].map((hours) =>
    fakeReward(hours, { endDate: dayjs().add(hours, 'hour').toISOString() }),
  );
  expect(getExpiringSoonCoupons(rewards).map(({ value }) => value)).toEqual([0, 720]);
});
