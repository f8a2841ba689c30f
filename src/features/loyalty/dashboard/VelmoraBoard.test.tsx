import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { VelmoraCouponStatus, VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { DashboardSection } from '@/core/actions/dashboardSections';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { actions as cart } from '@/core/store/cart';
import { fakeMember, fakeReward } from '../rewards/rewardsFixture';
import { VelmoraBoard } from './VelmoraBoard';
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
  [VelmoraTierName.CLUB, '$76 to reach VIP', 124, true, ['Reached', 'Not reached', 'Not reached']],
  [VelmoraTierName.VIP, '$76 to reach ELITE', 324, false, ['Reached', 'Reached', 'Not reached']],
  [VelmoraTierName.ELITE, '120/500', 624, false, []],
])('the summary of a %s member', async (tierName, text, position, cannotCombine, reached) => {
  await openBoard({ 'GET /velmora/profile': { data: fakeMember({ tierName }) } });
  expect(screen.getByText(text)).toBeVisible();
  expect(screen.getByText('Spend $0.00 to Next $5 Velmo Bucks')).toBeVisible();
  expect(getTotalSpentAmount(fakeMember({ tierName }))).toBe(position);
  expect(screen.queryAllByLabelText(/reached$/i).map(({ props }) => props.accessibilityLabel)).toEqual(
    reached,
  );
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

test('a failed reload empties the list and says so, but keeps the summary', async () => {
  let status = 200;
  await openBoard(
    {
      'GET /velmora/profile': () => ({ status, data: fakeMember() }),
      'GET /velmora/coupons': () => ({ status, data: [fakeReward(5)] }),
    },
    'velmo-bucks',
  );
  await screen.findByText('Show Barcode');
  status = 500;
  await visitAnotherScreen();
  await screen.findByText('Oops, something went wrong! Error while loading Velmora coupons');
  expect(screen.getByText('There are no velmo bucks in your account at the moment.')).toBeVisible();
  expect(screen.getByText('$76 to reach VIP')).toBeVisible();
});

test('without the cart, which may hold one of the rewards, none can be combined', async () => {
  await openBoard(
    { 'GET /cart/light': refusal, 'GET /velmora/coupons': { data: [fakeReward(5)] } },
    'velmo-bucks',
  );
  await screen.findByText('Apply to Cart');
  expect(screen.queryByText(/^Combine/)).toBeNull();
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
