import type { OrderPrice, PromoCode } from '@client/contract/commerce/cart';
import { fakeCart, fakeOrderItem } from '@test/fakes';
import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { CartSummary } from './CartSummary';
import { OrderPricing } from './OrderPricing';
import { constructPricing } from './pricingConstructors';

const promo = (code: string, amount: number, active = true): PromoCode => ({
  code,
  name: 'Deal',
  amount,
  active,
  promoType: null,
});
const shownText = () =>
  screen
    .getAllByText(/./)
    .map(({ props }) => props.children)
    .join('|');
const orderOf = (orderPrice: object) => ({
  orderId: '1',
  ...(fakeCart().orderPrice as OrderPrice),
  subTotal: 50,
  totalTax: 3,
  ...orderPrice,
});
const giftCardPayment = { amount: 20, account: 'XXXXXXXXXXXX1234' };

test.each([
  [{}, 'Estimated Shipping|Free|Estimated Tax|$3.00|Order Total|$53.00'],
  [
    { addressIsSet: true, giftCardPayment },
    'Shipping|Free|Tax|$3.00|Gift card ending in 1234|-$20.00|Balance Due|$0.00',
  ],
])('the cart summary with %j', (props, rows) => {
  render(
    <CartSummary order={orderOf({ total: 53, balanceDue: 0 })} orderItems={[fakeOrderItem()]} {...props} />,
  );
  expect(shownText()).toBe(`Order Summary (0 items)|Subtotal|$50.00|${rows}`);
});

test('savings are broken down into active codes, the reward and bundles', () => {
  const bundle = promo('OIL', -4);
  render(
    <OrderPricing
      pricing={{ subTotal: 50, totalAdjustment: -12 }}
      allAddedPromoCodes={[promo('ON', -3), promo('OFF', -9, false)]}
      appliedVelmoraPromoCode={{ amount: -5 }}
      orderItemsLevelPromos={[bundle]}
      discountedProducts={[
        { manufacturerName: 'Pro', productName: 'Oil', promoCodes: [bundle] },
        { manufacturerName: 'Pro', productName: 'Pads', promoCodes: [promo('ON', -3)] },
      ]}
    />,
  );
  expect(shownText()).toContain(
    'Total Savings|-$12.00|Promotional Discounts|-$3.00|ON - Deal|Velmora Reward|-$5.00|Bundled Items Discount|-$4.00|Pro Oil|Estimated Tax',
  );
});

test('a placed order lists its discounted products, shows free shipping as an amount and explains core charges', () => {
  const { navigation } = render(
    <OrderPricing
      pricing={{ subTotal: 50, totalAdjustment: -3, totalCoreCharge: 22, totalShipping: 0 }}
      itemCount={1}
      hasShippedItems
      addressIsSet
      discountedProducts={[{ manufacturerName: 'Pro', productName: 'Pads' }]}
    />,
  );
  expect(shownText()).toBe(
    'Order Summary|Subtotal (1 item)|$50.00|Total Savings|-$3.00|Pro Pads|Refundable Core Charges|$22.00|Shipping|$0.00|Tax|$0.00',
  );
  fireEvent.press(screen.getByLabelText('Core charge details'));
  expect(navigation.getCurrentRoute()?.name).toBe('CoreChargeInfo');
});

test("a wallet's lines leave out what doesn't apply", () => {
  const lines = constructPricing({
    pricing: { subTotal: 50, totalTax: 0, sameDayDeliveryCharge: 8, totalShipping: 0, orderTotal: 50 },
    hasShippedItems: true,
    giftCardPayment: { amount: 20 },
  });
  expect(Object.values(lines).filter(Boolean)).toEqual([
    { label: 'Subtotal Price', value: 50 },
    { label: 'Shipping', value: 0 },
    { label: 'Order Total', value: 50 },
    { label: 'Gift card ', value: -20 },
  ]);
});
