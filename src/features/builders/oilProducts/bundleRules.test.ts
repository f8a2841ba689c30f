import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { ProductFitmentStatus } from '@client/contract/catalog/product';
import { calculateTotalPrice } from './calculateTotalPrice';
import { isExactFit } from './isExactFit';
import { getOilPrice, getOilProductIds, getShownOils, groupByType } from './oilOffers';
import { fakeOffer, lineOf, productNamed } from './oilStepsFixture';

const { Exact, Partial: MayNotFit } = FitmentStatus;
const needsDetails: ProductFitmentStatus = { type: 'missing-attributes', missingVehicleAttributes: [] };

test.each<[boolean, FitmentStatus, ProductFitmentStatus | undefined, boolean]>([
  [true, Exact, undefined, true],
  [true, MayNotFit, undefined, false],
  [true, MayNotFit, { type: 'fitment', status: Exact }, true],
  [true, Exact, { type: 'fitment', status: MayNotFit }, false],
  [true, Exact, needsDetails, true],
  [false, Exact, { type: 'fitment', status: Exact }, false],
])('isFitted %s, own status "%s" and ACES %j: exact fit %s', (isFitted, fitmentStatus, fitment, expected) => {
  const lookup = () => ({ loading: false, item: fitment && { fitment } });
  expect(isExactFit(productNamed('oil', { isFitted, fitmentStatus }), lookup)).toBe(expected);
});

describe('calculateTotalPrice', () => {
  const addon = (id: string, discountPercentage?: number) =>
    lineOf({ ...productNamed(id), discountPercentage });
  const getPrice = (id: string) => ({
    id,
    loading: false,
    item: id === 'unpriced' ? undefined : { id, unitPrice: 7.5, regularRetail: 9 },
  });

  test.each([
    ['a paid add-on', [{ ...addon('a'), quantity: 2 }], '34.99', 42.49],
    ['a gift and an almost free add-on', [addon('a', 100), addon('b', 99.5)], '34.99', 42.49],
    ['an add-on without a price', [addon('unpriced')], '34.99', 34.99],
    ['a bundle price that is no number', [addon('a')], 'call us', 7.5],
    ['an empty bundle price', [addon('a')], '', 0],
    ['no bundle price', [addon('a')], undefined, 0],
  ])('with %s', (_, addons, price, total) => {
    expect(calculateTotalPrice(addons, price, getPrice)).toBeCloseTo(total);
  });

  test('is 0 without prices', () => expect(calculateTotalPrice([], '34.99', undefined)).toBe(0));
});

describe('oils', () => {
  const offers = [
    fakeOffer(['a', 'b'], { type: 'Blend', price: '20' }),
    fakeOffer([], { viscosities: undefined }),
    fakeOffer(['c']),
    fakeOffer(['d', 'e', 'a'], { type: 'Synthetic', price: '30' }),
  ];

  test('are grouped by the type of their first offer: exact fits first, "Other" last', () => {
    const products = getOilProductIds(offers).map((id) => productNamed(id));
    const sections = groupByType(getShownOils(products, offers, ({ id }) => id === 'c' || id === 'e'));
    expect(sections.map(({ title, data }) => [title, ...data.map(({ product }) => product.id)])).toEqual([
      ['Synthetic', 'e', 'd'],
      ['Blend', 'a', 'b', 'a'],
      ['Other', 'c'],
    ]);
  });

  test('cost what their first offer costs', () => {
    expect(getOilPrice(offers, 'a')).toEqual({
      id: 'price for oil a',
      loading: false,
      item: { id: 'a', unitPrice: 20, regularRetail: 20 },
    });
    expect(getOilPrice(offers, 'z')).toEqual({
      id: 'price for oil z',
      loading: false,
      error: 'Unable to load product price',
    });
  });
});
