/*
 * Tests the checkout's address section, picker and form together with the store, the navigation
 * and a served API. A typical test signs in, fills a store with fixture addresses, renders one
 * component and acts on it. It then checks the requests that were sent, the shipping address in
 * the store and the current route. `serveApi` takes responses keyed by method and path, as objects
 * or functions, and returns the growing list of requests.
 */
import type { Address } from '@client/contract/customer/address';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { actions as addressActions } from '@/core/store/addresses';
import { actions as checkoutActions, getShippingAddress } from '@/core/store/checkout';
import { CartService } from '@/core/thunks/CartService';
import { showAlert } from '@/platform/system/alert';
import { savedAddress, storeWithAddresses } from './addressFixture';
import { CheckoutAddressFormScreen } from './CheckoutAddressFormScreen';
import { CheckoutAddressPicker } from './CheckoutAddressPicker';
import { CheckoutAddressSection } from './CheckoutAddressSection';
import '@test/log';

// With the alert mocked, a test can find the buttons that were passed to it and press one itself.
jest.mock('@/platform/system/alert', () => ({ showAlert: jest.fn() }));

const SHIP = 'PUT /cart/shippingAddress/';
const VERIFY = 'POST /address/addressValidation';
const ok = { data: { orderId: '1' } };
const failure = { status: 400, data: { name: 'BadRequestError', message: 'Refused' } };
/**
 * Rejects as a dropped connection does, with no response at all, whereas `failure` is an answer
 * with status 400.
 */
const lost = () => Promise.reject(new Error('Network request failed'));
/**
 * The default address lies in 43222, while `near` and `other` keep the fixture's 43215. With a
 * same-day ZIP code of 43215 the default is therefore ruled out, which several tests rely on.
 */
const far = savedAddress('1', { zipCode: '43222', isDefaultUserAddress: true });
const near = savedAddress('2');
const other = savedAddress('3');
const book = [near, other, far];
/**
 * Takes the first match, because a screen can hold several buttons of one name. If there is none,
 * `getAllByRole` throws and the test fails here.
 */
const press = (name: string | RegExp) => {
  const [first] = screen.getAllByRole('button', { name });
  if (first) fireEvent.press(first);
};

/**
 * Spying again on a spied method returns the same spy, so its calls are cleared to keep the tests
 * apart. The real refresh still runs.
 */
let refresh: jest.SpyInstance;
beforeEach(() => {
  refresh = jest.spyOn(CartService, 'refresh').mockClear();
});

