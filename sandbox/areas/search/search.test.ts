/*
 * Checks the search and autosuggest routes over HTTP against one sandbox that the tests share.
 * Searches that should succeed go through `search`, which adds the default corrections, sends the
 * query and parses the answer with the contract's schema. Refusals and suggestions are read with
 * `send` directly, because their bodies are no search results. A garage belongs to the guest whose
 * token is passed, so a search without that token does not see its vehicles.
 */
import { type ProductSearchResult, ProductSearchResultSchema } from '@client/contract/catalog/search';
import qs from 'qs';
import { productNumbered } from '../../seed/products';
import { vehicleNamed } from '../../seed/vehicles';
import { testApi } from '../testApi';

const { send, logInGuest } = testApi();

const autoCorrectResults = { vehicleSwitching: true, fitmentFilter: true, spellingSuggestion: true };

async function search(query: object, token?: string): Promise<ProductSearchResult> {
  // The spread replaces the default corrections as a whole when a query brings its own
  // `autoCorrectResults`, so such a query must repeat the switches it wants to keep.
  const parameters = qs.stringify({ autoCorrectResults, ...query });
  return ProductSearchResultSchema.parse(await send(`GET /search?${parameters}`, undefined, token));
}

const partNumbersOf = ({ products }: Pick<ProductSearchResult, 'products'>) =>
  products.map(({ partNumber }) => partNumber);

const civic = vehicleNamed('2015 Honda Civic');
const accord = vehicleNamed('2015 Honda Accord');

describe('finds', () => {
  const battery = productNumbered('KGD-35');
  test.each<[string, object, Partial<ProductSearchResult['products'][number]>]>([
    ['a word', { term: 'Batteries' }, { category: 'Batteries' }],
    [
      'words of name and brand',
      { term: 'dovrell ceramic pads' },
      { manufacturerName: 'Dovrell', category: 'Brake Pads' },
    ],
    ['a grade however it is written', { term: '5w-30' }, { category: 'Motor Oil' }],
    [
      'a category',
      { categoryGroupId: '16462' },
      { category: expect.stringMatching(/^Brake (Rotors|Drums)$/) },
    ],
    ['the path of a category', { categoryPath: 'C15680>C16462>C16464' }, { category: 'Brake Drums' }],
    ['a brand', { brand: 'Zephrine' }, { manufacturerName: 'Zephrine' }],
    ['SKUs', { products: `1,${battery.id}` }, { partNumber: 'KGD-35' }],
    ['a barcode', { upc: battery.barcode }, { partNumber: 'KGD-35' }],
    ['what replaces a part', { interchangePartNumber: 'KGD-35' }, { category: 'Batteries' }],
    ['anything when nothing is asked for', { term: '' }, {}],
  ])('%s', async (_what, query, expected) => {
    const { products } = await search(query);
    // Without this check an empty result would pass, as the loop below would compare nothing.
    expect(products.length).toBeGreaterThan(0);
    for (const product of products) expect(product).toMatchObject(expected);
  });
});

test.each(['unicorn', ''])('finds nothing for the phrase or category %p', async (term) => {
  // Category 14520 gives an empty result and no error, unlike the id 1 in the last test, which is
  // refused with NotFoundError.
  const found = await search(term ? { term } : { categoryGroupId: '14520' });
  expect(found).toMatchObject({ products: [], numberOfProducts: 0, filters: { facets: [] } });
});

test('a page leaves out what has just been delisted, though the number counts it', async () => {
  // Twelve products match. The first page is cut to ten and then loses two delisted ones, which
  // leaves 8; the second holds the remaining 2. The number is taken before delisted products are
  // dropped.
  const first = await search({ term: 'floor mats' });
  const second = await search({ term: 'floor mats', offset: 10 });
  expect([first.products.length, second.products.length, first.numberOfProducts]).toEqual([8, 2, 12]);
});

describe('a number', () => {
  test.each(['KGD-35', 'kgd 35', productNumbered('KGD-35').id])('%s leads to its product', async (term) => {
    const found = await search({ term });
    expect([found.searchType, partNumbersOf(found)]).toEqual(['part_number', ['KGD-35']]);
  });

  test("of a vehicle's maker leads to parts that replace it", async () => {
    const { originalNumber } = productNumbered('PXD1613');
    const { searchType, products, interchangeableParts } = await search({ term: originalNumber });
    expect([searchType, products]).toEqual(['part_number', []]);
    expect(partNumbersOf({ products: interchangeableParts ?? [] })).toContain('PXD1613');
  });
});

