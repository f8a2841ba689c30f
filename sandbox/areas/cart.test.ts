import { LightCartSchema, PartialOrderItemsResponseSchema } from '@client/contract/commerce/cart';
import { productNumbered, products, type SeedProduct } from '../seed/products';
import { testApi } from './testApi';

const api = testApi();

const battery = productNumbered('KGD-35');
const blade = productNumbered('QB22');
const pads = productNumbered('PXD1613');
const oil = productNumbered('OFS-5W30');
const productThat = (isMeant: (product: SeedProduct) => boolean) => products().find(isMeant) ?? blade;

const home = { mode: 'home_shipping' };
const pickup = (storeId = '1201') => ({ mode: 'store_pickup', options: { storeId } });
const sameDay = (zip: string) => ({
  mode: 'same_day_delivery',
  options: { storeId: '1201', zip, vendor: 'roadie', totalShippingCost: 0, isWindowExpired: false },
});
const item = ({ id }: SeedProduct, fulfillment: object = home, quantity = 1) => ({
  productId: id,
  quantity,
  fulfillment,
});

let token: string;
beforeEach(async () => {
  token = await api.logInGuest();
});
const send = (operation: string, body?: object) => api.send(operation, body, token);
const cart = async () => LightCartSchema.parse(await send('GET /cart/light'));
const add = async (...items: object[]) => {
  const response = (await send('POST /cart/items', { items })) as { items: { orderItemId: string }[] };
  return response.items.map(({ orderItemId }) => orderItemId);
};
const enter = (code: string) => send('POST /cart/promotion', { code });

test('an empty cart has an order id, which stays', async () => {
  const { orderId, orderItems, amountToQualifyForFreeShipping } = await cart();
  expect([orderItems, amountToQualifyForFreeShipping]).toEqual([[], 35]);
  expect(PartialOrderItemsResponseSchema.parse(await send('GET /cart/partialItems'))).toEqual({
    orderId,
    partialOrderItems: [],
  });
  expect(await send('POST /cart/items', { items: [item(blade)] })).toMatchObject({ orderId });
});

test('a line reports its fulfillment and its problems', async () => {
  const gone = productThat(({ stock }) => stock === 'gone');
  const delisted = productThat(({ isDelisted }) => isDelisted);
  const restricted = productThat(({ restrictedIn }) => restrictedIn.includes('CA'));
  await add(
    item(battery, pickup('1206')),
    item(oil, sameDay('43222')),
    item(blade, home, 2),
    item(gone),
    item(delisted),
    item(restricted, pickup('8101')),
  );
  const { orderItems, orderPrice, zipCodeForSameDayDelivery } = await cart();
  expect(orderItems).toMatchObject([
    {
      fulfillment: { options: { storeId: '1206', city: 'Columbus', branding: 'BX', phone: '614-555-0106' } },
      prop65: 'Cancer_and_Reproductive',
    },
    { fulfillment: { options: { zip: '43222', isWindowExpired: true, totalShippingCost: 7.99 } } },
    { fulfillment: home, availability: { available: true, quantity: 99 } },
    { availability: { available: false, quantity: 0 } },
    { isMissingFromUnbxd: true },
    { restrictedForSale: true },
  ]);
  expect(zipCodeForSameDayDelivery).toBe('43222');
  expect(orderPrice).toMatchObject({ sameDayDeliveryCharge: 7.99, totalShipping: 0 });
});

test('the same product with the same fulfillment is one line', async () => {
  const quantities = async () => (await cart()).orderItems.map(({ quantity }) => quantity);
  const [first, second, third] = await add(item(blade), item(blade, pickup()), item(blade, home, 2));
  expect(third).toBe(first);
  expect(await quantities()).toEqual([3, 1]);
  await send('PATCH /cart/items', { items: [{ orderItemId: second, fulfillment: home }] });
  expect(await quantities()).toEqual([4]);

  // The app sends the fulfillment as the cart returned it, or none at all.
  const fulfillment = { ...home, options: { addressId: '1', city: 'Columbus' } };
  await send(`PATCH /cart/items/${first}`, { quantity: 2, fulfillment });
  await send(`PATCH /cart/items/${first}`);
  await send(`PATCH /cart/items/${first}`, { quantity: -1, fulfillment });
  expect(await quantities()).toEqual([2]);
  await send(`DELETE /cart/items/${first}`);
  expect(await quantities()).toEqual([]);
});

test('codes count where their conditions are met', async () => {
  await add(item(battery), item(pads));
  for (const code of [' stop20 ', 'BIG100', 'SAVES15']) await enter(code);
  const { allAddedPromoCodes, orderItems, orderPrice } = await cart();
  const off = Math.round(pads.salePrice / 5) / 100;
  expect(allAddedPromoCodes.map(({ code, active, amount }) => [code, active, amount])).toEqual([
    ['STOP20', true, -off],
    ['BIG100', false, 0],
    ['SAVES15', true, -25],
  ]);
  expect(orderPrice.totalAdjustment).toBeCloseTo(-off - 25, 5);
  expect(orderItems.map(({ promoCodes }) => promoCodes.map(({ code }) => code))).toEqual([
    ['SAVES15'],
    ['STOP20', 'SAVES15'],
  ]);

  await send('DELETE /cart/promotion/SAVES15');
  expect((await cart()).orderPrice.totalAdjustment).toBe(-off);
});

