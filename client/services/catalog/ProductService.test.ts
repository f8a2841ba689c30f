import { firstValueFrom } from 'rxjs';
import { BadCommunicationError } from '../../contract/errors/typedErrors';
import type { HttpConfig } from '../../contract/registry/http';
import { scriptedAuth } from '../scriptedAuth';
import { ProductPricingService } from './ProductPricingService';
import { type ProductSearchInput, ProductService } from './ProductService';
import { SearchService } from './SearchService';

const vehicle = { id: 'V', year: '2014', make: 'Make', model: 'Model', engine: '2.4L' };
const sortingCriteria = { label: 'Best Match', key: 'BEST_MATCH' } as const;

beforeEach(() => jest.useFakeTimers());

/** Starts an API that has every product except "gone". */
function start(script: Record<string, unknown> = {}) {
  const respond = ({ params }: HttpConfig) => {
    const ids = (params as { productIds: string }).productIds.split(',');
    return { products: ids.filter((id) => id !== 'gone').map((id) => ({ id })) };
  };
  const auth = scriptedAuth({
    'GET /products': respond,
    'GET /products/basicProductInfo': respond,
    'GET /search': { products: [{ id: 'A' }, { id: 'B' }], usedVehicle: { id: 'V' } },
    ...script,
  });
  const pricing = new ProductPricingService(auth, { warn: jest.fn() });
  const service = new ProductService(auth, new SearchService(auth, pricing));
  const read = async (productIds: string[], usedVehicle?: typeof vehicle) =>
    (await firstValueFrom(service.getProductsByIds({ productIds, vehicle: usedVehicle }))).map(
      ({ id }) => id,
    );
  return { auth, service, read, params: () => auth.requests.map(({ params }) => params) };
}

it('requests only the products that are not cached for the vehicle', async () => {
  const { read, params } = start();
  expect(await read([])).toEqual([]);
  await read(['B'], vehicle);
  expect(await read(['A', 'B', 'gone', 'C'], vehicle)).toEqual(['A', 'B', 'C']);
  expect(await read(['C', 'B'])).toEqual(['C', 'B']);
  expect(await read(['C', 'A'], vehicle)).toEqual(['C', 'A']);
  expect(params()).toEqual([
    { vehicle, productIds: 'B' },
    { vehicle, productIds: 'A,gone,C' },
    { productIds: 'C,B' },
  ]);
});

it('remembers what a search finds, for the vehicle that it used', async () => {
  const { auth, service, read } = start();
  const input = { searchPhrase: 'oil', sortingCriteria, vehicle: { ...vehicle, id: 'other' } };
  expect(await firstValueFrom(service.loadPage(input))).toEqual([{ id: 'A' }, { id: 'B' }]);
  expect(await read(['B', 'A'], vehicle)).toEqual(['B', 'A']);
  expect(auth.calls()).toEqual(['GET /search']);
  await read(['A'], input.vehicle);
  expect(auth.calls()).toEqual(['GET /search', 'GET /products']);
});

it.each<[Partial<ProductSearchInput>, object]>([
  [
    { productIds: ['1', '2'], searchPhrase: 'oil' },
    { products: '1,2', allowMultiSelect: true },
  ],
  [{ productIds: [], searchPhrase: 'oil', upc: '08' }, { term: 'oil' }],
  [{ upc: '08', brand: 'Brand', categoryGroupId: '1' }, { upc: '08' }],
  [{ categoryGroupId: '1', categoryPath: 'A1>A2' }, { categoryGroupId: '1' }],
  [{ categoryPath: 'A1>A2', brand: 'Brand' }, { categoryPath: 'A1>A2' }],
  [{ brand: 'Brand', interchangePartNumber: 'P1' }, { brand: 'Brand' }],
  [
    { interchangePartNumber: 'P1', manufacturerCode: 'pro' },
    { interchangePartNumber: 'P1', manufacturerCode: 'pro' },
  ],
  [
    { pageOffset: 24, filterOptions: [{ key: 'k', value: 'v' }], vehicle, zipCode: '60606' },
    { term: '', offset: 24, filters: [{ key: 'k', value: 'v' }], vehicle, zipCode: '60606' },
  ],
])('searches for one thing: %j', async (input, query) => {
  const { service, params } = start();
  await firstValueFrom(service.search({ sortingCriteria, ...input }));
  expect(params()).toEqual([{ order: 'BEST_MATCH', ...query }]);
});

