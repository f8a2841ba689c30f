import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeOrderItem, fakeProduct, fakeStore } from '@test/fakes';
import '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { of } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { LocationContext, type LocationState } from '@/core/device/LocationProvider';
import { LocationService } from '@/core/device/LocationService';
import { PermissionService } from '@/core/device/PermissionService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { cartLine, deliverable, heldPickup, heldSameDay, storeWithCart } from '../common/deliveryFixture';
import { SimpleFulfillmentTray } from './SimpleFulfillmentTray';

type Props = Partial<ComponentProps<typeof SimpleFulfillmentTray>>;

const pickup = 'Pick up at 1 Main St';
const shipping = 'Shipping, Standard Delivery free on orders $49.5+';
const warning =
  'Processing and shipping time for this product may take longer than normal, even with expedited shipping options.';
const fromFactory = { item: fakeOrderItem({ storePickable: false, factoryDirectOrder: true }) };
const stock = { products: { 1: { quantity: 2, status: 'InStock' } } };

const expectOptions = (labels: string[]) =>
  waitFor(() =>
    expect(screen.getAllByRole('radio').map(({ props }) => props.accessibilityLabel)).toEqual(labels),
  );

function renderTray(
  props: Props = {},
  messages: object = { data: { buyable: true, messages: [] } },
  inventory: object = { data: { stores: { 8968: stock, 7: stock } } },
) {
  serveApi({
    'GET /products/1/messages': messages,
    'GET /stores/8968': { data: fakeStore({ phone: '9195550142' }) },
    'GET /stores': { data: { stores: [fakeStore({ id: '7', address: '2 Elm St', distanceMiles: 12.345 })] } },
    'GET /inventory': inventory,
  });
  const calls = { hideTray: jest.fn(), onFulfillmentOptionChange: jest.fn() };
  const store = storeWithCart([cartLine('a', 2, heldPickup())]);
  return {
    ...calls,
    ...render(<SimpleFulfillmentTray isVisible item={fakeProduct()} {...calls} {...props} />, { store }),
  };
}

function search(phrase: string) {
  jest.spyOn(AnalyticsService, 'trackStoreSearch').mockImplementation();
  jest.spyOn(GooglePlacesService, 'getAddressCoordinates').mockReturnValue(of({ lat: 1, lng: 2 }));
  const field = screen.getByPlaceholderText('ZIP Code or City, State');
  fireEvent.changeText(field, phrase);
  fireEvent(field, 'submitEditing');
}

beforeEach(() => setFlag(LaunchDarklyFlags.EnableFDOShippingPolicy, true));

test.each<[string, Props, string[]]>([
  ['a product', {}, [pickup]],
  [
    'a product that is only shipped',
    { item: fakeProduct({ storePickable: false }) },
    ['Same Day Unavailable'],
  ],
  ['a cart line', { item: fakeOrderItem() }, [pickup, shipping]],
  ['a line that is only picked up', { item: fakeOrderItem({ shippable: false }) }, [pickup]],
  ['a same-day line', { item: fakeOrderItem({ fulfillment: heldSameDay() }) }, ['Same Day', shipping]],
  [
    'a factory-direct line',
    fromFactory,
    ['Same Day Unavailable', `Factory Direct Shipping, Shipping charges apply, ${warning}`],
  ],
])('the options of %s', async (_name, props, labels) => {
  renderTray(props);
  await expectOptions(labels);
});

test('the closing tray keeps its options while the facts about them change', async () => {
  const item = fakeOrderItem({ fulfillment: heldSameDay() });
  const { rerender, ...calls } = renderTray({ item, deliveryInfo: deliverable });
  await screen.findByText('Get it today.');
  rerender(<SimpleFulfillmentTray isVisible={false} item={item} {...calls} />);
  expect(screen.getByText('Get it today.')).toBeOnTheScreen();
});

test('with the policy off, a factory-direct line has plain shipping with a warning', async () => {
  setFlag(LaunchDarklyFlags.EnableFDOShippingPolicy, false);
  renderTray(fromFactory);
  await expectOptions(['Same Day Unavailable', `${shipping}, ${warning}`]);
});

