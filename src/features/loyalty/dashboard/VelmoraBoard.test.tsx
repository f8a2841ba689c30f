import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { VelmoraCouponStatus, VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { firstValueFrom } from 'rxjs';
import type { DashboardSection } from '@/core/actions/dashboardSections';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { actions as cart } from '@/core/store/cart';
import { actions as velmora } from '@/core/store/velmora';
import { outdated$ } from '@/core/streams/useRestartOnFocus';
import { combineRewards } from '../rewards/combineRewards';
import { fakeMember, fakeReward } from '../rewards/rewardsFixture';
import { VelmoraBoard } from './VelmoraBoard';
import { VelmoraDashLayout } from './VelmoraDashLayout';
import { getTotalSpentAmount } from './velmoraUtils';

afterEach(() => jest.restoreAllMocks());

const refusal = { status: 400, data: { name: ErrorNames.BAD_REQUEST } };
const config = { enabled: true, tiers: ['VIP', 'Elite'], maxValue: 20 };

async function openBoard(responses: Parameters<typeof serveApi>[0], expandedSection?: DashboardSection) {
  serveApi({
    'GET /velmora/profile': { data: fakeMember() },
    'GET /velmora/coupons': { data: [] },
    'GET /velmora/coupons/combine/config': { data: config },
    'GET /cart/light': { data: { appliedVelmoraPromoCode: { code: 'VB5' } } },
    'GET /deals': { data: { deals: [] } },
    ...responses,
  });
  await signIn({ loyaltyNumber: '7001' });
  const rendered = render(<VelmoraBoard />, { route: Routes.Velmora({ expandedSection }) });
  await screen.findByText('About Velmora');
  return rendered;
}

const visitAnotherScreen = async () => {
  await act(async () => NavigationService.navigate(Routes.SignUp()));
  await act(async () => NavigationService.pop());
};

test.each([
  [VelmoraTierName.CLUB, '$76 to reach VIP', 124, true, ['Club, reached']],
  [VelmoraTierName.VIP, '$76 to reach ELITE', 324, false, ['Club, reached', 'VIP, reached']],
  [VelmoraTierName.ELITE, '120/500', 624, false, []],
])('the summary of a %s member', async (tierName, text, position, cannotCombine, reached) => {
  await openBoard({ 'GET /velmora/profile': { data: fakeMember({ tierName }) } });
  expect(screen.getByText(text)).toBeVisible();
  expect(screen.getByText('Spend $0.00 to Next $5 Velmo Bucks')).toBeVisible();
  expect(getTotalSpentAmount(fakeMember({ tierName }))).toBe(position);
  expect(screen.queryAllByLabelText(/reached/).map(({ props }) => props.accessibilityLabel)).toEqual(reached);
  await screen.findByRole('button', {
    name: 'Combine Velmo Bucks (VIP & Elite Only)',
    disabled: cannotCombine,
  });
});

test('redeemed rewards are hidden, and only active, unapplied ones go to the combine board', async () => {
  const rewards = [
    fakeReward(5),
    fakeReward(10),
    fakeReward(15, { status: VelmoraCouponStatus.EXPIRED, endDate: '2020-03-16T12:00:00' }),
    fakeReward(20, { status: VelmoraCouponStatus.REDEEMED }),
  ];
  const { navigation } = await openBoard(
    {
      'GET /velmora/coupons': { data: rewards },
      'GET /velmora/profile': { data: fakeMember({ tierName: VelmoraTierName.VIP }) },
    },
    'velmo-bucks',
  );
  await screen.findByText('Applied');
  expect(screen.getByText('Expired 03/16/2020')).toBeVisible();
  expect(screen.queryByText('$20 off')).toBeNull();
  fireEvent.press(screen.getByText(/^Combine Velmo Bucks/));
  await act(async () => {});
  expect(navigation.getCurrentRoute()?.params).toEqual({
    coupons: [rewards[1]],
    combineCouponsConfig: config,
  });
});

test('gas rewards open by hand with an event, and new route params close them without one', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const { navigation } = await openBoard({
    'GET /velmora/profile': { data: fakeMember({ gasRewards: { phone: '19195550142' } }) },
    'GET /velmora/gasRewards/config': {
      data: { velmoBucksAmount: 5, rewardAmount: 0.05, pointsEarned: 500 },
    },
    'GET /velmora/gasRewards/balance': {
      data: {
        combinedRewardAmount: 0.1,
        promotions: [{ rewardAmount: 0.1, expires: '2021-11-30 23:59:59' }],
      },
    },
  });
  fireEvent.press(await screen.findByLabelText('Gas Rewards with Shell'));
  for (const text of [
    'Nov 30, 2021',
    '919 555 0142',
    'Earn $5 Velmo Bucks & $0.05/gal Gas Rewards every 500 points',
  ]) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
  act(() => navigation.setParams({ expandedSection: 'velmo-bucks' }));
  expect(screen.getByLabelText('Gas Rewards with Shell')).toBeCollapsed();
  expect(screen.getByRole('button', { name: 'Velmo Bucks' })).toBeExpanded();
  expect(track.mock.calls).toEqual([
    [{ category: 'account screen', action: 'velmora card', label: 'gas rewards' }],
  ]);
});