describe('the shipping address section', () => {
  beforeEach(() => signIn());

  test('replaces an address outside the same-day ZIP code, and opens the picker only through the gate', async () => {
    // Set while the PUT is being answered, so it shows that the cart counted as changing during
    // the request itself.
    let mustOrderWait = false;
    const requests = serveApi({
      [SHIP]: () => {
        mustOrderWait = CartService.isChanging();
        return ok;
      },
    });
    // The gate records its callback without running it, which is why the route is still Home after
    // the press.
    const gate = jest.fn();
    const { navigation } = render(<CheckoutAddressSection sddZip="43215" onUpdateInitiated={gate} />, {
      store: storeWithAddresses(book, far),
    });
    // `far` fails the check against 43215, so the section moves the order to address 2, the first
    // in the book with that ZIP code.
    fireEvent.press(await screen.findByText('2 Main St'));
    expect(requests.map(({ data }) => data)).toEqual([{ addressId: '2' }]);
    expect(mustOrderWait).toBe(true);
    expect(refresh.mock.calls).toEqual([[{ forceLock: true, shouldTrackShippingInfo: true }]]);
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
    // The gate's first argument is the postponed opening of the picker; running it navigates.
    act(gate.mock.calls[0][0]);
    expect(navigation.getCurrentRoute()).toMatchObject({
      name: 'CheckoutAddressPicker',
      params: { sddZip: '43215' },
    });
  });

  test('keeps the address in view while the address book loads again', async () => {
    const store = storeWithAddresses(book, near);
    render(<CheckoutAddressSection onUpdateInitiated={jest.fn()} />, { store });
    // A request action with no success after it leaves the address book in its loading state.
    act(() => void store.dispatch(addressActions.fetchAddresses.request()));
    expect(screen.getByText('2 Main St')).toBeOnTheScreen();
  });

  test('shows where the order goes when that could not be loaded', async () => {
    serveApi({
      'GET /cart/shippingAddress': { data: { addressId: '3' } },
      'GET /user/addresses/3': { data: other },
    });
    const store = storeWithAddresses(book);
    // The store now has an address book but knows no destination, so the section has to ask for
    // the id and then for that address.
    store.dispatch(checkoutActions.fetchShippingAddress.failure(failure));
    render(<CheckoutAddressSection onUpdateInitiated={jest.fn()} />, { store });
    await screen.findByText('3 Main St');
    // There is no `shouldTrackShippingInfo` here, unlike after a move: the destination was only
    // read again.
    expect(refresh.mock.calls).toEqual([[{ forceLock: true }]]);
  });

  // The lookup that both rows begin with: the id of the order's address, then the address of that
  // id.
  const where = ['GET /cart/shippingAddress', 'GET /user/addresses/2'];
  // Each row gives the answer for address 2, the street shown in the end and the requests after
  // the first lookup. If the address still exists, nothing follows. After a 404 the section looks
  // once more and then moves the order to the default, address 1, as no same-day ZIP code is set.
  test.each([
    ['goes on to its address', { data: near }, '2 Main St', []],
    ['has lost its address', { status: 404, data: { name: 'NotFoundError' } }, '1 Main St', [...where, SHIP]],
  ])(
    'asks where the order goes when the address book lacks that, and comes to rest when it %s',
    async (_, saved, street, next) => {
      const requests = serveApi({
        'GET /cart/shippingAddress': { data: { addressId: '2' } },
        'GET /user/addresses/2': saved,
        [SHIP]: ok,
      });
      const store = storeWithAddresses(book, near);
      render(<CheckoutAddressSection onUpdateInitiated={jest.fn()} />, { store });
      // The new book lacks address 2, although the store still has it as the shipping address.
      act(() => void store.dispatch(addressActions.fetchAddresses.success([other, far])));
      expect(screen.queryByText('2 Main St')).toBeNull();
      await screen.findByText(street);
      // Leaves time for surplus requests to appear; without the pause, a section that keeps asking
      // would pass.
      await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
      const calls = requests.map(({ method, url }) => `${method.toUpperCase()} ${url}`);
      expect(calls).toEqual([...where, ...next]);
    },
  );

  test('keeps its address when the address book cannot be loaded', async () => {
    // An empty book is not taken as a sign that the address is gone, so not even a lookup is
    // expected.
    const requests = serveApi({});
    render(<CheckoutAddressSection onUpdateInitiated={jest.fn()} />, { store: storeWithAddresses([], near) });
    await screen.findByText('2 Main St');
    expect(requests).toEqual([]);
  });

  // The columns are the case, the `disabled` prop, the number of requests and the address left in
  // the store. A refusal comes after one PUT and leaves none; a disabled section sends nothing and
  // keeps `far`, even though its ZIP code does not fit.
  test.each([
    ['the server refuses', false, 1, undefined],
    ['it is disabled', true, 0, far],
  ])('offers to add an address when %s', async (_, disabled, requestCount, known) => {
    const requests = serveApi({ [SHIP]: failure });
    const { store } = render(
      <CheckoutAddressSection sddZip="43215" disabled={disabled} onUpdateInitiated={jest.fn()} />,
      { store: storeWithAddresses(book, far) },
    );
    await screen.findByRole('button', { name: 'Add New Address', disabled });
    expect(requests).toHaveLength(requestCount);
    expect(getShippingAddress(store.getState())).toEqual(known);
  });
});

