/*
 * Exercises the catalogue routes through one shared test api: product records, notices, videos,
 * brands, categories, prices, stock and fitment. Most responses go through the contract's schemas
 * first, so a test also fails when a response no longer has the agreed shape. Ids are looked up
 * from part numbers, and vehicles from their names, so the tests depend on the seed's content but
 * not on its ids. The stock test also changes the world behind the api directly.
 */
import { ProductsAvailabilitySchema } from '@client/contract/catalog/availability';
import { CategorySchema, ProductCategorySchema } from '@client/contract/catalog/category';
import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { PricesWithDiscountSchema } from '@client/contract/catalog/price';
import {
  BasicProductInfoResultSchema,
  GetVideosResponseSchema,
  ProductBrandsSchema,
  ProductFitmentResultSchema,
  ProductSpecificMessagesForProductsSchema,
  ProductSpecificMessagesSchema,
  ProductsInfoSchema,
} from '@client/contract/catalog/product';
import { VehicleAttributesResultSchema } from '@client/contract/vehicles/vehicle';
import qs from 'qs';
import { productNumbered, products, type SeedProduct } from '../seed/products';
import { partBrands } from '../seed/products/brands';
import { fitmentFor } from '../seed/products/fitment';
import { specLinkOf } from '../seed/specLinks';
import { vehicleNamed } from '../seed/vehicles';
import { take } from '../world/stock';
import { testApi } from './testApi';

const api = testApi();
const { send } = api;

const idOf = (partNumber: string) => productNumbered(partNumber).id;
/**
 * The cast gives the four names the type string, since map returns an array whose length the
 * compiler doesn't know.
 */
const [battery, wiper, mat, hitch] = ['KGD-35', 'QB22', 'GRM2', 'GCC1'].map(idOf) as [
  string,
  string,
  string,
  string,
];

test('products are returned in the order of their ids, without unknown ones', async () => {
  // Two of the four ids are meant to drop out: '1' belongs to no product, and the mat is delisted.
  // findListed removes both without an error.
  const query = qs.stringify({
    productIds: [battery, '1', mat, wiper].join(),
    vehicle: vehicleNamed('2015 Toyota Corolla'),
  });
  const found = ProductsInfoSchema.parse(await send(`GET /products?${query}`));
  expect(found.products.map(({ id }) => id)).toEqual([battery, wiper]);
  expect(found.products[0]).toMatchObject({
    onSale: true,
    regularPrice: 189.99,
    salePrice: 169.99,
    coreCharge: 22,
    isFitted: true,
    fitmentStatus: expect.stringMatching(/ Fit$/),
  });

  const basic = BasicProductInfoResultSchema.parse(
    await send(`GET /products/basicProductInfo?productIds=${wiper},${battery}`),
  );
  // The ids are sent in the opposite order to the request above, which shows that the order comes
  // from the query and not from the catalogue.
  expect(basic.products.map(({ id }) => id)).toEqual([wiper, battery]);
});

test('notices report rebates, and what is not sold online', async () => {
  const oil = idOf('OFS-5W30');
  const notices = await send(`GET /products/messages?productIds=${oil},${battery}`);
  const [onOil, onBattery] = ProductSpecificMessagesForProductsSchema.parse(notices);
  expect(onOil?.productMessages.messages[0]?.text).toContain('rebate');
  expect(onBattery?.productMessages.messages).toHaveLength(3);
  expect(
    ProductSpecificMessagesSchema.parse(await send(`GET /products/${idOf('HSS-3')}/messages`)).buyable,
  ).toBe(false);
  // A failed request resolves with the error's body here instead of rejecting, so the error is
  // checked by its name.
  expect(await send('GET /products/1/messages')).toMatchObject({ name: 'NotFoundError' });
});

test('pads have videos of both types, mats none', async () => {
  const typesOf = async (id: string) =>
    GetVideosResponseSchema.parse(await send(`GET /products/${id}/videos`)).map(({ type }) => type);
  // The mat is missing from product lists but still answers here, because getProduct doesn't look
  // at isDelisted. Having no videos gives an empty list and not an error.
  expect([await typesOf(idOf('PXD1613')), await typesOf(mat)]).toEqual([['youtube', 'hls'], []]);
});

test('a brand is found by the end of its address', async () => {
  const { brands } = ProductBrandsSchema.parse(await send('GET /products/brands'));
  // The last segment of the address is the slug that the products area builds from the brand name.
  const ironbriar = brands.find(({ url }) => url.split('/').at(-1) === 'ironbriar-performance');
  expect(ironbriar).toMatchObject({
    name: 'Ironbriar Performance',
    relativeUrl: 'brands/ironbriar-performance',
  });
});

test('the menu leads down to categories without any below them', async () => {
  const menu = ProductCategorySchema.array().parse(await send('GET /hamburgerMenuCategories'));
  expect(menu).toHaveLength(15);
  // Counts the levels from a category down to its deepest descendant, itself included. The 0 makes
  // a category without children count as 1, since Math.max without arguments is -Infinity.
  const levelsOf = (category: (typeof menu)[number]): number =>
    1 + Math.max(0, ...(category.categories ?? []).map(levelsOf));
  // Comparing sets asks that each depth from 1 to 3 occurs somewhere in the menu and that no other
  // does.
  expect(new Set(menu.map(levelsOf))).toEqual(new Set([1, 2, 3]));
  const rotors = CategorySchema.parse(await send('GET /categories/16463'));
  // toMatchObject ignores extra fields but compares array lengths, so there must be exactly these
  // two parents, with the outermost first.
  expect(rotors).toMatchObject({
    categoryInfo: { url: '/c3/brake-rotors/16463' },
    parentCategories: [{ name: 'Brakes', level: 'L1' }, { name: 'Brake Drums & Rotors' }],
  });
});

