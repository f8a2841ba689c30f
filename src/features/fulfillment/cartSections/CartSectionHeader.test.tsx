/*
 * Tests the cart section header and its fulfillment tray through the rendered screen, against a
 * served API whose requests are recorded. `renderHeader` joins store, responses and spies, and the
 * small helpers below it press, find and wait as a shopper would. The tests then compare what is
 * on screen with the request bodies, the cart refreshes and the tracked events. Several hold a
 * response back or let it fail, to pin down what happens when the tray closes or changes in the
 * meantime.
 */
import type { OrderItem, ShipMode } from '@client/contract/commerce/cart';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { fakeOrderItem, fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { actions as checkoutActions } from '@/core/store/checkout';
import { CartService } from '@/core/thunks/CartService';
import {
  deliverable,
  delivery,
  fakeEstimate,
  heldPickup,
  heldSameDay,
  heldShipping,
  openWindow,
  overForToday,
  sddMethod,
  storeWithCart,
} from '../common/deliveryFixture';
import { CartSectionHeader } from './CartSectionHeader';

type Props = Partial<ComponentProps<typeof CartSectionHeader>>;
/**
 * Keyed by method and path, such as "PATCH /cart/items"; a value is a response or a function that
 * yields one.
 */
type Responses = Parameters<typeof serveApi>[0];

/**
 * The amount also sets the arrival time: a free mode takes 3 to 5 days, a paid one exactly 2. That
 * gives the tests both a range and a single number to read.
 */
const shipMode = (modeId: string, displayText: string, amount: number, selected = false): ShipMode => ({
  modeId,
  displayText,
  amount,
  selected,
  displayMsgKey: 'SHIPPING_OPTION_STANDARD',
  shipsIn: { min: 1, max: 1 },
  arrivesIn: amount ? { min: 2, max: 2 } : { min: 3, max: 5 },
});
/**
 * The free mode is the one selected in the cart, so choosing "Expedited" is a real change.
 */
const shipModes = [shipMode('40501', 'Standard', 0, true), shipMode('40502', 'Expedited', 12.99)];

/**
 * A section of one line, "a", with quantity 2. `fields` is spread last and can override any of the
 * defaults, the fulfillment included.
 */
const section = (fulfillment: OrderItem['fulfillment'], fields: Partial<OrderItem> = {}) => ({
  orderItems: [
    fakeOrderItem({
      orderItemId: 'a',
      quantity: 2,
      shippable: true,
      storePickable: true,
      fulfillment,
      ...fields,
    }),
  ],
});
const refused = { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'No' } };
/**
 * Spread this into the responses to replace the default estimate.
 */
const estimateOf = (fields: Parameters<typeof fakeEstimate>[0]) => ({
  'POST /cart/estimate': { data: fakeEstimate(fields) },
});

/**
 * Renders the header for a pickup line unless `props` says otherwise. The test's responses are
 * spread after the defaults, so a test names just the endpoints that matter to it.
 */
function renderHeader(props: Props, responses: Responses = {}, store = storeWithCart()) {
  const requests = serveApi({
    'GET /stores/8968': { data: fakeStore({ id: '8968', address: '1 Main St' }) },
    'GET /cart/shippingMethods': { data: { shipModes } },
    'PUT /cart/shippingMethod': { data: { orderId: '1' } },
    'PATCH /cart/items': { data: { orderId: '1' } },
    ...estimateOf({}),
    ...responses,
  });
  // `changed` comes last, so `update` can replace any prop of the first render. The default gate
  // runs the step at once; a test of the gate passes its own.
  const header = (changed: Props = {}) => (
    <CartSectionHeader
      {...section(heldPickup())}
      hasSddEligibleZip
      getProductDeliveryInfo={() => deliverable}
      onUpdateInitiated={(step) => step()}
      {...props}
      {...changed}
    />
  );
  const { rerender } = render(header(), { store });
  // The spies are set and cleared after the first render, so calls made while mounting or by an
  // earlier test don't count.
  return {
    update: (changed: Props) => rerender(header(changed)),
    store,
    refresh: jest.spyOn(CartService, 'refresh').mockClear(),
    track: jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear(),
    // The bodies sent to a path, in order. The method isn't compared, and a request without a body
    // still adds an entry, so the length counts requests.
    sent: (path: string) => requests.filter(({ url }) => url === path).map(({ data }) => data),
  };
}

