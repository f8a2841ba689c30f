import { serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { useProductListAvailability } from './useProductListAvailability';

const products = { a: { quantity: 3, status: 'InStock' }, b: { quantity: 5, status: 'NotAtStore' } };
const stores = ['1'];

function show(productIds: string[], storeIds = stores) {
  startStore();
  const server: { isDown: boolean } = { isDown: false };
  const requests = serveApi({
    'GET /inventory': () =>
      server.isDown ? { status: 400, data: {} } : { data: { stores: { 1: { products } } } },
  });
  const { result, rerender } = renderHook(
    (lists: [string[], string[]]) => useProductListAvailability(...lists),
    { initialProps: [productIds, storeIds] },
  );
  return {
    result,
    rerender,
    server,
    asked: () => requests.map(({ params }) => params),
    stock: (id: string, quantity = 1) => result.current.getProductAvailability({ id }, '1', quantity),
    settle: () => waitFor(() => expect(result.current.isLoading).toBe(false)),
  };
}

test.each([
  ['a', 3, true, 3],
  ['a', 4, false, 3],
  ['b', 1, false, 0],
  ['omitted', 1, false, 0],
])('product %s, %i wanted: available %s, at most %i', async (id, quantity, isAvailable, maxAvailability) => {
  const { stock, settle } = show([id]);
  expect(stock(id).isLoadingProductAvailability).toBe(true);
  await settle();
  expect(stock(id, quantity)).toEqual({ isLoadingProductAvailability: false, isAvailable, maxAvailability });
});

test('a further page requests only its products; other stores request all again', async () => {
  const { rerender, stock, settle, asked } = show(['omitted']);
  await settle();
  rerender([['omitted', 'a'], stores]);
  expect([stock('omitted'), stock('a')].map((entry) => entry.isLoadingProductAvailability)).toEqual([
    false,
    true,
  ]);
  await settle();
  rerender([
    ['omitted', 'a'],
    ['1', '2'],
  ]);
  expect(stock('a')).toMatchObject({ isLoadingProductAvailability: true, isAvailable: false });
  await settle();
  expect(asked()).toEqual([
    { productIds: 'omitted', storeIds: ['1'] },
    { productIds: 'a', storeIds: ['1'] },
    { productIds: 'omitted,a', storeIds: ['1', '2'] },
  ]);
});

test.each(['another page is loaded', 'the network is back'])(
  'after a failure the stock is unknown until %s',
  async (change) => {
    const { rerender, server, stock, settle } = show(['a']);
    server.isDown = true;
    await settle();
    expect(stock('a')).toStrictEqual({
      isLoadingProductAvailability: false,
      isAvailable: undefined,
      maxAvailability: 0,
    });

    server.isDown = false;
    if (change === 'another page is loaded') rerender([['a', 'b'], stores]);
    else act(() => networkIsBack$.next());
    await waitFor(() => expect(stock('a').isAvailable).toBe(true));
  },
);

test.each([
  [['a'], [], false],
  [[], stores, true],
])('products %j in stores %j request nothing; loading: %s', (productIds, storeIds, isLoading) => {
  const { result, asked } = show(productIds, storeIds);
  expect(result.current.isLoading).toBe(isLoading);
  expect(asked()).toEqual([]);
});