test('an oil bundle costs what its builder says, with the gift free', async () => {
  const gift = productNumbered('PIC3');
  await add(item(productNumbered('MFS-5W30')), item(gift));
  expect((await cart()).orderItemsLevelPromos).toEqual([]);
  await add(item(productThat(({ partNumber }) => /^CL\d/.test(partNumber))));
  const { orderItemsLevelPromos, allAddedPromoCodes, orderPrice } = await cart();
  expect(orderItemsLevelPromos).toMatchObject([{ code: 'OILCHANGE' }, { amount: -gift.salePrice / 100 }]);
  expect(allAddedPromoCodes).toEqual([]);
  expect(orderPrice.subTotal + orderPrice.totalAdjustment).toBeCloseTo(30.99, 5);

  await add(item(productNumbered('QWF2'), { mode: 'store_pickup', options: { storeId: '1201' } }));
  expect((await cart()).orderPrice.totalAdjustment).toBe(orderPrice.totalAdjustment);
});

test('a member can use one reward, exchanges it for another, and takes it back by its type', async () => {
  token = await api.logInAs('vip');
  const coupons = (await send('GET /velmora/coupons')) as { code: string; type: string; status: string }[];
  const [former, reward] = coupons.filter(({ status }) => status === 'ACTIVE');
  await add(item(blade));
  await enter(former?.code ?? '');
  await enter(reward?.code ?? '');
  expect(await cart()).toMatchObject({
    appliedVelmoraPromoCode: { code: reward?.code, couponType: reward?.type, promoType: 'VL' },
    allAddedPromoCodes: [],
  });
  await send(`DELETE /cart/promotion/${reward?.type}`);
  expect((await cart()).appliedVelmoraPromoCode).toBeUndefined();

  token = await api.logInGuest();
  expect(await enter(reward?.code ?? '')).toMatchObject({ name: 'VlCouponNotAllowedForGuestUsers' });
  token = await api.logInAs('nonmember');
  expect(await enter(reward?.code ?? '')).toMatchObject({ name: 'VlCouponNotAllowedForNonVlUsers' });
  token = await api.logInAs('club');
  expect(await enter(reward?.code ?? '')).toMatchObject({ name: 'VlCouponNotAllowedForCurrentVlUser' });
});

test.each([
  ['1209', 'ClosedStoreError'],
  ['1210', 'InvalidStoreError'],
])('checkout is blocked with an item from store %s: %s', async (storeId, name) => {
  await add(item(blade, pickup(storeId)));
  expect(await send('POST /cart/light/recalculateLockAndGetCart')).toMatchObject({ name });
});

const unsold = productThat(({ isBuyable }) => !isBuyable);
const unshipped = productThat(({ isShippable, isStorePickable }) => !isShippable && isStorePickable);

test.each([
  ['POST /cart/items', { items: [] }, 'ValidationError'],
  ['POST /cart/items', { items: [item(blade, home, 100)] }, 'ValidationError'],
  ['POST /cart/items', { items: [item(blade, home, 99), item(blade, pickup())] }, 'ValidationError'],
  ['POST /cart/items', { items: [item(blade, home, 1.5)] }, 'ValidationError'],
  ['POST /cart/items', { items: [{ ...item(blade), productId: '1' }] }, 'MissingProductError'],
  ['POST /cart/items', { items: [item(unsold)] }, 'ItemNotBuyableError'],
  ['POST /cart/items', { items: [item(unshipped)] }, 'ItemNotShippableError'],
  ['POST /cart/items', { items: [item(blade, pickup('1'))] }, 'BadRequestError'],
  [
    'POST /cart/items',
    { items: [item(blade, { ...home, options: { preferredAddressId: '1' } })] },
    'InvalidAddressError',
  ],
  ['PATCH /cart/items/1', { quantity: 2 }, 'BadRequestError'],
  ['DELETE /cart/items/1', undefined, 'BadRequestError'],
  ['POST /cart/promotion', { code: '' }, 'ValidationError'],
  ['POST /cart/promotion', { code: ' ' }, 'ValidationError'],
  ['POST /cart/promotion', { code: 'NOTHING' }, 'InvalidPromoCodeError'],
  ['POST /cart/promotion', { code: 'WELCOME10' }, 'DuplicatePromoCodeError'],
  ['POST /cart/promotion', { code: 'SPRING30' }, 'UnavailablePromoCodeError'],
  ['POST /cart/light/recalculateLockAndGetCart', undefined, 'NoOrderItemsForOrderError'],
])('%s %j is refused with %s', async (operation, body, name) => {
  expect(await send(operation, body)).toMatchObject({ name });
});