test('the picker lists the default first, and keeps the choice when setting it fails', async () => {
  await signIn();
  // Each PUT takes the next response, so the first attempt is refused and the second succeeds.
  const responses = [failure, ok];
  serveApi({ 'GET /user/addresses': { data: { addresses: book } }, [SHIP]: () => responses.shift() ?? {} });
  const { navigation, store } = render(<CheckoutAddressPicker />, {
    route: Routes.CheckoutAddressPicker(),
    openedFrom: [Routes.CartCheckout()],
    store: storeWithAddresses([], near),
  });
  const streets = await screen.findAllByText(/Main St/);
  // The book is served as 2, 3, 1. Address 1 is the default and moves to the front, while the
  // others keep their order.
  expect(streets.map(({ props }) => props.children)).toEqual(['1 Main St', '2 Main St', '3 Main St']);
  press(/^Select .*3 Main St/);
  press('Done');
  await screen.findByText(/went wrong/);
  expect(getShippingAddress(store.getState())).toEqual(near);
  // Nothing is selected again before this press, so ending up with `other` proves that the choice
  // outlived the failure.
  fireEvent.press(await screen.findByRole('button', { name: 'Done', disabled: false }));
  await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout'));
  expect(getShippingAddress(store.getState())).toEqual(other);
});

// Both screens start with the same old failures in the store. The last column says whether the
// message may be seen.
test.each([
  ['picker is silent about', <CheckoutAddressPicker key="" />, Routes.CheckoutAddressPicker(), false],
  ['form shows', <CheckoutAddressFormScreen key="" />, Routes.CheckoutAddressForm({ address: other }), true],
])('the %s a failure during an earlier visit', async (_, element, route, isShown) => {
  await signIn();
  serveApi({ 'GET /user/addresses': { data: { addresses: book } } });
  const store = storeWithAddresses(book);
  store.dispatch(addressActions.fetchAddresses.failure(new Error('Old')));
  store.dispatch(addressActions.deleteAddress.failure(new Error('Old')));
  render(element, { route, store });
  // Waits for the screen's own button first, since a message is also absent from a screen that has
  // not rendered yet.
  await screen.findByText(/^(Done|Save)$/);
  expect(screen.queryByText('Old') !== null).toBe(isShown);
});

test('the picker keeps the choice when the connection is lost', async () => {
  await signIn();
  // Reading the shipping address back fails as well, so the picker cannot learn from the server
  // where the order goes.
  const responses: Parameters<typeof serveApi>[0] = {
    'GET /user/addresses': { data: { addresses: book } },
    [SHIP]: lost,
    'GET /cart/shippingAddress': lost,
  };
  serveApi(responses);
  const { store } = render(<CheckoutAddressPicker />, {
    route: Routes.CheckoutAddressPicker(),
    openedFrom: [Routes.CartCheckout()],
    store: storeWithAddresses(book, near),
  });
  await screen.findByRole('button', { name: 'Done', disabled: false });
  press(/^Select .*3 Main St/);
  press('Done');
  await screen.findByText(/went wrong/);
  // Changes the object that `serveApi` already holds, so the next PUT gets through.
  responses[SHIP] = ok;
  fireEvent.press(await screen.findByRole('button', { name: 'Done', disabled: false }));
  await waitFor(() => expect(getShippingAddress(store.getState())).toEqual(other));
});

test('a choice that is confirmed late leaves the screen in front open', async () => {
  await signIn();
  // The answer is held until `release`, which leaves time to bring another screen to the front.
  const confirmed = heldBack(ok);
  serveApi({ 'GET /user/addresses': { data: { addresses: book } }, [SHIP]: confirmed.respond });
  const { navigation, store } = render(<CheckoutAddressPicker />, {
    route: Routes.CheckoutAddressPicker(),
    openedFrom: [Routes.CartCheckout()],
    store: storeWithAddresses(book, near),
  });
  // No address is selected first: the picker starts with the order's present address, so `near` is
  // what gets confirmed.
  fireEvent.press(await screen.findByRole('button', { name: 'Done', disabled: false }));
  act(() => NavigationService.navigate(Routes.GiftCardsInfo()));
  confirmed.release();
  // The route is checked once the cart is at rest; any earlier, a wrong closing could still be to
  // come.
  await waitFor(() => expect(CartService.isChanging()).toBe(false));
  expect(getShippingAddress(store.getState())).toEqual(near);
  expect(navigation.getCurrentRoute()?.name).toBe('GiftCardsInfo');
});

