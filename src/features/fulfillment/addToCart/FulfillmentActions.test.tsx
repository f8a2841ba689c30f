/*
 * Tests the action row through what the shopper sees: which button a set of props gives, what a
 * press does, and how a save, its failure and the store prompt run to their end. `renderActions`
 * mounts the row with a `saveItem` that returns a Subject, so a test decides when the save
 * succeeds or fails. Fake timers let the tests step to the very moment at which a notice goes. In
 * the fixture the default store is '8968', so a pickup at '7' is one at another store.
 */
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { CancelError } from '@client/contract/errors/CancelError';
import { BadRequestError, ItemNotShippableError } from '@client/contract/errors/typedErrors';
import { fakeProduct } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { NEVER, Subject } from 'rxjs';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { Routes } from '@/core/navigation/Routes';
import { actions } from '@/core/store/cart';
import { getDefaultStoreId } from '@/core/store/stores';
import { storeWithCart } from '../common/deliveryFixture';
import { FulfillmentActions } from './FulfillmentActions';

type Props = Partial<ComponentProps<typeof FulfillmentActions>>;

const product = fakeProduct();
const price = { id: '1', loading: false };
const pickupAt = (storeId?: string) => ({
  fulfillmentOption: { mode: FulfillmentMode.StorePickup, storeId },
});
/**
 * Neither pickup nor shipping is possible, which leaves a store's phone as the only thing the
 * button can offer.
 */
const notSold = { product: fakeProduct({ storePickable: false, shippable: false }), fulfillmentOption: {} };

const button = (name: string) => screen.getByRole('button', { name });
/**
 * The async form lets promises settle between timers, and `act` applies the renders that follow
 * before the test looks at the screen.
 */
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

/**
 * Later spreads win: `props` hold for the whole test, while the argument of `update` holds for
 * that one render. An `update` therefore starts again from `props`, not from the update before it.
 */
function renderActions(props: Props = {}, store = storeWithCart()) {
  // Emits nothing until the test says so, which keeps the row in its saving state for as long as
  // needed.
  const result$ = new Subject<void>();
  const calls = { saveItem: jest.fn(() => result$), onItemSaved: jest.fn(), openTray: jest.fn() };
  // Spying twice on a method returns the same spy, so the reset removes calls left by an earlier
  // test before `events` reads them.
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReset().mockImplementation();
  const element = (more?: Props) => (
    <FulfillmentActions
      product={product}
      quantity={2}
      price={price}
      {...pickupAt('8968')}
      {...calls}
      {...props}
      {...more}
    />
  );
  const view = render(element(), {
    route: Routes.ProductDetails({ productId: '1' }),
    store,
  });
  return {
    ...view,
    ...calls,
    result$,
    update: (more: Props) => view.rerender(element(more)),
    succeed: () => act(() => result$.next()),
    events: () => track.mock.calls.map(([{ action, label }]) => `${action}: ${label}`),
  };
}

beforeEach(() => jest.useFakeTimers());

// The last column tells whether the button is enabled. A missing store gives "Select Store" only
// once stock has loaded. A free gift keeps the usual label, but can be pressed because the press
// still opens the tray.
test.each<[string, Props, string, boolean]>([
  ['a complete choice', { saveItemLabel: 'Add to Bundle' }, 'Add to Bundle', true],
  ['no store', pickupAt(), 'Select Store', true],
  ['no store while stock loads', { ...pickupAt(), isLoadingAvailability: true }, 'Add to Cart', false],
  ['a gift without a store', { ...pickupAt(), isFreeGift: true }, 'Add to Cart', true],
  ['a product sold by phone', { ...notSold, fulfillmentStorePhone: '9195550142' }, 'Call Store', true],
  ['a product not sold', notSold, 'Add to Cart', false],
  ['a product in the cart', { showViewInCart: true }, 'View in Cart', true],
])('the button for %s', (_name, props, name, isEnabled) => {
  renderActions(props);
  expect(screen.getByRole('button', { name, disabled: !isEnabled })).toBeOnTheScreen();
});

