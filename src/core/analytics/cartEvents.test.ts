import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { AnalyticsService } from './AnalyticsService';
import { getReport, startAnalytics } from './analyticsFixture';
import type { TrackedProduct } from './productEvents';
import { brakePads, cartLine } from './samplesFixture';

beforeEach(startAnalytics);

const pickup = { mode: FulfillmentMode.StorePickup, options: { storeId: '8968' } } as const;
const request = { productId: '1', quantity: 3, fulfillment: pickup };
const noPrice = { id: '1', loading: false };
const price = { ...noPrice, item: { id: '1', unitPrice: 1.15, regularRetail: 2, corePrice: 5 } };
const seen = { shouldTrackPrice: true, page: 'product_list_page' };

const add = async (product: TrackedProduct, currentPrice: typeof noPrice, information: typeof seen) => {
  const { data } = await getReport(() =>
    AnalyticsService.trackAddToCart(request, product, currentPrice, information),
  );
  expect(data['K Add to Cart']).toEqual(data['T Add to Cart']);
  return { all: data['T Add to Cart'], firebase: data['F add_to_cart'] };
};

it('reports what was added at the current price', async () => {
  const list = { productIndexInList: 0, listName: 'Search', listId: 'PLP' };
  const { all, firebase } = await add(brakePads, price, { ...seen, ...list });
  expect(all).toMatchObject({
    store_id: '8968',
    event_name: 'app_cart_add',
    screen_title: 'Home',
    enh_action: 'add',
    product_brand: ['Pro'],
    product_category: ['Brakes'],
    product_id: ['1'],
    product_name: ['Brake Pads'],
    product_quantity_no: [3],
    product_price: [1.15],
    product_unit_price: [1.15],
    product_list_price: [2],
    product_core_charges: [5],
    product_list: 'product_list_page',
    product_list_index: [0],
    delivery_method: 'store_pickup',
  });
  expect(firebase).toMatchObject({
    currency: 'USD',
    value: 3.45,
    items: [
      {
        item_id: '1',
        item_category2: 'rotors',
        location_id: 'in store pickup',
        price: 1.15,
        quantity: 3,
        item_list_name: 'search',
        item_list_id: 'plp',
      },
    ],
  });
});

it("falls back on the product's own prices, and leaves out what is not known", async () => {
  const { all } = await add(brakePads, noPrice, seen);
  expect(all).toMatchObject({ product_price: [10], product_list_price: [12], product_core_charges: [] });
  expect(all).not.toHaveProperty('product_list_index');

  const bare = { id: '1', productName: 'Oil', manufacturerName: 'Pro' };
  const unpriced = await add(bare, noPrice, seen);
  expect(unpriced.all).toMatchObject({ product_category: [], product_price: [], product_list_price: [] });
  expect(unpriced.firebase).toMatchObject({ value: 0 });
});

it('sends the prices of products that are added together to Firebase only', async () => {
  const { all, firebase } = await add(brakePads, price, { ...seen, shouldTrackPrice: false });
  const none = {
    product_price: [],
    product_unit_price: [],
    product_list_price: [],
    product_core_charges: [],
  };
  expect(all).toMatchObject(none);
  expect(firebase).toMatchObject({ value: 3.45 });
});

it('reports what was removed, and the marketing service when nothing is left', async () => {
  const remove = (isCartEmpty: boolean) =>
    getReport(() => AnalyticsService.trackRemoveFromCart(cartLine, [['Brakes', 'Pads']], isCartEmpty));
  const { data, sequence } = await remove(false);
  expect(sequence).not.toContain('W trackEmptyCartEvent');
  expect(data['T Remove from Cart']).toMatchObject({
    event_name: 'app_cart_remove',
    enh_action: 'remove',
    product_price: [10],
    product_quantity_no: [3],
    product_core_charges: [0],
    delivery_method: 'home_shipping',
  });
  expect(data['F remove_from_cart']).toMatchObject({
    value: 30,
    items: [{ item_category2: 'pads', location_id: 'home delivery' }],
  });
  expect((await remove(true)).sequence).toContain('W trackEmptyCartEvent');
});

it('calls what comes from the factory so, however it is shipped', async () => {
  const line = { ...cartLine, factoryDirectOrder: true };
  const { data } = await getReport(() => AnalyticsService.trackRemoveFromCart(line, undefined, false));
  expect(data['F remove_from_cart']).toMatchObject({ items: [{ location_id: 'factory direct shipping' }] });
  const { firebase } = await add({ ...brakePads, factoryDirectOrder: true }, price, seen);
  expect(firebase).toMatchObject({ items: [{ location_id: 'factory direct shipping' }] });
});

it('reports what is saved for later, from the cart or not', async () => {
  const item = { item_id: '1', item_category: 'brakes', item_category2: 'rotors', price: 1.15 };
  let { data } = await getReport(() => AnalyticsService.trackAddToWishList(brakePads, price));
  expect(data['F add_to_wishlist']).toMatchObject({ currency: 'USD', value: 1.15, items: [item] });

  const paths = [['Brakes', 'Pads']];
  ({ data } = await getReport(() => AnalyticsService.trackAddToWishList(cartLine, noPrice, paths)));
  expect(data['F add_to_wishlist']).toMatchObject({ items: [{ item_id: '1', item_category2: 'pads' }] });
  expect(data['F add_to_wishlist']).not.toHaveProperty('value');
});
