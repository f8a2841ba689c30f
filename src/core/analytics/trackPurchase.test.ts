import type { OrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import { loggedMessages } from '@test/log';
import { throwError } from 'rxjs';
import { GooglePlacesService } from '../device/GooglePlacesService';
import { AnalyticsService } from './AnalyticsService';
import { getReport, startAnalytics } from './analyticsFixture';
import { CampaignDataService } from './CampaignDataService';
import { cartLine, order, pickupLine } from './samplesFixture';

beforeEach(startAnalytics);

const address = {
  firstName: 'Ann',
  lastName: 'Lee',
  state: 'NC',
  phone1: '9195550142',
  email1: 'ann@example.com',
  city: 'Raleigh',
  zipCode: '27601',
  addressLine1: '1 Main St',
  nickName: 'Home',
};

it('reports an order to all services', async () => {
  CampaignDataService.setTealiumCampaignData({ clickid: 'c1', utm_source: 'mail' });
  const { data } = await getReport(() => AnalyticsService.trackPurchase(order, [cartLine, cartLine]));
  expect(data['T Purchase']).toMatchObject({
    store_id: '8968',
    event_name: 'app_purchase',
    screen_title: 'Home',
    enh_checkout_step: '3',
    enh_action: 'purchase',
    enh_checkout_option: 'Order OK',
    order_id: '111',
    order_subtotal: 60,
    product_core_charges: [0, 0],
    product_id: ['1', '2'],
    product_name: ['Brake Pads', 'Brake Pads'],
    product_brand: ['Pro', 'Pro'],
    product_price: [10, 10],
    product_quantity_no: [3, 3],
    product_discount: [-1.5, -1.5],
    items_subtotal: ['28.50', '28.50'],
    product_category: ['Brakes', 'Brakes'],
    order_promo: ['SAVE'],
    currency: 'USD',
    total_core_charges: 0,
    order_total: 69.19,
    tax_amount: 4.2,
    shipping_speed: ['2-3 days'],
    shipping_amount: 7.99,
    payment_method: ['PAYPAL', ''],
    delivery_method: ['home_shipping', 'store_pickup'],
    hash_customeremail: '85e20fa15f500fa17c1b6975c6647445094c26d9',
    ir_clickid: 'c1',
    utm_source: 'mail',
  });
  expect(data['K Purchase']).toEqual(data['T Purchase']);

  const line = expect.objectContaining({ item_id: '1', price: 10, quantity: 3 });
  expect(data['F purchase']).toEqual({
    currency: 'USD',
    value: 57,
    shipping: 7.99,
    tax: 4.2,
    transaction_id: '111',
    items: [line, line],
  });
  const product = { skuId: '1', productId: '1', price: 10, quantity: 3 };
  expect(data['W trackPurchaseEvent']).toEqual({
    coupons: [],
    orderId: '111',
    invoice: { amount: 69.19, shipping: 7.99, currency: 'USD', totalDiscount: 3, tax: 4.2 },
    customer: { email: 'unknown', phone: 'unknown' },
    products: [product, product],
    goal: 'purchase',
    paymentMethod: 'PAYPAL',
  });
  expect(data['L app_purchase']).toMatchObject({ orderId: '111', orderTotal: 69.19 });
});

it('reports an order that is still being created', async () => {
  const { orderId: id, orderStatus: status, ...rest } = order;
  const request: OrderCreationRequest = {
    ...rest,
    id,
    status,
    sthItems: [],
    ispuItems: [pickupLine],
    promotions: ['10% off', 'Free gift'],
    shippingAddress: address,
  };
  const { data } = await getReport(() => AnalyticsService.trackPurchase(request, [cartLine]));
  expect(data['T Purchase']).toMatchObject({ order_id: '111', shipping_speed: [] });
  expect(data['F purchase']).toMatchObject({ transaction_id: '111', coupon: '10% off,free gift' });
  expect(data['W trackPurchaseEvent']).toMatchObject({
    coupons: ['10% off', 'Free gift'],
    customer: { email: 'ann@example.com', phone: '9195550142' },
  });
});

it('reports an order without the lists that would be empty', async () => {
  const { sthItems: _sthItems, sddItems: _sddItems, ...pickup } = order;
  const { data } = await getReport(() => AnalyticsService.trackPurchase(pickup as typeof order, [cartLine]));
  expect(data['T Purchase']).toMatchObject({ order_id: '111', product_id: ['2'], shipping_speed: [] });
  expect(data['F purchase']).toMatchObject({ transaction_id: '111' });
});

it('reports an order of a product without a brand', async () => {
  const { manufacturerName: _, ...line } = cartLine;
  const { sequence, data } = await getReport(() =>
    AnalyticsService.trackPurchase(order, [line as typeof cartLine]),
  );
  expect(sequence).toEqual(expect.arrayContaining(['F purchase', 'W trackPurchaseEvent', 'T Purchase']));
  expect(data['F purchase']).toMatchObject({ items: [{ item_id: '1', item_name: 'brake pads' }] });
});

it('names the items that were bought with a promotion', async () => {
  const lines = [cartLine, { ...cartLine, productId: '2', promoCodes: [] }];
  const { data } = await getReport(() => AnalyticsService.trackPurchasedItemsWithPromos(lines));
  expect(data['T Purchased Items with Promos']).toMatchObject({
    event_name: 'purchased_items_with_promos',
    purchased_items: [{ productId: '1', promoCodes: 'SAVE,MORE' }],
  });

  jest.mocked(GooglePlacesService.getCurrentAddress).mockClear();
  const none = await getReport(() => AnalyticsService.trackPurchasedItemsWithPromos(lines.slice(1)));
  expect(none.sequence).toEqual([]);
  expect(GooglePlacesService.getCurrentAddress).not.toHaveBeenCalled();
});

it('sends nothing when the common data is missing, and logs why', async () => {
  jest.mocked(GooglePlacesService.getCurrentAddress).mockReturnValue(throwError(() => new Error('Refused')));
  const { sequence } = await getReport(() => {
    AnalyticsService.trackPurchase(order, [cartLine]);
    AnalyticsService.trackPurchasedItemsWithPromos([cartLine]);
  });
  expect(sequence).toEqual([]);
  expect(loggedMessages('error')).toEqual(
    expect.arrayContaining([
      'Purchase event failed to obtain formatted event data',
      'Purchase event failed to obtain common data',
    ]),
  );
});