test('the other actions open the tray, the dialer and the cart', () => {
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  const { openTray, update, navigation, events, saveItem } = renderActions(pickupAt());
  fireEvent.press(button('Select Store'));
  expect(openTray).toHaveBeenCalledTimes(1);

  update({ ...notSold, fulfillmentStorePhone: '9195550142' });
  fireEvent.press(button('Call Store'));
  expect(openUrl).toHaveBeenCalledWith('tel:+1-919-555-0142');

  update({ showViewInCart: true });
  fireEvent.press(button('View in Cart'));
  expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout');
  expect(events()).toEqual(['view in cart: 1']);
  expect(saveItem).not.toHaveBeenCalled();
});

test('repeated presses save once, and "Added" shows for a moment', async () => {
  const { saveItem, onItemSaved, succeed, events } = renderActions();
  const add = button('Add to Cart');
  // Both presses happen inside one `act`, before the button can render as disabled. The single
  // save thus shows that the second press is dropped by the saving logic and not just by the
  // button.
  act(() => {
    fireEvent.press(add);
    fireEvent.press(add);
  });
  const fulfillment = { mode: FulfillmentMode.StorePickup, options: { storeId: '8968' } };
  expect(saveItem.mock.calls).toEqual([[{ product, quantity: 2, fulfillment, price }]]);
  expect(button('Add to Cart')).toBeDisabled();
  expect(events()).toEqual(['add to cart: 1']);

  succeed();
  expect(onItemSaved.mock.calls).toEqual(saveItem.mock.calls);
  // Checks both sides of the limit: after 1499 ms the notice is still there, and 1 ms later the
  // button is back.
  await wait(1499);
  expect(screen.getByText('Added')).toBeOnTheScreen();
  await wait(1);
  expect(button('Add to Cart')).toBeEnabled();
});

test('"Added" stays until the cart has been read, however often that starts again', async () => {
  const { succeed, store } = renderActions();
  const { request, success, failure } = actions.getPartialOrderItems;
  fireEvent.press(button('Add to Cart'));
  succeed();
  act(() => store.dispatch(request()));
  await wait(10_000);
  // A cancelled reading that starts again at once must not pass for a cart that has been read.
  act(() => {
    store.dispatch(failure(new CancelError('Another product was added')));
    store.dispatch(request());
  });
  await wait(10_000);
  expect(screen.getByText('Added')).toBeOnTheScreen();
  // Twenty seconds have gone by with the notice still up, so it is this success that ends it, not
  // a timeout.
  act(() => store.dispatch(success({ orderId: '1', partialOrderItems: [] })));
  await wait(500);
  expect(button('Add to Cart')).toBeEnabled();
});

test('a save that ends with the session shows no dialog beside the notice about that', async () => {
  const { result$ } = renderActions();
  fireEvent.press(button('Add to Cart'));
  act(() => result$.error(new CancelError('Another user')));
  expect(screen.getByText('Failed')).toBeOnTheScreen();
  // Goes past the end of the "Failed" notice, so that a dialog which only followed it would be
  // noticed too.
  await wait(1500);
  expect(screen.queryByText(/Oops|sorry/)).toBeNull();
});

// Only the error for an item that can't be shipped has its own title. A bad request and an unknown
// error share the general one.
test.each([
  [new ItemNotShippableError(), 'Home Shipping Unavailable'],
  [new BadRequestError(), "We're sorry, this item is not available at this time."],
  [new Error('Connection cut'), "We're sorry, this item is not available at this time."],
])('a failed save is explained until the shopper closes the dialog (%#)', async (error, title) => {
  const { result$, onItemSaved } = renderActions();
  fireEvent.press(button('Add to Cart'));
  act(() => result$.error(error));
  expect(screen.getByText('Failed')).toBeOnTheScreen();
  expectLogged('warn', 'An error occurred while adding/updating item to cart/bundle', { error });

  // The notice goes by itself after 1.5 seconds, but the dialog must still be there until it is
  // closed.
  await wait(1500);
  expect(screen.queryByText('Failed')).toBeNull();
  expect(screen.getByText(title)).toBeOnTheScreen();
  fireEvent.press(button('Close Warning'));
  await wait(1000);
  expect(screen.queryByText(title)).toBeNull();
  expect(onItemSaved).not.toHaveBeenCalled();
});