it('forgets after its time and when the user logs out', async () => {
  const { auth, service, read } = start({
    'GET /products/brands': { brands: [] },
    'GET /products/A/videos': [],
  });
  const readAll = async () => {
    auth.requests.length = 0;
    await read(['A']);
    await firstValueFrom(service.getBasicProductInfo(['A']));
    await firstValueFrom(service.brands.getProductBrands());
    await firstValueFrom(service.videos.getProductVideos('A'));
    return auth.calls();
  };
  const products = ['GET /products', 'GET /products/basicProductInfo'];
  const all = [...products, 'GET /products/brands', 'GET /products/A/videos'];
  expect(await readAll()).toEqual(all);
  expect(await readAll()).toEqual([]);
  auth.events$.next('logout');
  expect(await readAll()).toEqual(all);
  jest.advanceTimersByTime(6 * 60 * 1000);
  expect(await readAll()).toEqual(products);
  jest.advanceTimersByTime(55 * 60 * 1000);
  expect(await readAll()).toEqual(all);
});

it('fails as a whole, and keeps its cache', async () => {
  const { auth, read } = start();
  await read(['A']);
  const failure = new BadCommunicationError();
  auth.script['GET /products'] = failure;
  await expect(read(['A', 'B'])).rejects.toBe(failure);
  expect(await read(['A'])).toEqual(['A']);
});

it('sends no request for empty products, stores or vehicles', async () => {
  const { auth, service } = start();
  const none = { stores: {} };
  const responses = [
    service.getProductsAvailability({ productIds: [], storeIds: ['1'] }),
    service.getProductsAvailability({ productIds: '', storeIds: ['1'] }),
    service.getProductsAvailability({ productIds: ['1'], storeIds: [] }),
    service.getFitment([], 'V'),
    service.getFitment(['1'], ''),
    service.getEligibleForRebateProducts([]),
  ];
  expect(await Promise.all(responses.map((response$) => firstValueFrom<unknown>(response$)))).toEqual([
    none,
    none,
    none,
    [],
    [],
    [],
  ]);
  expect(auth.requests).toEqual([]);
});

it('gives each product its fitment', async () => {
  const fitment = { fitment: { type: 'fitment', status: 'Exact Fit' } };
  const { service, params } = start({ 'GET /products/fitment': { products: { 'pro:1': fitment } } });
  const known = { manufacturerCode: 'pro', partNumber: '1' };
  const twin = { ...known };
  const unknown = { manufacturerCode: 'pro', partNumber: '2' };
  const response$ = service.checkFitmentForACESVehicle([known, unknown, twin], 'https://spec', {
    provideAlternativeProducts: true,
  });
  expect([...(await firstValueFrom(response$))]).toEqual([
    [known, fitment],
    [unknown, undefined],
    [twin, fitment],
  ]);
  expect(params()).toEqual([
    { parts: ['pro:1', 'pro:2', 'pro:1'], specLink: 'https://spec', provideAlternativeProducts: true },
  ]);
});

it('finds rebates in the notices', async () => {
  const entry = (productId: string, ...texts: string[]) => ({
    productId,
    productMessages: { buyable: true, messages: texts.map((text) => ({ type: 'info', text })) },
  });
  const { service } = start({
    'GET /products/messages': [
      entry('A', 'Heavy', 'Get a $5 MAIL-IN REBATE today'),
      entry('B', 'Heavy'),
      entry('C'),
    ],
  });
  expect(await firstValueFrom(service.getEligibleForRebateProducts(['C', 'B', 'A']))).toEqual(['A']);
});
