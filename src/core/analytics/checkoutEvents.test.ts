import { AnalyticsService } from './AnalyticsService';
import { getReport, startAnalytics } from './analyticsFixture';
import { cartLine, orderPrice } from './samplesFixture';

beforeEach(startAnalytics);

const categoryPathsNames = { 1: [['Brakes', 'Pads']] };
const cart = { orderItems: [cartLine], categoryPathsNames, orderPrice, promoCodes: ['SAVE', 'VL5'] };
const items = [expect.objectContaining({ item_id: '1', item_category2: 'pads', price: 10, quantity: 3 })];

it('reports the cart and the checkout at their value without tax', async () => {
  let { data } = await getReport(() => AnalyticsService.trackViewCart(cart));
  expect(data['F view_cart']).toEqual({ currency: 'USD', value: 100, items });

  ({ data } = await getReport(() => AnalyticsService.trackBeginCheckout(cart)));
  expect(data['F begin_checkout']).toEqual({ currency: 'USD', value: 100, coupon: 'save,vl5', items });
  ({ data } = await getReport(() => AnalyticsService.trackBeginCheckout({ ...cart, promoCodes: [] })));
  expect(data['F begin_checkout']).not.toHaveProperty('coupon');
});

it('reports how the order is paid', async () => {
  const payment = { ...cart, paymentType: 'gift card', amount: 5.005 };
  const { data } = await getReport(() => AnalyticsService.trackPaymentInfo(payment));
  expect(data['F add_payment_info']).toEqual({
    currency: 'USD',
    value: 5.005,
    coupon: 'save,vl5',
    payment_type: 'gift card',
    items,
  });
});

it('reports shipped items at the price of one each, with the codes that they carry', async () => {
  const shippedItems = [cartLine, { ...cartLine, productId: '2', quantity: 1, salePrice: 5.5 }];
  const shipping = { ...cart, shippedItems, shipMode: 'Standard' };
  let { data } = await getReport(() => AnalyticsService.trackShippingInfo(shipping));
  expect(data['F add_shipping_info']).toEqual({
    currency: 'USD',
    value: 23.49,
    coupon: 'save',
    shipping_tier: 'standard',
    items: [...items, expect.objectContaining({ item_id: '2' })],
  });
  expect(data['L add_shipping_info']).toMatchObject({ totalShipping: 7.99, sameDayDeliveryCharge: 0 });

  ({ data } = await getReport(() =>
    AnalyticsService.trackShippingInfo({ ...shipping, promoCodes: ['VL5'] }),
  ));
  expect(data['F add_shipping_info']).not.toHaveProperty('coupon');
});
