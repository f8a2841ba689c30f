import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeProduct, fakeStore, fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { NEVER, Subject } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { RouteTarget } from '@/core/navigation/Routes';
import { ScaledText } from '@/ui/base/ScaledText';
import { ProductCard } from './ProductCard';
import type { ProductCardProps } from './ProductCardProps';

type Props = Partial<ProductCardProps>;

const product = fakeProduct({
  warrantyDetails: 'LIMITED 2 YR OR 3 YR COVER',
  reviewAverageScore: 4,
  reviewsCount: 12,
});
const other = fakeProduct({ id: '2', partNumber: 'P2' });
const offline = fakeProduct({ shippable: false, storePickable: false });
const home = fakeStore({ id: 'home', phone: '6145550100' });
const nearby = fakeStore({ id: 'nearby', address: '2 Elm St' });
const pickupAt = (storeId: string): Fulfillment => ({
  mode: FulfillmentMode.StorePickup,
  options: { storeId },
});
const prices = new Map<string, { id: string; unitPrice: number; regularRetail: number }>();

/** Wraps the same record anew at each call, as a screen's lookup does. */
function priceOf(id: string, unitPrice = 10) {
  const key = `${id} ${unitPrice}`;
  const item = prices.get(key) ?? { id, unitPrice, regularRetail: 10 };
  prices.set(key, item);
  return { id, loading: false, item };
}

const card = (props: Props) => (
  <ProductCard
    product={product}
    getPrice={priceOf}
    trackSelectItem={jest.fn()}
    fulfillmentStore={home}
    availableInStore
    {...props}
  />
);

async function show(props: Props = {}) {
  const saveItem = jest.fn(props.saveItem ?? (() => NEVER));
  const view = render(card({ ...props, saveItem }), {
    route: { name: 'Products', params: {} } as RouteTarget,
  });
  // The fulfillment choice reads its flags.
  await act(async () => {});
  return {
    ...view,
    saved: () => saveItem.mock.calls.map(([item]) => [item.product.id, item.quantity, item.fulfillment]),
    change: (changes: Props) => view.rerender(card({ ...props, saveItem, ...changes })),
  };
}

const press = (text: string | RegExp) => fireEvent.press(screen.getByText(text));
const choiceTitle = 'How would you like to get this item?';
const notice = 'Item is not currently available for purchase online.';
const track = jest.spyOn(AnalyticsService, 'trackGAEvent');

beforeEach(() => track.mockReset().mockImplementation());

test.each<[string, Props, (string | RegExp)[], (string | RegExp)[]]>([
  ['a product', {}, ['4.0', '(12)', '| # P1', choiceTitle, '$10.00', 'Add to Cart'], ['Part #P1', notice]],
  ['one without reviews', { product: other }, ['No Reviews'], ['0.0']],
  [
    'a free gift',
    { isFreeGift: true, showFitment: true },
    ['Part #P1', 'Add to Cart'],
    ['4.0', /COVER/, /Fitment/, '$10.00'],
  ],
  ['one not sold online', { product: offline }, [notice, 'Call Store'], [choiceTitle]],
  ['the same without fulfillment', { product: offline, hideFulfillment: true }, ['$10.00'], [notice]],
  [
    'one included in a bundle',
    { isIncludedInBundlePrice: true, hideActions: true },
    ['Included'],
    ['$10.00', 'Add to Cart'],
  ],
  ['one in the cart', { itemSaved: true }, ['View in Cart', /changes to fulfillment/], [choiceTitle]],
  [
    'one in a bundle',
    { itemSaved: true, showViewInCart: false, buttonLabel: 'Add' },
    ['Add', choiceTitle],
    [],
  ],
  ['one out of stock', { availableInStore: false, showPriceEachLabel: true }, ['Select Store', 'ea.'], []],
])('%s', async (_, props, shown, absent) => {
  await show(props);
  expect(shown.filter((text) => !screen.queryByText(text))).toEqual([]);
  expect(absent.filter((text) => screen.queryByText(text))).toEqual([]);
});

test('the name, the bookmark and the store button call the screen with their product', async () => {
  const calls = {
    trackSelectItem: jest.fn(),
    openProductDetails: jest.fn(),
    onBookmarkIconPress: jest.fn(),
    openTray: jest.fn(),
  };
  await show({ ...calls, availableInStore: false, defaultQuantity: 4 });
  expect(screen.getByLabelText('Warranty Information LIMITED 2 YEAR OR 3 YR COVER')).toBeTruthy();
  press('Pro Brake Pads');
  fireEvent.press(screen.getByLabelText('Save for later'));
  press('Select Store');
  expect(Object.values(calls).map(({ mock }) => mock.calls)).toEqual([
    [[product]],
    [[product]],
    [['1']],
    [[product, 4]],
  ]);
});

test.each<[Props, unknown[]]>([
  [{ defaultQuantity: 2, nearestStoreWithAvailability: nearby }, [['1', 2, pickupAt('home')]]],
  [{ availableInStore: false, nearestStoreWithAvailability: nearby }, [['1', 1, pickupAt('nearby')]]],
  [{ availableInStore: false, nearestStoreWithAvailability: nearby, isLoadingStore: true }, []],
  [
    { previouslySelectedFulfillment: { mode: FulfillmentMode.HomeShipping } },
    [['1', 1, { mode: 'home_shipping' }]],
  ],
])('the add button saves at the store that has the product (%#)', async (props, items) => {
  const { saved } = await show(props);
  press(/^(Add to Cart|Select Store)$/);
  expect(saved()).toEqual(items);
});