describe('a phrase', () => {
  test.each([
    ['batery', 'battery', true, false, 'Batteries'],
    ['break pads', 'brake pads', true, false, 'Brake Pads'],
    ['breaks', 'brakes', false, true, 'Break-In Oil'],
  ])(
    '%p is probably %p',
    async (term, suggestedPhrase, didCorrectResults, productsFoundForUncorrectedTerm, category) => {
      const { spellCorrection, products } = await search({ term });
      // The two flags are opposites in these rows: "batery" finds nothing itself, so the results
      // are those for "battery", while "breaks" finds Break-In Oil, so "brakes" is only suggested.
      expect(spellCorrection).toEqual({
        originalPhrase: term,
        suggestedPhrase,
        didCorrectResults,
        productsFoundForUncorrectedTerm,
      });
      expect(products[0]?.category).toBe(category);
    },
  );

  test('can lead to a category', async () => {
    expect(await search({ term: 'Wipers' })).toMatchObject({
      actionUrl: '/c3/windshield-wiper-blades/15566',
    });
  });

  test('can name a vehicle, which must be in the garage to be used', async () => {
    const term = '2015 honda accord oil filter';
    const named = {
      usedEntities: { year: ['2015'], make: ['Honda'], model: ['Accord'] },
      usedPhrase: 'oil filter',
    };
    // No token means no garage, so the Accord in the phrase can't be matched to a vehicle with an
    // id. The Civic that is sent along still gives way to it.
    const unknown = await search({ term, vehicle: civic });
    expect(unknown).toMatchObject(named);
    expect(unknown.usedVehicle).toEqual({ year: '2015', make: 'Honda', model: 'Accord' });

    const token = await logInGuest();
    await send('POST /user/vehicles', { vehicleId: accord.id }, token);
    const switched = await search({ term, vehicle: civic }, token);
    expect(switched).toMatchObject({ ...named, usedVehicle: { id: accord.id } });
    expect(switched.products[0]?.fitmentStatus).toBe('Exact Fit');
  });
});

test('with a vehicle only what fits is shown, until the filter is taken off', async () => {
  const fitting = await search({ term: 'brake pads', vehicle: civic });
  // Everything the answer says about the vehicle must agree with the Civic. An answer with fewer
  // fields would pass too, hence the check for `engine`.
  expect(civic).toMatchObject(fitting.usedVehicle);
  expect(fitting.usedVehicle).toHaveProperty('engine');
  expect(fitting.addedFilters).toEqual([{ key: 'isFitted_uFilter', value: 'Exact Fit' }]);
  expect(fitting.filters.facets[0]).toMatchObject({
    id: 'isFitted_uFilter',
    values: [{ value: 'Exact Fit', count: fitting.numberOfProducts }],
  });

  const all = await search({
    term: 'brake pads',
    vehicle: civic,
    autoCorrectResults: { ...autoCorrectResults, fitmentFilter: false },
  });
  expect(all.numberOfProducts).toBeGreaterThan(fitting.numberOfProducts);
  // Exact fits still lead without the filter, since `BEST_MATCH` ranks equally relevant products
  // by fitment.
  expect(all.products[0]?.fitmentStatus).toBe('Exact Fit');
});

test('filters of one facet add up, those of several narrow', async () => {
  const brand = (value: string) => ({ key: 'MFR_uFilter', value });
  const countWith = async (...filters: object[]) =>
    (await search({ categoryGroupId: '15694', filters })).numberOfProducts;
  const [dovrell, haldrix] = [await countWith(brand('Dovrell')), await countWith(brand('Haldrix'))];

  // No product counts for both brands, so choosing both gives exactly the sum.
  expect(await countWith(brand('Dovrell'), brand('Haldrix'))).toBe(dovrell + haldrix);
  const front = { key: 'Position_uFilter', value: 'Front' };
  const { filters, products } = await search({
    categoryGroupId: '15694',
    filters: [brand('Dovrell'), front],
  });
  for (const product of products) expect(product.productName).toMatch(/ - Front/);
  // More brands can still be chosen.
  const brands = filters.facets.find(({ id }) => id === 'MFR_uFilter');
  expect(brands?.values.map(({ value }) => value)).toContain('Haldrix');
});

test('a category of the result narrows it', async () => {
  const { filters } = await search({ term: 'battery' });
  const [top] = filters.category?.filters ?? [];
  const [sub] = top?.values ?? [];
  // The value is a path whose steps are joined by ">". Its first step is dropped, and the other
  // two must name the category and its subcategory as `id|label`. An empty category list fails
  // here, because `undefined` does not equal a list.
  expect(sub?.value.split('>').slice(1)).toEqual([`${top?.id}|${top?.label}`, `${sub?.id}|${sub?.label}`]);
  const narrowed = await search({
    term: 'battery',
    filters: [{ key: filters.category?.filterField, value: sub?.value }],
  });
  expect(narrowed.numberOfProducts).toBe(sub?.count);
});

test.each([
  ['PRICE_LOW_HIGH', 1],
  ['PRICE_HIGH_LOW', -1],
])('sorts by %s', async (order, direction) => {
  const { products } = await search({ term: 'oil', order });
  // Negated prices let one ascending check serve both orders: 30, 20 becomes -30, -20. A sale
  // price of zero or none falls back to the regular price.
  const prices = products.map(
    ({ salePrice, regularPrice }) => direction * (salePrice || (regularPrice ?? 0)),
  );
  // `sort` works in place, so without the copy the list would be compared with itself.
  expect(prices).toEqual([...prices].sort((one, other) => one - other));
});

test('suggests phrases whose words begin as typed', async () => {
  // Both typed words must begin a word: "br" fits "brake" and "pa" fits "pads". Plain part types
  // precede those with a maker, so "brake pads" comes first and the second phrase has a brand in
  // front.
  expect(await send('GET /autosuggest?term=br%20pa&maxCount=2')).toEqual([
    'brake pads',
    expect.stringMatching(/ brake pads$/),
  ]);
});

test('refuses what it cannot read', async () => {
  expect(await send('GET /search?term=oil&offset=-1')).toMatchObject({
    name: 'ValidationError',
    data: { errors: { offset: {} } },
  });
  expect(await send('GET /search?upc=')).toMatchObject({ name: 'ValidationError' });
  expect(await send('GET /search?categoryGroupId=1')).toMatchObject({ name: 'NotFoundError' });
});