// Not by role for the tray's "Change": a role's name also matches the text of the header's button.
const button = (name: string | RegExp) =>
  name === 'Change' ? screen.findByLabelText(name) : screen.findByRole('button', { name });
const radio = (name: string | RegExp) => screen.findByRole('radio', { name });
const press = async (name: string | RegExp) => fireEvent.press(await button(name));
/**
 * The tray's title serves as the sign that it is open.
 */
const trayCloses = () =>
  waitFor(() => expect(screen.queryByText('Fulfillment Method')).not.toBeOnTheScreen());

/**
 * Returns once the loading indicators have gone, so that tests don't press options that are still
 * waiting for an estimate or ship modes.
 */
async function openTray() {
  // The pattern wants a character after "Change ", which keeps it from matching the tray's plain
  // "Change".
  await press(/^Change ./);
  await screen.findByText('Same Day Home Delivery');
  await waitFor(() => expect(screen.queryByLabelText('Loading Indicator')).not.toBeOnTheScreen());
}

describe('the header', () => {
  // An empty factory-direct title falls back to "Factory Direct Shipping". In the last row one
  // factory-direct line out of two is enough for the title to be used.
  test.each<[string, Props]>([
    ['Raleigh, 1 Main St', section(heldPickup())],
    ['Delivering to 27601', section(heldSameDay())],
    ['Standard Delivery', section(heldShipping)],
    [
      'Factory Direct Shipping',
      { ...section(heldShipping, { factoryDirectOrder: true }), factoryDirectOrderFulfillmentTitle: '' },
    ],
    [
      'From the maker',
      {
        orderItems: [{ factoryDirectOrder: true }, { orderItemId: 'b' }].flatMap(
          (fields) => section(heldShipping, fields).orderItems,
        ),
        factoryDirectOrderFulfillmentTitle: 'From the maker',
      },
    ],
  ])('reads "%s", and its tray waits for the gate', async (text, props) => {
    // This gate never runs the step that it is given, so the tray must stay shut.
    const onUpdateInitiated = jest.fn();
    const { sent } = renderHeader({ ...props, onUpdateInitiated });
    await press(/^Change ./);
    // Lets pending promises settle; otherwise the checks for an absent tray and estimate could
    // pass just because they ran too early.
    await act(async () => {});
    expect(screen.getByText(text)).toBeOnTheScreen();
    expect(onUpdateInitiated).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('Fulfillment Method')).toBeNull();
    expect(sent('/cart/estimate')).toEqual([]);
  });

  test('of items that no store has offers no change, and loads the ship modes for each address', async () => {
    const { sent, store } = renderHeader(section(heldShipping, { storePickable: false }));
    await waitFor(() => expect(sent('/cart/shippingMethods')).toHaveLength(1));
    expect(screen.queryByText('Change')).toBeNull();
    // A new address must trigger a second load. The cast allows an address with nothing but its
    // id.
    act(() => void store.dispatch(checkoutActions.setShippingAddress.success({ addressId: '2' } as never)));
    await waitFor(() => expect(sent('/cart/shippingMethods')).toHaveLength(2));
    // Lets the second response be processed before the test ends.
    await act(async () => {});
  });
});