// The columns are the button pressed, the status of the response, the tracked answer, the default
// store afterwards and whether a toast shows. In the last row the request fails: 'yes' is tracked
// all the same, and the default store stays '8968'.
test.each([
  ['Not Now', 200, 'not now', '8968', false],
  ['YES!', 200, 'yes', '7', false],
  ['YES!', 400, 'yes', '8968', true],
])(
  'a pickup elsewhere offers that store: "%s", status %d',
  async (answer, status, label, storeId, showsToast) => {
    const data = status === 200 ? { defaultStoreId: '7' } : { name: 'BadRequestError', message: 'No' };
    serveApi({ 'PUT /user/defaultStoreId': { status, data } });
    const { succeed, onItemSaved, events, store } = renderActions(pickupAt('7'));
    fireEvent.press(button('Add to Cart'));
    succeed();
    fireEvent.press(await screen.findByRole('button', { name: answer }));
    // The item is saved by now, but the row's owner isn't told before the prompt has gone.
    expect(onItemSaved).not.toHaveBeenCalled();

    await waitFor(() => expect(onItemSaved).toHaveBeenCalledTimes(1));
    expect(screen.queryByText('Would you like to make this your store?')).toBeNull();
    expect(events()).toEqual(['add to cart: 1', `would you like to make this your store: ${label}`]);
    expect(getDefaultStoreId(store.getState())).toBe(storeId);
    expect(!!screen.queryByText('Something went wrong! We could not set default store.')).toBe(showsToast);
  },
);

test('while "YES!" is being saved, the prompt shows it and takes no other answer', async () => {
  serveApi({});
  // `NEVER` neither emits nor completes, so the request stays open while the test tries the
  // buttons.
  const setStore = jest.spyOn(APIClient.store, 'setDefaultStoreId').mockReturnValue(NEVER);
  const { succeed, events } = renderActions(pickupAt('7'));
  fireEvent.press(button('Add to Cart'));
  succeed();
  fireEvent.press(await screen.findByRole('button', { name: 'YES!' }));
  expect(button('YES!')).toBeBusy();

  // Neither press may count: there is still one request, for store '7', and no answer has been
  // tracked.
  fireEvent.press(button('YES!'));
  fireEvent.press(button('Not Now'));
  expect(setStore.mock.calls).toEqual([['7']]);
  expect(events()).toEqual(['add to cart: 1']);
  setStore.mockRestore();
});

test('a recycled row lets the save finish without showing it on the next product', () => {
  const { update, succeed, onItemSaved } = renderActions();
  fireEvent.press(button('Add to Cart'));
  // The row stays mounted but now asks for the save status of another product id, so the first
  // save no longer disables its button.
  update({ product: fakeProduct({ id: '2' }) });
  expect(button('Add to Cart')).toBeEnabled();

  succeed();
  expect(screen.queryByText('Added')).toBeNull();
  // The report carries the item as it was at the press, so it names the first product although the
  // row shows the second.
  expect(onItemSaved).toHaveBeenCalledWith(expect.objectContaining({ product }));
});

test('a save shows wherever its product does, even once its card has gone', async () => {
  const card = renderActions();
  fireEvent.press(button('Add to Cart'));
  card.unmount();
  // This row shares the store with the unmounted card but none of its component state, so the
  // status has to live outside the row.
  renderActions({}, card.store);
  expect(button('Add to Cart')).toBeDisabled();

  card.succeed();
  expect(screen.getByText('Added')).toBeOnTheScreen();
  await wait(1500);
  expect(button('Add to Cart')).toBeEnabled();
  // The save finished, but the card that would have reported it is gone, so its callback stays
  // silent.
  expect(card.onItemSaved).not.toHaveBeenCalled();
});
