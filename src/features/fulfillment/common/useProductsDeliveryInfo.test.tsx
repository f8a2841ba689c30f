import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, waitFor } from '@testing-library/react-native';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { actions as storesActions } from '@/core/store/stores';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import {
  cartLine,
  fakeEstimate,
  heldPickup,
  heldSameDay,
  sddMethod,
  storeTimeZone,
  storeWithCart,
  threePm,
} from './deliveryFixture';
import { useProductsDeliveryInfo } from './useProductsDeliveryInfo';

type Inputs = Parameters<typeof useProductsDeliveryInfo>;
type Info = ReturnType<typeof useProductsDeliveryInfo>;

const product = { sku: '1', zip: '27601', quantity: 1, method: sddMethod(5) };
const eligibility = { deliveryEligibleProducts: [product], cutOffTime: threePm, storeTimeZone };
const mixed = (quantity = 2) => [cartLine('a', 1, heldPickup()), cartLine('b', quantity, heldSameDay())];

function Probe({ values, results }: { values: Inputs; results: Info[] }) {
  results.push(useProductsDeliveryInfo(...values));
  return null;
}

function renderInfo(inputs: Inputs, responses: Parameters<typeof serveApi>[0] = {}) {
  const requests = serveApi({
    'POST /delivery/eligibility': { data: eligibility },
    'POST /cart/estimate': { data: fakeEstimate() },
    ...responses,
  });
  const results: Info[] = [];
  const { rerender, store, navigation } = render(<Probe values={inputs} results={results} />, {
    store: storeWithCart(),
  });
  const latest = () => results.at(-1);
  return {
    requests,
    store,
    navigation,
    latest,
    change: (...values: Inputs) => rerender(<Probe values={values} results={results} />),
    settle: () => waitFor(() => expect(latest()?.isLoading).toBe(false)),
  };
}

test('once ready, all lines are checked without a ZIP code and the same-day lines are estimated', async () => {
  const { requests, latest, change, settle } = renderInfo([mixed(), undefined, false]);
  await act(async () => {});
  expect(latest()?.isLoading).toBe(true);
  expect(requests).toEqual([]);

  change(mixed(), '27601', true);
  await settle();
  const [a, b] = [
    { sku: '1', orderItemId: 'a', quantity: 1 },
    { sku: '1', orderItemId: 'b', quantity: 2 },
  ];
  expect(Object.fromEntries(requests.map(({ url, data }) => [url, data]))).toEqual({
    '/delivery/eligibility': { items: [a, b] },
    '/cart/estimate': { zip: '27601', items: [b] },
  });
  expect(latest()).toMatchObject({ hasSameDayDeliveryEligibleZip: true, deliveryEstimate: fakeEstimate() });
  expect(latest()?.getProductDeliveryInfo('1')).toEqual({
    zip: '27601',
    method: sddMethod(5),
    cutOffTime: threePm,
    storeTimeZone,
  });
  expect(latest()?.getProductDeliveryInfo('2')).toBeUndefined();
});

test('a new quantity, default store or ZIP code loads both again; equal lines load nothing', async () => {
  const { requests, latest, change, settle, store } = renderInfo([mixed(), '27601', true]);
  await settle();
  change(mixed(), '27601', true);
  expect(latest()?.isLoading).toBe(false);

  change(mixed(3), '27601', true);
  expect(latest()).toMatchObject({ isLoading: true, deliveryEstimate: undefined });
  await settle();
  expect(requests).toHaveLength(4);

  act(() => void store.dispatch(storesActions.getDefaultStoreId.success('1')));
  await settle();
  expect(requests).toHaveLength(6);

  change(mixed(3), '27602', true);
  await settle();
  expect(requests).toHaveLength(8);
});

test('an empty cart sends nothing', async () => {
  const { requests, latest, settle } = renderInfo([[], undefined, true]);
  await settle();
  expect(latest()?.hasSameDayDeliveryEligibleZip).toBe(true);
  expect(requests).toEqual([]);
});

test('an area without a time zone is not eligible', async () => {
  const { latest, settle } = renderInfo([mixed(), '27601', true], {
    'POST /delivery/eligibility': {
      data: { deliveryEligibleProducts: [product], isZipCodeEligibleForSdd: true },
    },
  });
  await settle();
  expect(latest()?.hasSameDayDeliveryEligibleZip).toBe(false);
});

test('what a lost connection has cost is loaded once it is back, and a return to the app loads both again', async () => {
  jest.useFakeTimers();
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const onceLost = (data: object) =>
    jest.fn().mockRejectedValueOnce(new Error('Network request failed')).mockResolvedValue({ data });
  const { requests, latest } = renderInfo([mixed(), '27601', true], {
    'POST /delivery/eligibility': onceLost(eligibility),
    'POST /cart/estimate': onceLost(fakeEstimate()),
  });
  await wait(100);
  act(() => networkIsBack$.next());
  await wait(100);
  expect(latest()).toMatchObject({ isLoading: false, deliveryEstimate: fakeEstimate() });
  expect(latest()?.getProductDeliveryInfo('1')).toBeDefined();
  expect(requests).toHaveLength(4);

  act(announcePriceChange);
  await wait(100);
  expect(requests).toHaveLength(6);
  jest.useRealTimers();
});

test('refusals end the loading with an eligible area, no products and no estimate', async () => {
  const refusal = { status: 400, data: { name: 'BadRequestError' } };
  const { latest, settle } = renderInfo([mixed(), '27601', true], {
    'POST /delivery/eligibility': refusal,
    'POST /cart/estimate': refusal,
  });
  await settle();
  expect(latest()).toMatchObject({ hasSameDayDeliveryEligibleZip: true, deliveryEstimate: undefined });
  expect(latest()?.getProductDeliveryInfo('1')).toBeUndefined();
  expectLogged('warn', 'Error while loading same day delivery eligibility');
});

test("a line in same-day delivery isn't called unavailable because the check has failed", async () => {
  const { latest, settle } = renderInfo([mixed(), '27601', true], {
    'POST /delivery/eligibility': { status: 400, data: { name: 'BadRequestError' } },
  });
  await settle();
  expect(latest()?.getProductDeliveryInfo('1')).toEqual({
    zip: '27601',
    method: sddMethod(5),
    storeTimeZone,
  });
  expect(latest()?.getProductDeliveryInfo('2')).toBeUndefined();
  expectLogged('warn', 'Error while loading same day delivery eligibility');
});

test('what could not be loaded is loaded when the shopper is back on the screen', async () => {
  const onceRefused = (data: object) =>
    jest
      .fn()
      .mockResolvedValueOnce({ status: 400, data: { name: 'BadRequestError' } })
      .mockResolvedValue({ data });
  const { latest, settle, navigation } = renderInfo([mixed(), '27601', true], {
    'POST /delivery/eligibility': onceRefused(eligibility),
    'POST /cart/estimate': onceRefused(fakeEstimate()),
  });
  await settle();
  act(() => navigation.navigate('Search'));
  act(() => navigation.goBack());
  await waitFor(() => expect(latest()?.deliveryEstimate).toEqual(fakeEstimate()));
  expect(latest()?.getProductDeliveryInfo('1')).toBeDefined();
  expectLogged('warn', 'Error while loading same day delivery eligibility');
});
