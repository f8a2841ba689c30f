import { fakeOrderItem, fakeProduct } from '@test/fakes';
import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { Routes } from '@/core/navigation/Routes';
import type { ProductPromotion } from '../pricing/useProductPrices';
import { BonusPoints } from './BonusPoints';
import { ProductPromotionTeaser } from './ProductPromotionTeaser';
import { PromotionEligibility } from './PromotionEligibility';

describe('the teaser', () => {
  const tiers = [10, 20].map((percentOff) => ({ percentOff, minPurchase: 0, maxDiscount: 50 }));
  const active: ProductPromotion = { status: 'ok', info: { name: 'Daily', type: 'percentage-off', tiers } };
  const props = {
    productPricingDiscount: { tier: 1, priceByTier: [null, 80] },
    productPromotion: active,
    promoTitle: 'Up to 20% off',
    promoCode: 'SAVE',
    showPromoDetailsModal: jest.fn(),
  };
  const details = Routes.ProductDetails({ productId: '1' });

  test.each([
    [details, 'SAVE', [[{ category: 'product detail screen', action: 'view_promotion', label: 'SAVE' }]]],
    [details, undefined, []],
    [Routes.CartCheckout(), 'SAVE', []],
  ])('on %j with the code %s opens the tray', (route, promoCode, events) => {
    const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReset().mockImplementation();
    const open = jest.fn();
    render(<ProductPromotionTeaser {...props} promoCode={promoCode} showPromoDetailsModal={open} />, {
      route,
    });
    fireEvent.press(screen.getByText('As low as $80.00 (20% Off) Get Promo Code'));
    expect(track.mock.calls).toEqual(events);
    expect(open).toHaveBeenCalledTimes(1);
  });

  test.each([
    { productPromotion: undefined },
    { productPromotion: { status: 'not-active' } as const },
    { productPricingDiscount: { tier: 0, priceByTier: [null, 80] } },
    { productPricingDiscount: { tier: 2, priceByTier: [90, 80, 70] } },
  ])('is absent with %j', (change) => {
    render(<ProductPromotionTeaser {...props} {...change} />);
    expect(screen.queryByText(/As low as/)).toBeNull();
  });
});

const line = (...excludedFromDiscountNames: string[]) =>
  fakeOrderItem({ excludedFromPromotions: true, excludedFromDiscountNames });

test.each([
  [undefined, fakeProduct()],
  ['discounts', fakeProduct({ excludedFromPromotions: true })],
  ['SAVE promotion', line('SAVE')],
  ['SAVE, STOP promotions', line('SAVE', 'STOP')],
  ['discounts', line()],
])('an item is excluded from %s', (what, item) => {
  render(<PromotionEligibility item={item} />);
  expect(screen.queryByText(/Excluded/)?.props.children).toBe(
    what && `Excluded from ${what}, except Velmora rewards`,
  );
});

test.each([
  ['3X', '3 times Velmora Bonus Points', []],
  ['50', '50  Velmora Bonus Points', []],
  ['2x+', '2x+  Velmora Bonus Points', ['Missing asset for +']],
  ['', undefined, []],
])('bonus points "%s" are read as "%s"', (points, label, errors) => {
  render(<BonusPoints points={points} />);
  expect(screen.queryByLabelText(/Bonus/)?.props.accessibilityLabel).toBe(label);
  expect(loggedMessages('error')).toEqual(errors);
});