test('the missed-receipt section follows its flag and leads to the claim', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const { navigation } = await openBoard({}, 'add-receipt');
  expect(screen.queryByText('Add a Missed Receipt')).not.toBeOnTheScreen();
  await act(async () => setFlag(LaunchDarklyFlags.EnableVelmoraAddReceipt, true));
  fireEvent.press(await screen.findByText('Add Receipt'));
  await act(async () => {});
  expect(navigation.getCurrentRoute()?.name).toBe('VelmoraAddReceipt');
  expect(track.mock.calls).toEqual([
    [{ category: 'velmora dashboard', action: 'add a receipt', label: 'click' }],
  ]);
});

test('a reward can be applied to what was put into the cart on another device', async () => {
  await openBoard(
    {
      'GET /velmora/coupons': { data: [fakeReward(5)] },
      'GET /cart/light': { data: { orderItems: [{ quantity: 1 }] } },
      'POST /cart/promotion': { data: { orderId: '1' } },
    },
    'velmo-bucks',
  );
  fireEvent.press(await screen.findByText('Apply to Cart'));
  await screen.findByText('Applied');
  expect(screen.queryByText(/^At least one item must be placed/)).toBeNull();
});

test('failed rewards are reported and can be loaded again; a failed cart only hides combining', async () => {
  const rewards = jest
    .fn()
    .mockReturnValueOnce(refusal)
    .mockReturnValue({ data: [fakeReward(5)] });
  await openBoard({ 'GET /velmora/coupons': rewards, 'GET /cart/light': refusal }, 'velmo-bucks');
  await screen.findByText(/^Oops.*Error while loading Velmora coupons$/);
  expect(screen.getByText('Error while loading Velmora coupons')).toBeVisible();
  expect(screen.queryByText(/^There are no/)).toBeNull();
  expect(screen.queryByText(/^Combine/)).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Try Again' }));
  await screen.findByText('Show Barcode');
});

test('without the profile, the rewards can still be used at the register', async () => {
  await openBoard(
    { 'GET /velmora/profile': { status: 500 }, 'GET /velmora/coupons': { data: [fakeReward(5)] } },
    'velmo-bucks',
  );
  await screen.findByText('Oops, something went wrong!');
  expect(screen.getByRole('button', { name: 'Show Barcode' })).toBeVisible();
  expect(screen.queryByText(/^Combine/)).toBeNull();
});

test('until the profile arrives, the member is shown as last known, or else a spinner above the rewards', async () => {
  const profile = heldBack({ data: fakeMember({ amountToNextTier: 60 }) });
  serveApi({ 'GET /velmora/profile': profile.respond, 'GET /deals': { data: { deals: [] } } });
  await signIn({ loyaltyNumber: '7001' });
  const { store } = render(
    <VelmoraDashLayout
      coupons={[]}
      couponsStatus="loaded"
      appliedVelmoraPromoCode={undefined}
      setAppliedVelmoraPromoCode={jest.fn()}
      combineCouponsConfig={undefined}
    />,
    { route: Routes.Velmora({}) },
  );
  await screen.findByLabelText('Loading Indicator');
  expect(screen.queryByLabelText('Loading')).toBeNull();
  expect(screen.getByText('About Velmora')).toBeVisible();
  act(() => void store.dispatch(velmora.fetchMemberProfile.success(fakeMember())));
  expect(screen.getByText('$76 to reach VIP')).toBeVisible();
  await act(async () => profile.release());
  await screen.findByText('$60 to reach VIP');
});

test('while the rewards load, the spinner of the dashboard is the only one', async () => {
  const rewards = heldBack({ data: [] });
  await openBoard({
    'GET /velmora/coupons': rewards.respond,
    'GET /velmora/profile': heldBack({ data: fakeMember() }).respond,
  });
  expect(screen.queryByLabelText('Loading Indicator')).toBeNull();
  await act(async () => rewards.release());
  expect(screen.getByLabelText('Loading Indicator')).toBeVisible();
});

