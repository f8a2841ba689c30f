import { AnalyticsService } from './AnalyticsService';
import { getReport, startAnalytics } from './analyticsFixture';
import { describeProduct } from './firebaseItems';
import { brakePads, brakePaths, cartLine } from './samplesFixture';

beforeEach(startAnalytics);

const listed = {
  productId: '1',
  productName: 'Brake Pads',
  productBrand: 'Pro',
  productCategory: 'Brakes',
  categoryPathsNames: brakePaths,
  productPrice: 9.5,
};
const list = { listName: 'Product list page', listId: 'Search PLP' };
const listFields = { item_list_name: 'product list page', item_list_id: 'search plp' };

/** The levels come from the longest path of the category. */
const item = {
  item_id: '1',
  item_name: 'brake pads',
  item_brand: 'pro',
  item_category: 'brakes',
  item_category2: 'rotors',
  item_category3: 'front',
  item_category4: 'vented',
  price: 9.5,
};

const availability = {
  ISPU: 'in stock',
  SDHD: 'out of stock',
  STH: 'unknown',
  FDO: 'not applicable',
} as const;
const item_variant = 'bopis - in stock | sdhd - out of stock | sth - unknown | fdo - not applicable';

it('reports products where they are listed, chosen and shown', async () => {
  let { data } = await getReport(() => AnalyticsService.trackSelectItem({ ...listed, ...list }));
  expect(data['F select_item']).toEqual({
    content_type: 'product card',
    ...listFields,
    items: [{ ...item, ...listFields }],
  });

  const listItems = [
    { ...listed, availability },
    { productId: '2', productName: 'Oil', productBrand: 'Pro' },
  ];
  ({ data } = await getReport(() => AnalyticsService.trackViewItemList({ ...list, listItems })));
  expect(data['F view_item_list']).toEqual({
    ...listFields,
    items: [
      { ...item, item_variant, ...listFields },
      { item_id: '2', item_name: 'oil', item_brand: 'pro', ...listFields },
    ],
  });
  expect(data['L view_item_list']).toMatchObject(list);

  const view = { item: brakePads, price: 9.5, availability };
  ({ data } = await getReport(() => AnalyticsService.trackViewItem(view)));
  expect(data['F view_item']).toEqual({ currency: 'USD', value: 9.5, items: [{ ...item, item_variant }] });
});

it.each([
  [
    'the first of the longest',
    [
      ['Brakes', 'Pads'],
      ['Brakes', 'Discs'],
    ],
    ['pads'],
  ],
  ['no more than five levels', [['Brakes', 'A', 'B', 'C', 'D', 'E']], ['a', 'b', 'c', 'd']],
  ['none of other categories', [['Filters', 'Oil']], []],
])('takes the category levels from %s', (_, categoryPathsNames, levels) => {
  const product = { id: '1', name: 'Pads', brand: 'Pro', category: 'Brakes' };
  expect(describeProduct({ ...product, categoryPathsNames })).toEqual({
    ...describeProduct(product),
    ...Object.fromEntries(levels.map((level, index) => [`item_category${index + 2}`, level])),
  });
});

it('names the lines of the cart that a promotion applies to', async () => {
  const promotion = {
    promoCode: 'SAVE',
    promoName: 'Save 10%',
    creativeName: 'Card',
    creativeSlot: 'Top',
    locationId: 'Cart',
    orderItems: [cartLine, { ...cartLine, productId: '2', promoCodes: [{ code: 'save' }] }],
  };
  const fields = {
    promotion_id: 'save',
    promotion_name: 'save 10%',
    creative_name: 'card',
    creative_slot: 'top',
    location_id: 'cart',
  };
  const line = {
    item_id: '1',
    item_name: 'brake pads',
    item_brand: 'pro',
    item_category: 'brakes',
    location_id: 'home delivery',
    price: 10,
    quantity: 3,
  };
  let { data } = await getReport(() => AnalyticsService.trackViewPromotion(promotion));
  expect(data['F view_promotion']).toEqual({ ...fields, items: [line] });

  const categoryPathsNames = { 1: [['Brakes', 'Pads']] };
  ({ data } = await getReport(() =>
    AnalyticsService.trackSelectPromotion({ ...promotion, categoryPathsNames }),
  ));
  expect(data['F select_promotion']).toEqual({ ...fields, items: [{ ...line, item_category2: 'pads' }] });
});
