import { VelmoraCouponStatus } from '@client/contract/customer/loyaltyEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { Routes } from '@/core/navigation/Routes';
import { CartService } from '@/core/thunks/CartService';
import { fakeReward } from './rewardsFixture';
import { SelectableVelmoBucks } from './SelectableVelmoBucks';
import { VelmoBucks } from './VelmoBucks';
import { VelmoraCombineBoard } from './VelmoraCombineBoard';
import { VelmoraCouponsPicker } from './VelmoraCouponsPicker';
import { buildPromoCodeFromCoupon } from './velmoraCouponUtils';

const accepted = { data: { orderId: '1' } };
const press = (label: string | RegExp) => fireEvent.press(screen.getByLabelText(label));
beforeEach(() => signIn());
afterEach(() => jest.restoreAllMocks());

describe('a reward card', () => {
  test('applies once, however often it is pressed', async () => {
    const requests = serveApi({ 'POST /cart/promotion': accepted });
    const [track, setApplied] = [jest.fn(), jest.fn()];
    render(
      <VelmoBucks coupon={fakeReward(5)} trackGAEvent={track} setAppliedVelmoraPromoCode={setApplied} />,
    );
    press('Apply to Cart');
    press('Apply to Cart');
    await waitFor(() => expect(setApplied).toHaveBeenCalled());
    expect(setApplied.mock.calls).toEqual([
      [{ promoType: 'VL', active: true, amount: 5, code: 'VB5', name: '$5 off', couponType: 'VL5' }],
    ]);
    expect(requests.map(({ data }) => data)).toEqual([{ code: 'VB5' }]);
    expect(track).toHaveBeenCalledTimes(1);
  });

  test('explains that an empty cart takes no reward', async () => {
    const requests = serveApi({});
    render(<VelmoBucks coupon={fakeReward(5)} disabled />);
    press('Apply to Cart');
    await screen.findByText('Add an item to cart to apply Velmo Bucks...');
    expect(requests).toEqual([]);
  });

  test.each([
    [400, 'BadRequestError', /has already been applied$/],
    [403, 'ForbiddenError', /is invalid$/],
    [400, 'MoreThanOneVLPromoCode', /One at a time$/],
  ])('explains a refusal with %i %s', async (status, name, text) => {
    serveApi({ 'POST /cart/promotion': { status, data: { name, message: 'One at a time' } } });
    render(<VelmoBucks coupon={fakeReward(5)} />);
    press('Apply to Cart');
    await screen.findByText(text);
    expect(screen.getByText('Apply to Cart')).toBeVisible();
  });
});

const openCombineBoard = (values: number[]) =>
  render(<VelmoraCombineBoard />, {
    openedFrom: ['Home'],
    route: Routes.VelmoraCombineBoard({
      coupons: values.map((value) => fakeReward(value)),
      combineCouponsConfig: { enabled: true, tiers: [], maxValue: 20 },
    }),
  });

test('screen readers tell rewards of one value apart', () => {
  const coupon = fakeReward(5, { description: 'On oil' });
  render(<VelmoBucks coupon={coupon} />);
  expect(screen.getAllByHintText('$5 off, Expires 12/31/2099')).toEqual(screen.getAllByRole('button'));
  screen.rerender(<SelectableVelmoBucks coupon={coupon} />);
  expect(screen.getByRole('checkbox', { name: '$5 off' })).toBe(
    screen.getByHintText('On oil, Expires 12/31/2099'),
  );
});

test('combining takes two or more rewards that fit under the limit', () => {
  openCombineBoard([5, 10, 15, 20]);
  expect(screen.getByText('$--.--')).toBeVisible();
  expect(screen.getByLabelText('$20 off')).toBeDisabled();
  press('$5 off');
  expect(screen.getByLabelText('COMBINE')).toBeDisabled();
  press('$10 off');
  expect(screen.getByLabelText('$15 off')).toBeDisabled();
  press('$10 off');
  press('$15 off');
  expect(screen.getByText('$20.00')).toBeVisible();
  expect(screen.getByLabelText('COMBINE')).toBeEnabled();
});

test('a combination is tracked and sent once, and the board closes after its result', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const requests = serveApi({ 'POST /velmora/coupons/combine': { data: fakeReward(15) } });
  const { navigation } = openCombineBoard([5, 10]);
  press('$10 off');
  press('$5 off');
  const combine = screen.getByLabelText('COMBINE');
  fireEvent.press(combine);
  await screen.findByText('You have a new $15 Velmo Bucks available for use.');
  fireEvent.press(combine);
  press('OKAY');
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('Home'));
  expect(requests.map(({ data }) => data)).toEqual([{ coupons: ['VB5', 'VB10'] }]);
  expect(track.mock.calls.map(([{ label }]) => label)).toEqual(['combine', '$5, $10', 'okay']);
});

test('a failed combination keeps the choice', async () => {
  serveApi({ 'POST /velmora/coupons/combine': { status: 504 } });
  openCombineBoard([5, 10]);
  press('$10 off');
  press('$5 off');
  press('COMBINE');
  await screen.findByText(/^There was a problem/);
  press('OKAY');
  await waitFor(() => expect(screen.getByLabelText('COMBINE')).toBeEnabled());
  expect(screen.getByText('$15.00')).toBeVisible();
  expectLogged('error', 'Error combining Velmora coupons');
});

describe('the picker', () => {
  const apply = 'Apply Velmora Rewards';
  const open = () =>
    render(<VelmoraCouponsPicker />, {
      openedFrom: ['Home'],
      route: Routes.VelmoraCouponsPicker({
        appliedVelmoraPromoCode: buildPromoCodeFromCoupon(fakeReward(5)),
      }),
    });

  test('keeps the choice after a refusal, and returns to the cart once it is applied', async () => {
    const refresh = jest.spyOn(CartService, 'refresh');
    const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
    serveApi({
      'GET /velmora/coupons': {
        data: [fakeReward(5), fakeReward(7.5), fakeReward(15, { status: VelmoraCouponStatus.EXPIRED })],
      },
      'POST /cart/promotion': jest
        .fn()
        .mockReturnValueOnce({
          status: 400,
          data: { name: 'MoreThanOneVLPromoCode', message: 'One at a time' },
        })
        .mockReturnValue(accepted),
    });
    const { navigation } = open();
    expect(await screen.findAllByRole('radio')).toHaveLength(2);
    expect(screen.getByLabelText(apply)).toBeDisabled();
    press('$7.50 Exp 12/31/2099 Selector');
    press(apply);
    await screen.findByText(/There was a problem applying your coupon$/);
    press(apply);
    await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('Home'));
    expect(refresh.mock.calls).toEqual([[{ promoCodeToTrack: 'VB7.5' }]]);
    expect(track.mock.calls).toEqual([[expect.objectContaining({ label: 'VL7.5' })]]);
    expect(track.mock.invocationCallOrder[0]).toBeLessThan(refresh.mock.invocationCallOrder[0] ?? 0);
  });

  test('reports a failed load', async () => {
    serveApi({ 'GET /velmora/coupons': { status: 400, data: { name: ErrorNames.BAD_REQUEST } } });
    open();
    await screen.findByText(/^Oops, something went wrong!/);
    expect(screen.getByText('No Rewards Available')).toBeVisible();
  });
});