test('a failed reload keeps the summary, the rewards and which one is applied', async () => {
  let status = 200;
  await openBoard(
    {
      'GET /velmora/profile': () => ({ status, data: fakeMember() }),
      'GET /velmora/coupons': () => ({ status, data: [fakeReward(5)] }),
      'GET /cart/light': () => ({ status, data: { appliedVelmoraPromoCode: { code: 'VB5' } } }),
    },
    'velmo-bucks',
  );
  await screen.findByText('Applied');
  status = 500;
  await visitAnotherScreen();
  await screen.findByText(/^Oops, something went wrong!/);
  expect(screen.getByText('Show Barcode')).toBeVisible();
  expect(screen.getByText('Applied')).toBeVisible();
  expect(screen.getByText(/^Combine Velmo Bucks/)).toBeVisible();
  expect(screen.getByText('$76 to reach VIP')).toBeVisible();
});

test('a reward is marked as applied until the cart no longer holds it', async () => {
  const lateCart = heldBack({ data: {} });
  const application = heldBack({ data: { orderId: '1' } });
  const { store } = await openBoard(
    {
      'GET /velmora/coupons': { data: [fakeReward(5)] },
      'GET /cart/light': jest.fn(lateCart.respond).mockReturnValueOnce(Promise.resolve({ data: {} })),
      'POST /cart/promotion': application.respond,
    },
    'velmo-bucks',
  );
  const partialOrderItems = [{ quantity: 1 } as PartialOrderItem];
  act(() => void store.dispatch(cart.getPartialOrderItems.success({ partialOrderItems, orderId: '1' })));
  await screen.findByText('Apply to Cart');
  await visitAnotherScreen();
  // The cart that arrives between the press and its outcome doesn't hold the reward yet.
  fireEvent.press(screen.getByText('Apply to Cart'));
  await act(async () => lateCart.release());
  await act(async () => application.release());
  await screen.findByText('Applied');
  await visitAnotherScreen();
  await screen.findByText('Apply to Cart');
});

test('the rewards can be shown at the register while the offers and the cart still load', async () => {
  const never = () => new Promise<never>(() => {});
  await openBoard(
    { 'GET /velmora/coupons': { data: [fakeReward(5)] }, 'GET /deals': never, 'GET /cart/light': never },
    'velmo-bucks',
  );
  await screen.findByText('Show Barcode');
  // In its section, and not over the screen.
  await screen.findByLabelText('Loading Indicator', { includeHiddenElements: true });
  await waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull());
});

test('the offers and gas rewards of a dashboard that was left open are those of today', async () => {
  const offers = ['Today only', 'New today'].map((title) => ({ type: 'other', id: '1', title, details: [] }));
  const promotions = ['2027-01-01', '2027-01-02'].map((date) => ({ rewardAmount: 0.1, expires: date }));
  await openBoard(
    {
      'GET /velmora/profile': { data: fakeMember({ gasRewards: { phone: '19195550142' } }) },
      'GET /velmora/gasRewards/config': {
        data: { velmoBucksAmount: 5, rewardAmount: 0.05, pointsEarned: 500 },
      },
      'GET /velmora/gasRewards/balance': () => ({
        data: { combinedRewardAmount: 0.1, promotions: promotions.splice(0, 1) },
      }),
      'GET /deals': () => ({ data: { deals: offers.splice(0, 1) } }),
    },
    'offers',
  );
  await screen.findByText('Today only');
  fireEvent.press(await screen.findByLabelText('Gas Rewards with Shell'));
  expect(screen.getByText('Jan 1, 2027')).toBeOnTheScreen();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60 * 60 * 1000);
  await act(async () => outdated$.next());
  clock.mockRestore();
  await screen.findByText('New today');
  await screen.findByText('Jan 2, 2027');
});

test('does not say that there are no rewards before it knows', async () => {
  const rewards = heldBack({ data: [] });
  await openBoard({ 'GET /velmora/coupons': rewards.respond }, 'velmo-bucks');
  expect(screen.queryByText(/^There are no/)).toBeNull();
  rewards.release();
  await screen.findByText('There are no velmo bucks in your account at the moment.');
});

test('combined rewards are gone, even if the list cannot be loaded again', async () => {
  const rewards = [fakeReward(1), fakeReward(2), fakeReward(7)];
  await openBoard(
    {
      'GET /velmora/coupons': jest.fn().mockReturnValueOnce({ data: rewards }).mockReturnValue(refusal),
      'POST /velmora/coupons/combine': { data: fakeReward(3) },
    },
    'velmo-bucks',
  );
  await screen.findByText('$1 off');
  await firstValueFrom(combineRewards(rewards.slice(0, 2), rewards));
  await visitAnotherScreen();
  await screen.findByText(/^Oops/);
  expect(screen.queryByText(/^\$[12] off/)).toBeNull();
  expect(screen.getByText('$7 off')).toBeVisible();
});
