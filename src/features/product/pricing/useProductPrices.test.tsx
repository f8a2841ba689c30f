import { fakeProduct } from '@test/fakes';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useProductPrices } from './useProductPrices';

const listed = (id: string) => ({ ...fakeProduct({ id }), overwriteWithLatestMarketPrices: true });
const [a, b, c] = [listed('1'), listed('2'), listed('3')];
const promotion = { status: 'not-active' };

const listedItems = [a];
function List() {
  useProductPrices(listedItems);
  return null;
}

const servePrices = () =>
  serveApi({
    'GET /products/prices': ({ params }) => {
      const ids = (params as { productIds: string }).productIds.split(',');
      return { data: { promotion, prices: ids.map((id) => ({ id, unitPrice: 7, regularRetail: 9 })) } };
    },
  });

async function show(initialProps: Parameters<typeof useProductPrices>[0], withDailyPromotion = false) {
  const hook = renderHook((items: typeof initialProps) => useProductPrices(items, { withDailyPromotion }), {
    initialProps,
  });
  const settle = () => waitFor(() => expect(hook.result.current.loading).toBe(false));
  await settle();
  return { ...hook, settle };
}

beforeEach(() => void startStore());

test('requests only new products, keeps the prices still shown, and requests a returning product again', async () => {
  const requests = servePrices();
  const { result, rerender, settle } = await show([a, b]);

  rerender([b, c]);
  expect(result.current.getPrice('2')).toMatchObject({ loading: false, item: { unitPrice: 7 } });
  expect(result.current.getPrice('3')).toEqual({ id: '3', loading: true });
  await settle();
  expect([...result.current.prices.keys()]).toEqual(['2', '3']);
  expect(result.current.getPrice('1')).toEqual({ id: '1', loading: false });

  rerender([a, b, c]);
  await settle();
  expect(requests.map(({ params }) => params)).toEqual(
    ['1,2', '3', '1'].map((productIds) => ({ productIds })),
  );
});

test('new prices replace the old ones of every list, without a word from its screen', async () => {
  const requests = servePrices();
  const { settle } = await show([a, b]);
  act(announcePriceChange);
  await settle();
  expect(requests.map(({ params }) => params)).toEqual([{ productIds: '1,2' }, { productIds: '1,2' }]);
});

test('a covered list waits until the shopper is back, and then loads once', async () => {
  const requests = servePrices();
  const { navigation } = render(<List />, { route: 'CartCheckout', openedFrom: ['Home'] });
  await waitFor(() => expect(requests).toHaveLength(1));
  act(() => navigation.navigate('CoreChargeInfo'));
  await act(async () => announcePriceChange());
  await act(async () => announcePriceChange());
  expect(requests).toHaveLength(1);
  await act(async () => navigation.goBack());
  expect(requests).toHaveLength(2);
});

test('the promotion lasts as long as the prices it came with, and getPrice is stable while nothing changes', async () => {
  const requests = servePrices();
  const items = [a];
  const { result, rerender, settle } = await show(items);
  const { getPrice } = result.current;
  rerender(items);
  expect(result.current.getPrice).toBe(getPrice);
  expect(result.current.productPromotion).toEqual(promotion);

  const catalogued = { ...b, overwriteWithLatestMarketPrices: false };
  rerender([a, catalogued]);
  await settle();
  expect(result.current.productPromotion).toEqual(promotion);

  rerender([]);
  await settle();
  expect(result.current.productPromotion).toBeUndefined();
  expect(requests).toHaveLength(1);
});

test.each([
  [true, { standard: { promoCode: 'SAVE' } }, 'SAVE'],
  [true, { brakes: { promoCode: 'STOP' } }, undefined],
  [false, { standard: { promoCode: 'SAVE' } }, undefined],
])('withDailyPromotion %s and the flag %j send the code %s', async (withDailyPromotion, flag, promoCode) => {
  setFlag(LaunchDarklyFlags.ConfigureDailyPromotion, flag);
  const requests = servePrices();
  await show([a], withDailyPromotion);
  expect(requests[0]?.params).toEqual({ productIds: '1', promoCode });
});

test("a failed request falls back on the catalogue's price, but never on one without figures", async () => {
  serveApi({ 'GET /products/prices': { status: 400, data: {} } });
  const { result } = await show([a, { id: 'unpriced' }]);
  expect(result.current.getPrice('1').item).toMatchObject({ unitPrice: 10 });
  expect(result.current.getPrice('unpriced').item).toBeUndefined();
});

test('no list requests nothing', async () => {
  const requests = servePrices();
  const { result } = await show(undefined);
  expect(result.current.prices.size).toBe(0);
  expect(requests).toEqual([]);
});
