import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { fakeCart, fakeProduct } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { CartService } from '@/core/thunks/CartService';
import type { ProductPromotion } from '../pricing/useProductPrices';
import { DailyPromotionInfo } from './DailyPromotionInfo';

const standard = { promoCode: 'Save20', promoTitle: 'Up to 20% off', promoDescription: 'Online only.' };
const tier = (minPurchase: number, percentOff: number) => ({ minPurchase, percentOff, maxDiscount: 99 });
const promotion: ProductPromotion = {
  status: 'ok',
  info: { name: 'Daily', type: 'percentage-off', tiers: [tier(0, 5), tier(0.4, 10), tier(49.99, 20)] },
};
const price = {
  id: '1',
  loading: false,
  item: {
    id: '1',
    unitPrice: 40,
    regularRetail: 40,
    promotion: { tier: 2, priceByTier: [null, 36, 32, 30] },
  },
};

const cartWith = (...codes: string[]) => ({
  data: { ...fakeCart(), allAddedPromoCodes: codes.map((code) => ({ code })) },
});
const refusal = (name: ErrorNames) => ({ status: 400, data: { name, message: 'Refused' } });

const applyButton = () => screen.findByRole('button', { name: 'Tap to Apply SAVE20 to the Cart' });
const appliedBox = () => screen.findByText('SAVE20 Applied to Cart');

async function openTray(
  responses: Parameters<typeof serveApi>[0] = {},
  route: RouteTarget = Routes.ProductDetails({ productId: '1' }),
) {
  setFlag(LaunchDarklyFlags.ConfigureDailyPromotion, { standard });
  const requests = serveApi({ 'GET /cart/light': cartWith(), 'POST /cart/promotion': {}, ...responses });
  await signIn();
  const view = render(
    <DailyPromotionInfo product={fakeProduct()} price={price} productPromotion={promotion} />,
    {
      route,
    },
  );
  fireEvent.press(await screen.findByText('Get Promo Code'));
  return { ...view, requests };
}

afterEach(() => jest.restoreAllMocks());

it('lists the tiers that apply to the product', async () => {
  await openTray();
  await applyButton();
  const rows = screen.getAllByTestId('Price By Tier');
  expect(rows).toHaveLength(2);
  expect(rows[0]).toHaveTextContent('10% Off Order:$36.00');
  expect(rows[1]).toHaveTextContent('20% Off , Minimum $50 Order:$32.00');
});

it.each([
  ['ProductDetails', Routes.ProductDetails({ productId: '1' }), 'product details screen', 1],
  ['SavedForLater', Routes.SavedForLater(), 'saved for later screen', 0],
])('applies the code once and reports it from %s', async (_, route, locationId, gaEvents) => {
  const [trackGAEvent, trackView, trackSelect] = (
    ['trackGAEvent', 'trackViewPromotion', 'trackSelectPromotion'] as const
  ).map((name) => jest.spyOn(AnalyticsService, name).mockImplementation());
  const refresh = jest.spyOn(CartService, 'refresh');
  const { requests } = await openTray({}, route);
  const button = await applyButton();
  trackGAEvent?.mockClear();
  fireEvent.press(button);
  fireEvent.press(button);
  await appliedBox();

  expect(requests.filter(({ method }) => method === 'post').map(({ data }) => data)).toEqual([
    { code: 'Save20' },
  ]);
  const report = {
    promoCode: 'Save20',
    promoName: 'Up to 20% off',
    creativeName: 'daily promotion',
    creativeSlot: 'product promotion teaser',
    locationId,
  };
  expect(trackView?.mock.calls).toEqual([[{ ...report, orderItems: fakeCart().orderItems }]]);
  expect(trackSelect?.mock.calls).toEqual([[report]]);
  expect(trackGAEvent).toHaveBeenCalledTimes(gaEvents);
  expect(refresh).toHaveBeenCalledTimes(1);
});

it('shows a code that the cart holds as applied', async () => {
  await openTray({ 'GET /cart/light': cartWith('Save20') });
  await appliedBox();
  expect(screen.queryByText(/Tap to Apply/)).toBeNull();
});

it.each([
  ['holds it in another letter case', cartWith('SAVE20')],
  ['cannot be checked', refusal(ErrorNames.BAD_STATE)],
])('offers the code when the cart %s, and takes a duplicate for success', async (_, cart) => {
  await openTray({
    'GET /cart/light': cart,
    'POST /cart/promotion': refusal(ErrorNames.DUPLICATE_PROMOCODE),
  });
  fireEvent.press(await applyButton());
  await appliedBox();
  expect(screen.queryByText(/Oops/)).toBeNull();
});

it('keeps the button when the code is refused', async () => {
  await openTray({ 'POST /cart/promotion': refusal(ErrorNames.BAD_STATE) });
  fireEvent.press(await applyButton());
  await screen.findAllByText(/Sorry, this promo code can't be used now\./);
  expect(await applyButton()).toBeEnabled();
  expectLogged('error', 'Error applying the promo code');
});

it("offers the code that the prices are loaded with, not yesterday's", async () => {
  await openTray();
  await applyButton();
  setFlag(LaunchDarklyFlags.ConfigureDailyPromotion, { standard: { ...standard, promoCode: 'Today15' } });
  act(announcePriceChange);
  await screen.findByRole('button', { name: 'Tap to Apply TODAY15 to the Cart' });
});

it('stays open while the prices load again', async () => {
  const { rerender } = await openTray();
  await applyButton();
  rerender(
    <DailyPromotionInfo
      product={fakeProduct()}
      price={{ id: '1', loading: true }}
      productPromotion={promotion}
    />,
  );
  expect(screen.getByText('Online only.')).toBeVisible();
  expect(screen.queryByText('Get Promo Code')).toBeNull();
});

it('reopens once after the exclusions page', async () => {
  const { navigation } = await openTray();
  const trayIsGone = () =>
    waitFor(() => expect(screen.queryByText('Online only.', { hidden: true })).not.toBeOnTheScreen());
  await applyButton();
  fireEvent.press(screen.getByText('View Promotional Exclusions'));
  expect(navigation.getCurrentRoute()?.name).toBe('PurchaseTerms');
  await trayIsGone();

  act(() => navigation.goBack());
  await applyButton();
  fireEvent.press(screen.getByLabelText('Close Tray'));
  await trayIsGone();

  act(() => navigation.navigate('CoreChargeInfo'));
  await act(async () => navigation.goBack());
  expect(screen.queryByText('Online only.')).toBeNull();
});