test.each<[Props, boolean]>([
  [{ availableInStore: false }, true],
  [{ customProductActionRequiresFulfillment: true }, true],
  [{ customProductActionRequiresFulfillment: true, availableInStore: false, maxAvailability: 1 }, true],
  [{ customProductActionRequiresFulfillment: true, availableInStore: false, maxAvailability: 0 }, false],
  [{ hideActions: true }, false],
])('with %j a custom action shows: %s', async (props, isShown) => {
  await show({ ...props, renderCustomAction: () => <ScaledText>Custom</ScaledText> });
  expect(!!screen.queryByText('Custom')).toBe(isShown);
});

test('the plain button selects, leads to the cart once saved, and is off for a product not sold online', async () => {
  const onSelect = jest.fn();
  const { change, navigation } = await show({ saveItemDisabled: true, onSelect });
  press('Add to Cart');
  expect(onSelect.mock.calls).toEqual([[product, 1]]);

  change({ product: offline });
  expect(screen.getByLabelText('Add to Cart')).toBeDisabled();

  change({ itemSaved: true, showViewInCart: false, savedItemButtonLabel: 'Selected' });
  await act(async () => {});
  press('Selected');
  expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout');
  expect(track.mock.calls).toEqual(
    ['add to cart', 'view in cart'].map((action) => [
      { category: 'product list screen', action, label: '1' },
    ]),
  );
});

test('a saved item is saved again, without subscribing, only when its fulfillment changes', async () => {
  const save$ = new Subject();
  const { change, saved } = await show({
    itemSaved: true,
    showViewInCart: false,
    previouslySelectedFulfillment: pickupAt('home'),
    saveItem: () => save$,
  });
  const moved = { availableInStore: false, nearestStoreWithAvailability: nearby };
  change({ ...moved, isLoadingAvailability: true });
  expect(saved()).toEqual([]);
  change(moved);
  change({ ...moved, buttonLabel: 'Add' });
  expect(saved()).toEqual([['1', 1, pickupAt('nearby')]]);
  expect(save$.observed).toBe(false);
});

test('a choice that was made while the store was loading is saved once it has loaded', async () => {
  const { change, saved } = await show({
    itemSaved: true,
    showViewInCart: false,
    previouslySelectedFulfillment: pickupAt('home'),
    fulfillmentStore: undefined,
    isLoadingStore: true,
  });
  press(/Standard Delivery|Shipping/);
  expect(saved()).toEqual([]);
  change({ fulfillmentStore: home, isLoadingStore: false });
  expect(saved()).toEqual([['1', 1, { mode: FulfillmentMode.HomeShipping }]]);
});

test('a recycled card passes on neither the choice, a running save, "Added" nor an expanded description', async () => {
  jest.useFakeTimers();
  const save$ = new Subject();
  const onItemSaved = jest.fn();
  const fitting = {
    isFitted: true,
    fitmentStatus: FitmentStatus.Exact,
    fitmentApplicationDescriptions: ['Front'],
  };
  const first = { ...product, ...fitting };
  const { change, saved } = await show({
    product: first,
    defaultQuantity: 3,
    showFitment: true,
    fitmentVehicle: fakeVehicle(),
    saveItem: (item) => (item.product === first ? save$ : NEVER),
    onItemSaved,
  });
  fireEvent(screen.getByText('Front'), 'textLayout', { nativeEvent: { lines: Array(3).fill({ text: '' }) } });
  fireEvent.press(screen.getByLabelText('Expand Fitment Description'));
  press(/Standard Delivery|Shipping/);
  press('Add to Cart');

  change({ product: { ...other, ...fitting }, defaultQuantity: undefined });
  expect(screen.getByText('Front').props.numberOfLines).toBe(2);
  expect(screen.getByLabelText('Add to Cart')).toBeEnabled();
  act(() => save$.next('done'));
  expect(screen.queryByText('Added')).toBeNull();
  expect(onItemSaved).toHaveBeenCalledWith(expect.objectContaining({ product: first }));
  press('Add to Cart');
  expect(saved()).toEqual([
    ['1', 3, { mode: 'home_shipping' }],
    ['2', 1, pickupAt('home')],
  ]);
});

test('a recycled card opens the tray for its new product', async () => {
  const openTray = jest.fn();
  const { change } = await show({ availableInStore: false, openTray });
  change({ product: other, defaultQuantity: 2 });
  press('Select Store');
  expect(openTray.mock.calls).toEqual([[other, 2]]);
});

test('an answer renders only the card that it concerns, although every lookup and handler is new', async () => {
  const renders: string[] = [];
  // Called once for each render of a card's content.
  const renderCustomAction: Props['renderCustomAction'] = (item) => void renders.push(item.product.id);
  const fitmentVehicle = fakeVehicle();
  const list = (second: { price?: number; isChecking?: boolean; isInStock?: boolean }) =>
    [product, other].map((item) => (
      <ProductCard
        key={item.id}
        product={item}
        showFitment
        fitmentVehicle={fitmentVehicle}
        getPrice={(id) => priceOf(id, id === other.id ? second.price : undefined)}
        getACESFitment={({ id }) => ({ loading: id === other.id && !!second.isChecking })}
        availableInStore={item === other && second.isInStock}
        productPromotion={{ status: 'not-active' }}
        trackSelectItem={() => {}}
        saveItem={() => NEVER}
        renderCustomAction={renderCustomAction}
      />
    ));
  const { rerender } = render(<View>{list({ isChecking: true })}</View>);
  await act(async () => {});

  renders.length = 0;
  for (const response of [
    { isChecking: true },
    { isChecking: true, price: 8 },
    { price: 8 },
    { price: 8, isInStock: true },
  ]) {
    rerender(<View>{list(response)}</View>);
  }
  expect(renders).toEqual(['2', '2', '2']);
  expect(screen.getByText('$8.00')).toBeTruthy();
});