describe('prices', () => {
  // The unknown id 1 goes along in each request and must leave no entry in the prices. An
  // undefined promoCode is left out of the query string by qs.
  const pricesWith = async (promoCode?: string) =>
    PricesWithDiscountSchema.parse(
      await send(`GET /products/prices?${qs.stringify({ productIds: `${battery},${wiper},1`, promoCode })}`),
    );

  test('are the current ones', async () => {
    // The wiper has no core charge, so its price must come without a corePrice.
    expect(await pricesWith()).toEqual({
      prices: [
        { id: battery, regularRetail: 189.99, unitPrice: 169.99, corePrice: 22 },
        { id: wiper, regularRetail: 24.99, unitPrice: 24.99 },
      ],
    });
  });

  test('go down with the tiers of a promotion', async () => {
    const { prices, promotion } = await pricesWith('ORVSAVES25');
    expect(promotion?.status).toBe('ok');
    // 10% from $50, 20% from $100, 25% from $200. The battery alone already reaches the second tier.
    expect(prices.map((price) => price.promotion)).toEqual([
      { tier: 2, priceByTier: [null, 135.99, 127.49] },
      { tier: 2, priceByTier: [22.49, 19.99, 18.74] },
    ]);
  });

  test.each([
    ['SPRING30', 'not-active'],
    ['BIG100', 'not-applicable'],
    ['NOSUCHCODE', 'error'],
  ])('stay the same with %s', async (promoCode, status) => {
    const { prices, promotion } = await pricesWith(promoCode);
    // A refused code changes only the status: the prices still arrive, without a promotion on
    // them.
    expect([promotion?.status, prices[0]?.promotion]).toEqual([status, undefined]);
  });
});

test('the shelves empty as people buy', async () => {
  const shelves = async () => {
    // Product 1 and store 17 must be absent from the answer, because toEqual below allows no extra
    // keys.
    const query = qs.stringify({ productIds: `${battery},${hitch},1`, storeIds: ['1201', '17'] });
    return ProductsAvailabilitySchema.parse(await send(`GET /inventory?${query}`)).stores;
  };
  const before = await shelves();
  expect(before).toEqual({
    '1201': {
      products: {
        [battery]: { quantity: expect.any(Number), status: 'InStock' },
        [hitch]: { quantity: 0, status: 'NotAtStore' },
      },
    },
  });
  // Takes exactly what the first answer reported, so nothing is left. The battery then counts as
  // 'OutOfStock', unlike the hitch, whose quantity of 0 comes with 'NotAtStore'.
  take(api.world, '1201', battery, before['1201']?.products[battery]?.quantity ?? 0);
  expect((await shelves())['1201']?.products[battery]).toEqual({ quantity: 0, status: 'OutOfStock' });
});

describe('fitment', () => {
  // The fitment response is keyed by brand code and part number and not by product id, so the same
  // key serves for the request and for reading the answer.
  const keyOf = ({ brand, partNumber }: SeedProduct) => `${partBrands[brand].code}:${partNumber}`;
  const fitmentOf = async (product: SeedProduct, specLink = '') => {
    const parts = [keyOf(product)];
    const query = { parts, specLink, provideAlternativeProducts: true, numberOfAlternativeProducts: 25 };
    const response = await send(`GET /products/fitment?${qs.stringify(query)}`);
    return ProductFitmentResultSchema.parse(response).products[keyOf(product)];
  };

  test('may depend on what the vehicle was built with', async () => {
    // The 2005 Civic was sold with and without ABS.
    const civic = vehicleNamed('2005 Honda Civic');
    const specLink = specLinkOf(civic.id);
    const judge = fitmentFor(civic);
    // The pads are found by how they are judged and not by part number: any product whose fit
    // needs one more vehicle attribute will do.
    const pads = products().find((product) => judge(product)?.missingAttribute) as SeedProduct;
    expect((await fitmentOf(pads, specLink))?.fitment).toEqual({
      type: 'missing-attributes',
      missingVehicleAttributes: ['brakeABS'],
    });

    // Each answer to the question carries its own specLink. Asking for the fitment again with that
    // link replaces the missing attribute with a definite status.
    const question = qs.stringify({ attributes: ['brakeABS'], specLink, dontKnowOption: false });
    const { attributeDetails } = VehicleAttributesResultSchema.parse(
      await send(`GET /vehicles/vehicleAttributes?${question}`),
    );
    const answers = (attributeDetails[0]?.options ?? []).map(async (option) => [
      option.description,
      (await fitmentOf(pads, option.specLink))?.fitment,
    ]);
    expect(Object.fromEntries(await Promise.all(answers))).toEqual({
      'Non-ABS': { type: 'fitment', status: 'Does Not Fit' },
      '4-Wheel ABS': { type: 'fitment', status: 'Exact Fit' },
    });
  });

  test('includes more alternative parts than one carousel shows', async () => {
    const civic = vehicleNamed('2015 Honda Civic');
    const judge = fitmentFor(civic);
    // Alternatives are checked for a part that doesn't fit, so the test needs brake pads that are
    // judged as a misfit for this Civic.
    const isMisfit = (product: SeedProduct) => judge(product)?.status === FitmentStatus.DoesNotFit;
    const pads = products().find((product) => product.partType === 'Brake Pads' && isMisfit(product));
    const fitment = await fitmentOf(pads as SeedProduct, specLinkOf(civic.id));
    expect(fitment?.fitment).toEqual({ type: 'fitment', status: 'Does Not Fit' });
    expect(fitment?.alternatives?.length).toBeGreaterThan(10);
  });
});