test('shipping leaves the tray open; a store that was searched for closes it', async () => {
  const { onFulfillmentOptionChange, hideTray } = renderTray({ item: fakeOrderItem() }, { status: 400 });
  await expectOptions([pickup, shipping]);
  fireEvent.press(screen.getByRole('radio', { name: shipping }));
  expect(hideTray).not.toHaveBeenCalled();

  search('Cary');
  await expectOptions(['Pick up at 2 Elm St', shipping]);
  fireEvent.press(screen.getByText('12.3 mi'));
  expect(onFulfillmentOptionChange.mock.calls).toEqual([
    [{ mode: FulfillmentMode.HomeShipping }],
    [{ mode: FulfillmentMode.StorePickup, storeId: '7' }],
  ]);
  expect(hideTray).toHaveBeenCalledTimes(1);
});

const place = () => screen.getByPlaceholderText(/^(ZIP Code or City, State|Current Location)$/);

test.each([
  [
    'Cary',
    'after a search',
    async (text: string) => {
      search(text);
      await expectOptions(['Pick up at 2 Elm St']);
    },
  ],
  ['Far', 'while the shopper types', async (text: string) => fireEvent.changeText(place(), text)],
])('"%s" stays when the position arrives %s', async (text, _, enter) => {
  jest.spyOn(PermissionService, 'canAskForPermission').mockResolvedValue(true);
  jest.spyOn(LocationService, 'askToEnableLocation').mockResolvedValue({ isEnabled: true } as never);
  const { rerender, hideTray, onFulfillmentOptionChange } = renderTray();
  const tray = (
    <SimpleFulfillmentTray isVisible item={fakeProduct()} {...{ hideTray, onFulfillmentOptionChange }} />
  );
  const show = (state: LocationState) => rerender(<LocationContext value={state}>{tray}</LocationContext>);
  show({ enabled: false });
  await expectOptions([pickup]);
  await act(async () => fireEvent.press(screen.getByRole('button', { name: /current location/ })));
  await enter(text);
  show({ enabled: true, location: { coords: { latitude: 1, longitude: 2, accuracy: 5 }, timestamp: 1 } });
  await act(async () => {});
  expect(place()).toHaveDisplayValue(text);
});

test('the chosen option is offered as chosen, and a press on it does nothing', async () => {
  const { onFulfillmentOptionChange } = renderTray({
    item: fakeOrderItem(),
    fulfillmentOption: { mode: FulfillmentMode.HomeShipping },
  });
  await expectOptions([pickup, shipping]);
  fireEvent.press(screen.getByRole('radio', { name: shipping, selected: true, disabled: false }));
  expect(onFulfillmentOptionChange).not.toHaveBeenCalled();
});

test("a store whose stock is all in the cart can't be chosen", async () => {
  const { hideTray } = renderTray({
    shouldUseQuantitiesInCart: true,
    fulfillmentOption: { storeId: '8968' },
  });
  fireEvent.press(await screen.findByText('Currently out of stock. Call (919) 555-0142 to order.'));
  expect(screen.getByRole('radio', { name: pickup })).toBeDisabled();
  expect(screen.queryByText('Selected')).toBeNull();
  expect(hideTray).not.toHaveBeenCalled();
});

test.each([
  ['stock', undefined, false],
  ['an answer about the stock', { status: 500 }, true],
])('a search without %s says so, once it has ended', async (_, inventory, hasFailed) => {
  const message = 'No stores near this address with your items in stock';
  const announce = jest.spyOn(AccessibilityService, 'announce').mockClear();
  renderTray({ quantity: 3 }, undefined, inventory);
  await expectOptions([pickup]);
  search('Cary');
  expect(screen.queryByText(message)).toBeNull();
  await screen.findByText(message);
  expect(announce.mock.calls.filter(([text]) => text === message)).toHaveLength(1);
  expect(screen.queryAllByText(defaultErrorMessage).length > 0).toBe(hasFailed);
});

test.each([
  [fakeProduct(), false],
  [fakeProduct({ storePickable: false, shippable: false }), true],
])("an item that can't be bought leads to the store locator (%#)", async (item, buyable) => {
  const { hideTray, navigation } = renderTray({ item }, { data: { buyable, messages: [] } });
  fireEvent.press(await screen.findByRole('link', { name: 'Orvane or Brindlex store' }));
  expect(hideTray).toHaveBeenCalledTimes(1);
  expect(navigation.getCurrentRoute()?.name).toBe('StoreLocator');
});