describe('the same-day choice', () => {
  // What a row leaves out means: not offered, no ZIP button, one estimate. An ineligible ZIP code
  // or a day that is over is known beforehand, so no estimate is requested. Missing delivery info
  // and a refused estimate read the same, which is why the test name carries the row index.
  test.each<[string, Props, Responses, { isOffered?: boolean; hasZip?: boolean; estimates?: number }]>([
    ['Free Delivery to', {}, {}, { isOffered: true, hasZip: true }],
    ['$7.5 Delivery Fee to', {}, estimateOf({ totalShippingCost: 7.5 }), { isOffered: true, hasZip: true }],
    ['Unavailable in', { hasSddEligibleZip: false }, {}, { hasZip: true, estimates: 0 }],
    ['Unavailable after 3 pm', { getProductDeliveryInfo: () => overForToday }, {}, { estimates: 0 }],
    ['Unavailable', { getProductDeliveryInfo: () => undefined }, {}, {}],
    ['Unavailable', {}, { 'POST /cart/estimate': refused }, {}],
    [
      'Unavailable after 3 pm for',
      {},
      estimateOf({ deliveryWindows: [{ ...openWindow, isExpired: true }] }),
      { hasZip: true },
    ],
    ['Not enough quantity in', section(heldPickup(), { quantity: 6 }), {}, { hasZip: true }],
  ])(
    'reads "%s" (%#)',
    async (text, props, responses, { isOffered = false, hasZip = false, estimates = 1 }) => {
      const { sent } = renderHeader(props, responses);
      await openTray();
      expect(screen.getByText(text)).toBeOnTheScreen();
      expect(
        screen.getByRole('radio', { name: 'Same Day Home Delivery', disabled: !isOffered }),
      ).toBeOnTheScreen();
      // A query gives an element or null; `!!` makes it comparable with the expected flag.
      expect(!!screen.queryByRole('button', { name: '27601' })).toBe(hasZip);
      expect(sent('/cart/estimate')).toHaveLength(estimates);
    },
  );

  // Replaces ZIP code 27601 with 27610 in the tray's form and submits it. What follows depends on
  // the eligibility response, so waiting for it is left to the caller.
  async function changeZipCode(responses: Responses) {
    const header = renderHeader({}, responses);
    await openTray();
    await press('27601');
    fireEvent.changeText(screen.getByPlaceholderText('Enter ZIP Code'), '27610');
    await press('Update');
    return header;
  }
  // One product per quantity: `eligibilityOf(1, 0)` describes two products, the second with
  // quantity 0, and `eligibilityOf()` gives an empty list.
  const eligibilityOf = (...quantities: number[]) => ({
    'POST /delivery/eligibility': {
      data: { deliveryEligibleProducts: quantities.map((quantity) => ({ method: sddMethod(quantity) })) },
    },
  });

  test("a new ZIP code moves the items at once; the next opening starts from the cart's again", async () => {
    const { sent, refresh } = await changeZipCode(eligibilityOf(1));
    await trayCloses();
    expect(sent('/cart/items')).toHaveLength(1);
    // Moving by ZIP code refreshes without `forceLock`, unlike a choice applied with "Change".
    expect(refresh.mock.calls).toEqual([[{}]]);

    await openTray();
    // One estimate for the first opening, one for the new ZIP code, one for the second opening.
    // The array must match in length, so an extra estimate would fail the test.
    expect(sent('/cart/estimate')).toMatchObject([{ zip: '27601' }, { zip: '27610' }, { zip: '27601' }]);
  });

  // One product without quantity is enough to reject the ZIP code for the whole section. An empty
  // list counts as a failed lookup and gets a different message.
  test.each<[string, Responses]>([
    ['Your location is out of range for Same Day Home Delivery.', eligibilityOf(1, 0)],
    [
      'Could not retrieve product eligibility',
      { ...eligibilityOf(), ...estimateOf({ deliveryMethod: undefined }) },
    ],
  ])('the form stays open with "%s"', async (message, responses) => {
    const { sent, refresh } = await changeZipCode(responses);
    await screen.findByText(message);
    expect(sent('/cart/items')).toEqual([]);
    expect(refresh).not.toHaveBeenCalled();
  });

  test('the move goes on when the tray is closed meanwhile, and the cart reloads after it', async () => {
    // The response waits for `release`, which leaves time to unmount while the request is under
    // way.
    const moved = heldBack({ data: { orderId: '1' } });
    const { sent, refresh } = await changeZipCode({
      ...eligibilityOf(1),
      'PATCH /cart/items': moved.respond,
    });
    await waitFor(() => expect(sent('/cart/items')).toHaveLength(1));
    screen.unmount();
    // The cart must count as changing although the component that started the move is gone.
    expect(CartService.isChanging()).toBe(true);
    moved.release();
    await waitFor(() => expect(refresh).toHaveBeenCalledTimes(1));
  });
});