describe('the address form', () => {
  // Opens the form on top of the cart, with `near` as the order's address, and waits for the first
  // field. The returned functions read the route and the store when they are called, so they
  // reflect what the test has done by then.
  const open = async (params: { address?: Address; sddZip?: string }) => {
    const { navigation, store } = render(<CheckoutAddressFormScreen />, {
      route: Routes.CheckoutAddressForm(params),
      openedFrom: [Routes.CartCheckout()],
      store: storeWithAddresses(book, near),
    });
    await screen.findByPlaceholderText('Enter your First Name');
    return {
      isBackInCart: () => waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout')),
      shippingAddress: () => getShippingAddress(store.getState()),
    };
  };

  // Both rows must end alike: neither a failed check nor one without candidates keeps the typed
  // address from being used.
  test.each([
    ['fails', failure],
    ['suggests no other', { data: { isValid: false, addressCandidates: [] } }],
  ])('saves the typed address when its check %s, and can be retried after a failure', async (_, check) => {
    await signIn();
    const responses = [failure, ok];
    serveApi({
      [VERIFY]: check,
      'GET /user/addresses': { data: { addresses: book } },
      [SHIP]: () => responses.shift() ?? {},
    });
    const { isBackInCart, shippingAddress } = await open({ address: other });
    press('Save');
    await screen.findByText('Oops, something went wrong! Refused');
    press('Save');
    await isBackInCart();
    expect(shippingAddress()).toEqual(other);
  });

  test("adds the member's email, which cannot be typed here, and phone to an address that was saved without them", async () => {
    await signIn({ email: 'ann@example.com', phone: '6145550100' });
    // The explicit `undefined` values override the fixture's email and phone, as in a record saved
    // without them.
    await open({ address: { ...other, email1: undefined, phone1: undefined } });
    await screen.findByRole('button', { name: 'Save', disabled: false });
    expect(screen.getByPlaceholderText('Enter your Email Address')).toHaveProp('value', 'ann@example.com');
  });

  test('ships to the saved address even if the shopper leaves at once', async () => {
    await signIn();
    // This local book hides the shared one and grows when the POST is answered, so a later read of
    // the book finds the record with the id 'new'.
    const book = [near];
    const saved = heldBack(() => {
      book.push({ ...other, addressId: 'new' });
      return { data: { addressId: 'new' } };
    });
    const requests = serveApi({
      [VERIFY]: { data: { isValid: true } },
      'GET /user/addresses': () => ({ data: { addresses: book } }),
      'POST /user/addresses': saved.respond,
      [SHIP]: ok,
    });
    // An empty id stands for an address that was not saved before, so saving creates a record.
    const { shippingAddress } = await open({ address: { ...other, addressId: '' } });
    press('Save');
    // The shopper must leave while the POST is pending, so the test waits until that is the latest
    // request.
    await waitFor(() => expect(requests.at(-1)).toMatchObject({ method: 'post', url: '/user/addresses' }));
    press('Go back');
    // The cart still counts as changing with the form closed, and does so until the order has its
    // new address.
    expect(CartService.isChanging()).toBe(true);
    saved.release();
    await waitFor(() => expect(CartService.isChanging()).toBe(false));
    expect(shippingAddress()?.addressId).toBe('new');
  });

  test('a shopper who has left learns that the address was refused', async () => {
    await signIn();
    const refused = heldBack(failure);
    const requests = serveApi({
      [VERIFY]: { data: { isValid: true } },
      'GET /user/addresses': { data: { addresses: book } },
      [SHIP]: refused.respond,
    });
    await open({ address: other });
    press('Save');
    // `other` is in the book already and needs no write there. The request to wait for before
    // leaving is the PUT that will be refused.
    await waitFor(() => expect(requests.at(-1)?.method).toBe('put'));
    press('Go back');
    refused.release();
    // The form was left before the refusal arrived, so the message has to appear on whatever
    // screen is in front.
    await screen.findByText('Oops, something went wrong! Refused');
  });

  test('corrects a record that it has created, but not an equal one that was saved before', async () => {
    await signIn();
    // A copy, because the POST handler adds to it and the other tests share `book`.
    const saved = [...book];
    const requests = serveApi({
      [VERIFY]: { data: { isValid: true } },
      'GET /user/addresses': () => ({ data: { addresses: saved } }),
      'POST /user/addresses': ({ data }) => {
        // The new id comes after the typed fields, so it replaces the empty one that was sent.
        saved.push({ ...(data as Address), addressId: 'new' });
        return { data: { addressId: 'new' } };
      },
      'POST /user/replaceAddress': { data: { addressId: 'new' } },
      'GET /cart/shippingAddress': { data: {} },
      [SHIP]: failure,
    });
    await open({ address: { ...other, addressId: '' } });
    // Saves the form with the given street and returns the writes to the address book. The POST
    // that checks the address does not start with `/user` and is left out.
    const writesOf = async (street: string) => {
      // Empties the array in place, since `serveApi` goes on adding to this same one.
      requests.length = 0;
      fireEvent.changeText(screen.getByPlaceholderText('Enter Shipping Address'), street);
      fireEvent.press(await screen.findByRole('button', { name: 'Save', disabled: false }));
      await waitFor(() => expect(requests.map(({ url }) => url)).toContain('/cart/shippingAddress/'));
      // Save is enabled again only when the attempt is over, so the next round does not overlap
      // with this one.
      await screen.findByRole('button', { name: 'Save', disabled: false });
      return requests.flatMap(({ method, url }) =>
        method === 'post' && url?.startsWith('/user') ? url : [],
      );
    };
    // Every PUT is refused, which keeps the form open for three rounds. The first street equals
    // address 3 of the book, so nothing is written. "7 Main St" is new and creates a record, and
    // "8 Main St" then replaces that record instead of adding another.
    expect(await writesOf(other.addressLine1)).toEqual([]);
    expect(await writesOf('7 Main St')).toEqual(['/user/addresses']);
    expect(await writesOf('8 Main St')).toEqual(['/user/replaceAddress']);
  });

  test('takes no corrections while the address is checked', async () => {
    await signIn();
    // This promise stays pending, so the form remains in the middle of its check.
    serveApi({ [VERIFY]: () => new Promise<object>(() => {}) });
    await open({ address: other });
    const street = () => screen.getByPlaceholderText('Enter Shipping Address');
    expect(street()).toBeEnabled();
    press('Save');
    await waitFor(() => expect(street()).toBeDisabled());
  });

  test('closes after a deletion, even if the next address is refused', async () => {
    await signIn();
    serveApi({ 'DELETE /user/addresses/2': { data: '' }, [SHIP]: failure });
    const { isBackInCart, shippingAddress } = await open({ address: near });
    press('Delete');
    // The third argument of `showAlert` holds the buttons, and the second of them confirms the
    // deletion.
    act(() => jest.mocked(showAlert).mock.lastCall?.[2]?.[1]?.onPress?.());
    await isBackInCart();
    // The deletion went through but the move to another address was refused, so the order is left
    // without one.
    expect(shippingAddress()).toBeUndefined();
  });

  test('saves no suggestion outside the same-day ZIP code', async () => {
    await signIn();
    // The street is the typed one; only the ZIP code, 43222 against 43215, rules the suggestion
    // out.
    const match = { addressLine1: '3 Main St', city: 'Columbus', state: 'OH', zip: '43222' };
    const requests = serveApi({ [VERIFY]: { data: { isValid: false, addressCandidates: [match] } } });
    const { isBackInCart } = await open({ address: other, sddZip: '43215' });
    press('Save');
    await screen.findByText('Columbus, OH 43222');
    // Suggestions stand above the typed address, so the first button of this name belongs to the
    // match.
    press('Select Address');
    await screen.findByText('Same Day Home Delivery set to ZIP 43215');
    press('Return to Order');
    await isBackInCart();
    // The one request is the check itself: nothing was written to the book or the cart.
    expect(requests).toHaveLength(1);
  });

  test('takes longer forms of the same-day ZIP code, saved or suggested', async () => {
    await signIn();
    // The typed 43215-2301 and the suggested 43215-2309 both extend the same-day 43215, so neither
    // may be turned away.
    const match = { addressLine1: '3 Main St', city: 'Columbus', state: 'OH', zip: '43215-2309' };
    // Keeps the id 3 but has the suggested ZIP code, as the book will list the record after it is
    // replaced.
    const saved = { ...other, zipCode: match.zip };
    serveApi({
      [VERIFY]: { data: { isValid: false, addressCandidates: [match] } },
      'POST /user/replaceAddress': { data: { addressId: saved.addressId } },
      'GET /user/addresses': { data: { addresses: [saved] } },
      [SHIP]: ok,
    });
    const { isBackInCart, shippingAddress } = await open({
      address: { ...other, zipCode: '43215-2301' },
      sddZip: '43215',
    });
    press('Save');
    await screen.findByText('Columbus, OH 43215-2309');
    press('Select Address');
    await isBackInCart();
    expect(shippingAddress()).toEqual(saved);
  });

  // Each row names the deleted address, the same-day ZIP code and the address expected afterwards.
  // The order goes to `near`. Deleting that picks the default `far`, or `other` when 43215
  // excludes the default; deleting `other` changes nothing for the order.
  test.each([
    [near, undefined, far],
    [near, '43215', other],
    [other, undefined, near],
  ])(
    'replaces a deleted address with the next best one only if the order goes there (%#)',
    async (deleted, sddZip, next) => {
      await signIn();
      const requests = serveApi({
        [`DELETE /user/addresses/${deleted.addressId}`]: { data: '' },
        [SHIP]: ok,
      });
      const { isBackInCart, shippingAddress } = await open({ address: deleted, sddZip });
      press('Delete');
      act(() => jest.mocked(showAlert).mock.lastCall?.[2]?.[1]?.onPress?.());
      await isBackInCart();
      expect(shippingAddress()).toEqual(next);
      const moves = requests.filter(({ method }) => method === 'put');
      // A PUT is sent only when the order lost its address, so deleting `other` must cause none.
      expect(moves).toHaveLength(deleted === near ? 1 : 0);
      if (deleted === near)
        expect(refresh).toHaveBeenCalledWith({ forceLock: true, shouldTrackShippingInfo: true });
    },
  );

  test('the default address can neither be deleted nor cease to be the default one, and an edit keeps it so', async () => {
    await signIn();
    // The replacement is refused, but this test only needs the body that was sent.
    const requests = serveApi({
      [VERIFY]: { data: { isValid: true } },
      'GET /user/addresses': { data: { addresses: book } },
      'POST /user/replaceAddress': failure,
    });
    await open({ address: far });
    // One pattern covers both the deletion and the choice of a default, and neither may be on the
    // screen.
    expect(screen.queryByText(/Delete|Default Shipping Address/)).toBeNull();
    fireEvent.changeText(screen.getByPlaceholderText('Enter Shipping Address'), '7 Main St');
    fireEvent.press(await screen.findByRole('button', { name: 'Save', disabled: false }));
    await waitFor(() => expect(requests.map(({ url }) => url)).toContain('/user/replaceAddress'));
    const edit = requests.find(({ url }) => url === '/user/replaceAddress')?.data;
    // The form offers no control for the default flag, so the edit has to carry it over from the
    // opened address.
    expect(edit).toMatchObject({ address: { addressLine1: '7 Main St', isDefaultUserAddress: true } });
  });

  test("invites a guest who types an account's email to sign in, after one check", async () => {
    // There is no `signIn` in this test, so the shopper is a guest.
    const requests = serveApi({ 'POST /user/checkExistence': { data: { isRegistered: true } } });
    await open({});
    const email = screen.getByPlaceholderText('Enter your Email Address');
    fireEvent(email, 'focus');
    // The two texts follow each other without a pause, so only the last one is checked.
    for (const text of ['ann@example.co', 'ann@example.com']) fireEvent.changeText(email, text);
    // It pushes the next field down, and a tap there was meant for that field.
    const invitation = await screen.findByLabelText('We found your account, Switch To Login');
    const navigate = jest.spyOn(NavigationService, 'navigate');
    // This press comes right after the invitation appeared and has to be ignored.
    fireEvent.press(invitation);
    expect(navigate).not.toHaveBeenCalled();
    // Presses again until the invitation responds, which avoids tying the test to the length of
    // the delay.
    await waitFor(() => {
      fireEvent.press(invitation);
      expect(navigate).toHaveBeenCalledWith(Routes.Login({ email: 'ann@example.com' }));
    });
    expect(requests).toHaveLength(1);
  });
});