describe('applying a choice', () => {
  // Each row gives the option to press, how the line is held before, the tracked label and the
  // fulfillment expected in the request.
  test.each([
    ['Standard Delivery', heldPickup(), 'standard delivery', { mode: 'home_shipping' }],
    [
      'Same Day Home Delivery',
      heldPickup(),
      'same day home delivery',
      { mode: 'same_day_delivery', options: { ...delivery, storeId: '8968' } },
    ],
    [
      'Store Pickup & Curbside - Free',
      heldShipping,
      'store pickup & curbside',
      { mode: 'store_pickup', options: { storeId: '8968' } },
    ],
  ])('"%s" is sent once, however often it is pressed', async (choice, held, label, fulfillment) => {
    const { sent, refresh, track } = renderHeader(section(held));
    await openTray();
    const change = await button('Change');
    // Nothing has been picked yet, so there is nothing to apply.
    expect(change).toBeDisabled();
    fireEvent.press(await radio(choice));
    // Both presses share one `act`, so the second comes before a render could disable the button.
    // The handler itself has to ignore it.
    act(() => {
      fireEvent.press(change);
      fireEvent.press(change);
    });
    await trayCloses();
    expect(sent('/cart/items')).toEqual([{ items: [{ orderItemId: 'a', fulfillment }] }]);
    // Moving items to shipping doesn't by itself set a ship mode.
    expect(sent('/cart/shippingMethod')).toEqual([]);
    expect(refresh.mock.calls).toEqual([[{ forceLock: true }]]);
    expect(track.mock.calls).toEqual([
      [{ category: 'cart and checkout screen', action: 'change fulfillment method', label }],
    ]);
  });

  // In the first row same-day delivery becomes possible and the shipping choice must survive. In
  // the second it goes away while chosen, and the selection falls back to store pickup.
  test.each([
    ['Standard Delivery', undefined, deliverable, '27601', 'Standard Delivery'],
    ['Same Day Home Delivery', deliverable, undefined, 'Unavailable', /^Store Pickup/],
  ])('new same-day facts only end a choice of it (%s)', async (choice, before, after, status, chosen) => {
    const { update } = renderHeader({ getProductDeliveryInfo: () => before });
    await openTray();
    fireEvent.press(await radio(choice));
    update({ getProductDeliveryInfo: () => after });
    await screen.findByText(status);
    expect(await radio(chosen)).toBeSelected();
  });

  test('a ship mode stays chosen over a closing, and names the section once applied', async () => {
    const { sent, track } = renderHeader(section(heldShipping));
    await openTray();
    // `\s` accepts any white space between the dash and the price, a non-breaking space included.
    expect(await radio(/^Standard -\sFree$/)).toBeSelected();
    expect(screen.getByText('Ships within 1 business day, arrives in 3-5 business days')).toBeOnTheScreen();
    expect(screen.getByText('Ships within 1 business day, arrives in 2 business days')).toBeOnTheScreen();
    fireEvent.press(await radio(/^Expedited -\s\$12\.99$/));
    await press('Close Tray');
    await trayCloses();

    await openTray();
    // Nothing is picked after reopening, so the request below proves that the earlier pick was
    // kept.
    await press('Change');
    await screen.findByText('Expedited Delivery');
    expect(sent('/cart/shippingMethod')).toEqual([{ shipModeId: '40502' }]);
    expect(track).toHaveBeenCalledWith(expect.objectContaining({ label: 'expedited delivery' }));
  });

  // The items' update is released by hand and the ship mode's request never ends, which holds the
  // change at its second step while the tray closes.
  test('the closing tray keeps its choices while the ship mode is changed', async () => {
    const moved = heldBack({ data: { orderId: '1' } });
    const { sent } = renderHeader(section(heldShipping), {
      'PATCH /cart/items': moved.respond,
      'PUT /cart/shippingMethod': () => new Promise(() => {}),
    });
    await openTray();
    fireEvent.press(await radio(/^Expedited/));
    await press('Change');
    // Real time is needed up to here for the waiting helpers. From now on the closing can't finish
    // until the timers are advanced, so the choices can be checked midway.
    jest.useFakeTimers();
    await act(async () => moved.release());
    expect(sent('/cart/shippingMethod')).toHaveLength(1);
    expect(screen.getByRole('radio', { name: /^Expedited/ })).toBeSelected();
    act(() => jest.advanceTimersByTime(1000));
    expect(screen.queryByText('Fulfillment Method')).not.toBeOnTheScreen();
  });

  test('the ship modes have new prices once the items have changed', async () => {
    // Read when a request is answered, so assigning it later changes the price that the next load
    // returns.
    let amount = 0;
    const { update } = renderHeader(section(heldShipping), {
      'GET /cart/shippingMethods': async () => ({
        data: { shipModes: [shipMode('40501', 'Standard', amount)] },
      }),
    });
    await openTray();
    await radio(/^Standard -\sFree$/);
    await press('Close Tray');
    await trayCloses();

    amount = 5.99;
    // The quantity drops from 2 to 1, which must make the loaded prices stale.
    update(section(heldShipping, { quantity: 1 }));
    await openTray();
    await radio(/^Standard -\s\$5\.99$/);
  });

  test('ship modes that could not be loaded are there when the tray is opened again', async () => {
    const shipModes = [shipMode('40502', 'Expedited', 9)];
    // The first load is refused and later ones succeed.
    const load = jest.fn().mockResolvedValueOnce(refused).mockResolvedValue({ data: { shipModes } });
    renderHeader(section(heldShipping), { 'GET /cart/shippingMethods': load });
    // The failure has to happen before the tray opens; otherwise opening it wouldn't show a retry.
    await waitFor(() => expectLogged('error', 'Failed action in observable thunk'));
    await openTray();
    await radio(/^Expedited/);
    expect(load).toHaveBeenCalledTimes(2);
  });

  // With nothing to choose between, one disabled option stands in for the list of modes and gives
  // the reason.
  test('an item that cannot be shipped replaces the ship modes', async () => {
    renderHeader(section(heldShipping, { shippable: false }));
    await openTray();
    expect(await radio('Standard Delivery')).toBeDisabled();
    expect(screen.getByText('Home Delivery unavailable')).toBeOnTheScreen();
    expect(screen.queryByText(/Expedited/)).toBeNull();
  });

  test('pickup without any store opens the store tray', async () => {
    // Uses a plain store instead of the one with a cart, so that no pickup store is chosen.
    const { sent } = renderHeader(section(heldShipping), {}, startStore());
    await openTray();
    expect(screen.getByText('No Store Selected')).toBeOnTheScreen();
    fireEvent.press(await radio('Store Pickup & Curbside - Free'));
    await press('Select Store');
    await screen.findByText('Select Your Store');
    expect(sent('/cart/items')).toEqual([]);
  });

  test('a late response leaves the store tray open, which the shopper has opened meanwhile', async () => {
    const moved = heldBack({ data: { orderId: '1' } });
    const { refresh } = renderHeader({}, { 'PATCH /cart/items': moved.respond });
    await openTray();
    fireEvent.press(await radio('Standard Delivery'));
    await press('Change');
    // Pressed while the update is still unanswered; this swaps the fulfillment tray for the store
    // tray.
    await press('1 Main St');
    await screen.findByText('Select Your Store');
    jest.useFakeTimers();
    await act(async () => moved.release());
    // Gives a delayed closing time to run, so that it would be caught by the check below.
    act(() => jest.advanceTimersByTime(1000));
    expect(refresh).toHaveBeenCalledTimes(1);
    expect(screen.getByText('Select Your Store')).toBeOnTheScreen();
  });

  // Throws instead of answering, so the client can't know whether the update was applied.
  const lost = () => {
    throw new Error('Connection cut');
  };
  // A refused or lost update was sent, so the cart is read again to find out its state. An
  // estimate without a delivery method stops the change before anything is sent, and no refresh is
  // needed.
  test.each<[string, Responses, updates: number, refreshes: number]>([
    ['a refused update', { 'PATCH /cart/items': refused }, 1, 1],
    ['an update whose response is lost', { 'PATCH /cart/items': lost }, 1, 1],
    ['an estimate of no same-day delivery', estimateOf({ deliveryMethod: undefined }), 0, 0],
  ])('%s is reported', async (_, responses, updates, refreshes) => {
    const { sent, refresh } = renderHeader({}, responses);
    await openTray();
    fireEvent.press(await radio('Same Day Home Delivery'));
    await press('Change');
    // The tray closes on failure too; the error is reported outside it.
    await trayCloses();
    expectLogged('error', 'Oops, an error occured while trying to update your delivery information');
    expect(sent('/cart/items')).toHaveLength(updates);
    expect(refresh).toHaveBeenCalledTimes(refreshes);
  });
});
