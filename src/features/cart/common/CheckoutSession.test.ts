import type { ShipMode } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { Address } from '@client/contract/customer/address';
import { UserType } from '@client/contract/customer/userEnums';
import { fakeCart, fakeOrderItem, fakeProduct } from '@test/fakes';
import '@test/log';
import { heldBack } from '@test/serveApi';
import { setReachable } from '@test/setReachable';
import { of } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { ProductService } from '@/core/catalog/ProductService';
import { actions as addressesActions, initialAddress } from '@/core/store/addresses';
import { actions as checkoutActions } from '@/core/store/checkout';
import { actions as savedForLaterActions } from '@/core/store/savedForLater';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { CartService } from '@/core/thunks/CartService';
import { cleanCartState } from '@/core/thunks/cartActions';
import { ToastService } from '@/core/toasts/ToastService';
import { PaymentDeletionReason } from '@/features/checkout/common/checkoutTypes';
import { toPickup } from '@/features/fulfillment/common/cartItemUtils';
import { heldPickup, heldSameDay, heldShipping } from '@/features/fulfillment/common/deliveryFixture';
import { createLineActions } from '../items/createLineActions';
import { createProductActions } from '../items/createProductActions';
import type { CheckoutSession } from './CheckoutSession';
import { toCartView } from './cartView';
import { getActivity } from './checkoutState';
import { DELETE_PAYMENTS, LOAD, LOCK, ok, openSession, refusal, settle } from './sessionFixture';

const giftCardPayment = { id: '1', currency: 'USD', amount: 5 };
const enteredCard = { selectedPaymentOption: 'credit card', isPaymentValid: true } as const;
const publish = (userId: string) =>
  APIClient.auth.setIdentityChangeInfo({
    userId,
    userType: UserType.REGISTERED,
    isReAuthentication: false,
  });

test('a reload keeps the identity of what has not changed', () => {
  const load = (quantity: number) =>
    fakeCart({ orderItems: [fakeOrderItem(), fakeOrderItem({ orderItemId: '99', quantity })] });
  const before = toCartView(load(1));
  const after = toCartView(load(2), before);
  expect(after.orderItems[0]).toBe(before.orderItems[0]);
  expect(after.cartProductIds).toBe(before.cartProductIds);
  expect(after.orderItems[1]?.quantity).toBe(2);
});

test('a reset goes on after each failure, tells that the cart could not be loaded, and answers the next request', async () => {
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const failing = { [DELETE_PAYMENTS]: refusal(), [LOCK]: refusal(), [LOAD]: refusal() };
  const { session, state, opening, responses } = await openSession(failing);
  expect(opening).toEqual([DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK, LOAD]);
  expect(state.get().isResettingCheckout).toBe(false);
  expect(toast).toHaveBeenCalledTimes(1);

  responses[LOCK] = { data: fakeCart() };
  state.set(enteredCard);
  CartService.reset();
  expect(state.get()).toMatchObject({ isPaymentValid: false, isResettingCheckout: true });
  await settle();
  expect(session.cart.view.order?.total).toBe(10);
  expect(toast).toHaveBeenCalledTimes(1);
});

test('a cart that could not be loaded starts over once the shopper or the network is back', async () => {
  jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const { session, responses, sent } = await openSession({ [LOCK]: refusal(), [LOAD]: refusal() });
  const reset = [DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK];
  session.catchUp();
  await settle();
  expect(sent()).toEqual([...reset, LOAD]);

  responses[LOCK] = { data: fakeCart() };
  for (let gap = 0; gap < 2; gap++) {
    networkIsBack$.next();
    await settle();
  }
  expect(sent()).toEqual([...reset, LOAD, ...reset]);
  expect(session.cart.view.order?.total).toBe(10);
});

describe('a reset that has failed over a cart in view', () => {
  async function failReset() {
    const toast = jest.spyOn(ToastService, 'showInformativeToast').mockImplementation();
    jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
    const visit = await openSession();
    Object.assign(visit.responses, { [LOCK]: refusal(), [LOAD]: refusal() });
    CartService.reset();
    await settle();
    Object.assign(visit.responses, { [LOCK]: { data: fakeCart() }, [LOAD]: { data: fakeCart() } });
    visit.requests.length = 0;
    return { ...visit, toast };
  }

  test('is made up for by the next reload, and so takes no payment that is entered later', async () => {
    const { session, state, sent } = await failReset();
    CartService.refresh();
    await settle();
    expect(sent()).toEqual([LOAD, DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK]);
    state.set(enteredCard);
    for (const load of [session.catchUp, session.refresh]) {
      load();
      await settle();
    }
    expect(sent().slice(4)).toEqual([LOAD]);
    expect(state.get().isPaymentValid).toBe(true);
  });

  test.each([enteredCard, { giftCardPayment }])(
    'tells when it takes %j, which came first',
    async (payment) => {
      const { session, state, sent, toast } = await failReset();
      state.set(payment);
      CartService.refresh();
      await settle();
      expect(sent()).toEqual([LOAD]);
      expect(toast).not.toHaveBeenCalled();
      session.catchUp();
      await settle();
      expect(sent().slice(1)).toEqual([DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK]);
      expect(toast).toHaveBeenCalledWith('Please enter your payment again.');
    },
  );
});

test.each([
  [60, false, []],
  [-60, false, [LOAD]],
  // Another load would bring the same window.
  [-60, true, []],
])(
  'whoever comes back %d minutes before a same-day window lapses gets a cart that can be ordered (%s)',
  async (minutes, isWindowExpired, requests) => {
    const expires = new Date(Date.now() + minutes * 60_000).toISOString();
    const line = fakeOrderItem({ fulfillment: heldSameDay({ expires, isWindowExpired }) });
    const { session, sent } = await openSession({ [LOCK]: { data: fakeCart({ orderItems: [line] }) } });
    session.catchUp();
    await settle();
    expect(sent()).toEqual(requests);
  },
);

test.each([
  [{}, [LOAD]],
  [{ forceLock: true }, [LOCK]],
  [{ forceLock: true }, [LOCK, LOAD]],
])('without an address, a refresh with %j sends %j and keeps the payment', async (options, expected) => {
  const { state, responses, sent } = await openSession();
  if (expected.length > 1) responses[LOCK] = refusal();
  state.set(enteredCard);
  CartService.refresh(options);
  await settle();
  expect(sent()).toEqual(expected);
  expect(state.get().isPaymentValid).toBe(true);
});

test.each([
  [
    'a new address',
    { shouldTrackShippingInfo: true },
    'trackShippingInfo',
    { shipMode: 'Express', shippedItems: [{ orderItemId: 'shipped' }, { orderItemId: 'same-day' }] },
  ],
  [
    'a promo code',
    { promoCodeToTrack: 'save15' },
    'trackSelectPromotion',
    { promoCode: 'SAVE15', promoName: '15% off', creativeName: 'regular promos' },
  ],
  [
    'a reward by its type',
    { promoCodeToTrack: 'vb5' },
    'trackSelectPromotion',
    { promoCode: 'VL5', promoName: '$5 off', creativeName: 'vl rewards' },
  ],
  ['no code that the cart lacks', { promoCodeToTrack: 'other' }, 'trackSelectPromotion', undefined],
  ['nothing for any other change', {}, 'trackShippingInfo', undefined],
] as const)('a refresh reports %s, with what the cart holds by then', async (_, options, event, expected) => {
  const track = jest.spyOn(AnalyticsService, event).mockImplementation();
  const { store, responses } = await openSession();
  const shipMode = { modeId: '2', displayText: 'Express' } as ShipMode;
  store.dispatch(checkoutActions.updateShippingMode.success(shipMode));
  const promo = { promoType: 'ORD', active: true, amount: -1 } as const;
  const cart = fakeCart({
    orderItems: [
      fakeOrderItem({ orderItemId: 'same-day', fulfillment: heldSameDay() }),
      fakeOrderItem({ orderItemId: 'picked-up', fulfillment: heldPickup('35') }),
      fakeOrderItem({ orderItemId: 'shipped', fulfillment: heldShipping }),
    ],
    allAddedPromoCodes: [{ ...promo, code: 'SAVE15', name: '15% off' }],
    appliedVelmoraPromoCode: { ...promo, code: 'VB5', name: '$5 off', couponType: 'VL5' },
  });
  Object.assign(responses, { [LOAD]: { data: cart }, [LOCK]: { data: cart } });
  CartService.refresh(options);
  await settle();
  expect(track.mock.calls).toEqual(expected ? [[expect.anything()]] : []);
  if (expected) expect(track.mock.calls[0]?.[0]).toMatchObject(expected);
});

test.each([
  ['an empty cart', []],
  ['a cart that lacked an address', [fakeOrderItem()]],
])('a refresh locks %s once a change has made it ready', async (_, orderItems) => {
  const { responses, sent } = await openSession({}, fakeCart({ orderItems }));
  const ready = { data: fakeCart({ orderItems: [fakeOrderItem({ fulfillment: heldPickup('35') })] }) };
  Object.assign(responses, { [LOAD]: ready, [LOCK]: ready });
  CartService.refresh();
  await settle();
  expect(sent()).toEqual([LOAD, LOCK]);
});

test.each([true, false])(
  'a reload that has failed is told to a shopper in front (%s), and made up for with the payment kept',
  async (isFocused) => {
    const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
    const { session, state, screen, responses, sent } = await openSession();
    state.set(enteredCard);
    screen.isFocused.mockReturnValue(isFocused);
    responses[LOAD] = refusal();
    CartService.refresh();
    await settle();
    expect(toast).toHaveBeenCalledTimes(isFocused ? 1 : 0);

    screen.isFocused.mockReturnValue(true);
    responses[LOAD] = { data: fakeCart() };
    for (let focus = 0; focus < 2; focus++) {
      session.catchUp();
      await settle();
    }
    expect(sent()).toEqual([LOAD, LOAD]);
    expect(state.get().isPaymentValid).toBe(true);
  },
);

test.each([
  ['nothing', false, false, []],
  ['another item count', true, false, [DELETE_PAYMENTS, LOAD]],
  ['another item count, which is being loaded', true, true, [LOAD]],
])('a return to the cart after %s', async (_, changesCart, isLoading, requests) => {
  const { session, state, store, sent } = await openSession();
  state.set(enteredCard);
  if (changesCart) store.dispatch(cleanCartState());
  if (isLoading) CartService.refresh();
  session.catchUp();
  await settle();
  expect(sent()).toEqual(requests);
  expect(state.get().isPaymentValid).toBe(!changesCart || isLoading);
});

test.each([
  [
    'another user starts over behind the sign-in',
    'bob',
    [DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK],
  ],
  ['the same member stays, with its payment, when their token is renewed', 'ann', []],
])('the cart of %s', async (_, userId, requests) => {
  const { session, state, screen, sent } = await openSession();
  publish('ann');
  await settle();
  const before = sent().length;
  state.set(enteredCard);
  session.typedCard.current = newCard.payment;
  screen.isFocused.mockReturnValue(false);
  publish(userId);
  await settle();
  expect(sent().slice(before)).toEqual(requests);
  expect(state.get().isPaymentValid).toBe(userId === 'ann');
  expect(session.typedCard.current.account).toBe(userId === 'ann' ? newCard.payment.account : '');
});

test('a gift card that is applied right after a sign-in on its form is kept on the return to the cart', async () => {
  const lock = heldBack({ data: fakeCart() });
  const { session, state, responses, store } = await openSession();
  responses[LOCK] = lock.respond;
  // As a sign-in does.
  store.dispatch(cleanCartState());
  publish('bob');
  await settle();
  session.onGiftCardPaymentChange({ id: '7', amount: 10, currency: 'USD' });
  session.catchUp();
  lock.release();
  await settle();
  session.catchUp();
  await settle();
  expect(state.get().giftCardPayment?.id).toBe('7');
});

const newCard = {
  payment: { account: '4111111111111111', expireDate: '03/39', ccCVC: '123', ccBrand: 'VISA' },
  billingAddress: initialAddress,
  paymentInstructionId: '1',
  order: { ...fakeCart().orderPrice, orderId: '111' },
};

test.each([
  ['card payment arrives', (session: CheckoutSession) => session.acceptCard(newCard)],
  [
    'gift card arrives',
    (session: CheckoutSession) => session.onGiftCardPaymentChange({ id: '1', currency: 'USD', amount: 5 }),
  ],
])('if a %s after its visit, the next one deletes it', async (_, report) => {
  const { session, close } = await openSession();
  close();
  const { sent } = await openSession();
  report(session);
  await settle();
  expect(sent()).toEqual([DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK]);
});

test.each([
  ['stays after a reload with the same total', 10, false, true],
  ['is dropped after a reload with another total', 12, false, false],
  ['is dropped if the total changes while it is added', 12, true, false],
])('a new card %s', async (_, total, isEarly, stays) => {
  const toast = jest.spyOn(ToastService, 'showInformativeToast').mockImplementation();
  // A gift card pays for the rest.
  const cart = fakeCart({ orderPrice: { balanceDue: 4 } });
  const { session, state, responses, sent } = await openSession({}, cart);
  state.set({ selectedPaymentOption: 'credit card' });
  const accept = () => session.acceptCard(newCard);
  if (!isEarly) accept();
  responses[LOAD] = { data: { ...cart, orderPrice: { ...cart.orderPrice, total } } };
  CartService.refresh();
  await settle();
  if (isEarly) accept();
  await settle();
  expect(state.get().isPaymentValid).toBe(stays);
  expect(sent()).toEqual(stays ? [LOAD] : [LOAD, DELETE_PAYMENTS, LOCK]);
  expect(toast).toHaveBeenCalledTimes(stays ? 0 : 1);
});

test('a product that another screen has added is loaded on the return, until a load has succeeded', async () => {
  jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const { session, screen, responses, sent } = await openSession({
    'POST /cart/items': { data: { ...ok.data, items: [{}] } },
  });
  screen.isFocused.mockReturnValue(false);
  // The store still has the old lines, as it does while its own request is late or has failed.
  const product = fakeProduct({ id: '7' });
  const request = { product, price: { id: '7', loading: false }, quantity: 1, fulfillment: toPickup('35') };
  session.run(CartService.addItemToCart({ addToCartParams: request, trackingInformation: { page: '' } }));
  await settle();
  expect(sent()).toEqual(['POST /cart/items']);

  screen.isFocused.mockReturnValue(true);
  for (const response of [refusal(), { data: fakeCart() }, { data: fakeCart() }]) {
    responses[LOAD] = response;
    session.catchUp();
    await settle();
  }
  expect(sent()).toEqual(['POST /cart/items', LOAD, LOAD]);
});

test.each([
  ['a card', 'succeeds', enteredCard, ok, [DELETE_PAYMENTS, LOCK], 'action'],
  ['a card', 'fails', enteredCard, refusal(), [DELETE_PAYMENTS], 'cancel'],
  ['a gift card', 'succeeds', { giftCardPayment }, ok, [DELETE_PAYMENTS, LOCK], 'action'],
])('the gate asks before losing %s, and the deletion %s', async (...row) => {
  const [, , payment, response, requests, outcome] = row;
  const { session, state, sent } = await openSession({ [DELETE_PAYMENTS]: response });
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const calls: string[] = [];
  const change = (name: string) =>
    session.onUpdateInitiated(
      () => calls.push(`${name}: action`),
      () => calls.push(`${name}: cancel`),
    );
  state.set(payment);
  // Steppers can report their changes in a row.
  change('first');
  change('second');
  expect(getActivity(state.get(), true).showsSpinner).toBe(false);
  expect(session.mustOrderWait()).toBe(true);
  session.closeDeletePaymentModal();
  state.get().deletePaymentModal.onProceed?.();
  change('third');
  expect(calls).toEqual([]);
  await settle();
  expect(sent()).toEqual(requests);
  expect(calls).toEqual(['first', 'second', 'third'].map((name) => `${name}: ${outcome}`));
  expect(state.get()).toMatchObject({
    isPaymentValid: outcome === 'cancel',
    deletePaymentModal: { isVisible: false },
  });
  expect(toast).toHaveBeenCalledTimes(outcome === 'cancel' ? 1 : 0);
});

test.each([
  ['online', true],
  ['offline', false],
])('a gift card whose deletion has no response no longer shows as applied: %s', async (_, isReachable) => {
  jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const { session, state, responses, sent } = await openSession();
  responses[DELETE_PAYMENTS] = () => {
    responses[DELETE_PAYMENTS] = ok;
    setReachable(isReachable);
    return Promise.reject(new Error('Network request failed'));
  };
  state.set({ giftCardPayment });
  const cancel = jest.fn();
  session.onUpdateInitiated(() => {}, cancel);
  state.get().deletePaymentModal.onProceed?.();
  session.closeDeletePaymentModal();
  await settle();
  setReachable(true);
  expect(cancel).toHaveBeenCalledTimes(1);
  expect(state.get().giftCardPayment).toBeUndefined();
  expect(sent()).toEqual([DELETE_PAYMENTS, DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK]);
});

test('the shopper can leave with a payment that the server fails to delete, and hears of it if they stay', async () => {
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const { session, state, close, sent } = await openSession({ [DELETE_PAYMENTS]: refusal() });
  const leave = jest.fn();
  for (const goesAway of [false, true]) {
    state.set(enteredCard);
    session.guardPaymentChange(leave, PaymentDeletionReason.GoingBack);
    expect(leave).not.toHaveBeenCalled();
    state.get().deletePaymentModal.onProceed?.();
    session.closeDeletePaymentModal();
    expect(leave).toHaveBeenCalledTimes(1);
    leave.mockClear();
    if (goesAway) close();
    await settle();
    expect(toast).toHaveBeenCalledTimes(1);
  }
  expect(sent()).toEqual([DELETE_PAYMENTS, DELETE_PAYMENTS]);
});

test.each([
  ['is refused, the tray asks for a fulfillment', refusal(), 'Fulfillment', 0, []],
  [
    'may have worked, the cart is loaded',
    () => Promise.reject(new Error('Network request failed')),
    undefined,
    1,
    ['GET /cart/partialItems', LOAD],
  ],
])('when an addition %s', async (_, response, openTray, toasts, loads) => {
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const product = fakeProduct({ id: '7' });
  jest.spyOn(ProductService, 'getProduct').mockReturnValue(of(product));
  const { session, state, sent } = await openSession({
    'POST /cart/items': response,
    'GET /cart/partialItems': { data: { partialOrderItems: [] } },
  });
  createProductActions(session).addRecommendedProduct(product, { id: '7', loading: false });
  await settle();
  expect(state.get().openTray).toBe(openTray);
  expect(toast).toHaveBeenCalledTimes(toasts);
  expect(sent()).toEqual(['POST /cart/items', ...loads]);
});

describe('the fulfillment tray', () => {
  const options = { storeId: '35' };
  const pickup = { mode: FulfillmentMode.StorePickup, ...options };

  test.each([
    ['its own item', false, undefined],
    ['the item that the shopper has opened since', true, 'Fulfillment'],
  ])('that saves a choice closes over %s', async (_, reopens, openTray) => {
    const { session, state, sent } = await openSession({ 'PATCH /cart/items/98': ok });
    const { onEditClick } = createLineActions(session);
    onEditClick(fakeOrderItem());
    const { onFulfillmentOptionChange } = createProductActions(session);
    for (let press = 0; press < 2; press++) onFulfillmentOptionChange(pickup);
    if (reopens) onEditClick(fakeOrderItem({ orderItemId: '99' }));
    await settle();
    expect(state.get().openTray).toBe(openTray);
    expect(sent()).toEqual(['PATCH /cart/items/98', LOCK]);
  });

  test('has the cart loaded when the server no longer knows its line', async () => {
    jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
    const { session, sent } = await openSession({ 'PATCH /cart/items/98': refusal() });
    createLineActions(session).onEditClick(fakeOrderItem());
    createProductActions(session).onFulfillmentOptionChange(pickup);
    await settle();
    expect(sent()).toEqual(['PATCH /cart/items/98', LOAD]);
  });

  const lineAt = (storeId: string) => fakeOrderItem({ fulfillment: heldPickup(storeId) });
  const openWith = (line: ReturnType<typeof lineAt>) =>
    openSession({ 'PATCH /cart/items/98': ok }, fakeCart({ orderItems: [line] }));

  test('takes a line back to its former store, although it was opened before the line had moved', async () => {
    const { session, requests } = await openWith(lineAt('36'));
    createLineActions(session).onEditClick(lineAt('35'));
    createProductActions(session).onFulfillmentOptionChange(pickup);
    await settle();
    expect(requests[0]?.data).toEqual({ fulfillment: toPickup('35') });
  });

  test('sends a line to the address of the order, not to the default one', async () => {
    const { session, store, requests } = await openWith(lineAt('35'));
    store.dispatch(
      addressesActions.fetchAddresses.success([{ addressId: 'home', isDefaultUserAddress: true } as Address]),
    );
    store.dispatch(checkoutActions.fetchShippingAddress.success({ addressId: 'work' } as Address));
    createLineActions(session).onEditClick(lineAt('35'));
    createProductActions(session).onFulfillmentOptionChange({ mode: FulfillmentMode.HomeShipping });
    await settle();
    expect(requests[0]?.data).toMatchObject({ fulfillment: { options: { preferredAddressId: 'work' } } });
  });
});

test.each([
  ['loads for the first time', false],
  ['loads again after a change', true],
])('a shopper who leaves while the cart %s gets the right number of items, too', async (_, hasChanged) => {
  const cart = { data: fakeCart() };
  const load = heldBack(cart);
  const { close, responses } = await openSession({ [LOCK]: hasChanged ? cart : load.respond });
  Object.assign(responses, { [LOAD]: load.respond, [LOCK]: load.respond });
  const count = jest.fn();
  const counts = CartService.refreshPartialItems$.subscribe(count);
  if (hasChanged) CartService.refresh();
  close();
  await settle();
  expect(count).toHaveBeenCalledTimes(1);
  counts.unsubscribe();
});

describe('a saved product that reaches the cart', () => {
  const [ADD, REMOVE] = ['POST /cart/items', 'DELETE /user/savedProducts/5'];

  async function openWithSaved(removal: typeof ok | ReturnType<typeof heldBack>['respond']) {
    const visit = await openSession({ [ADD]: { data: { ...ok.data, items: [{}] } }, [REMOVE]: removal });
    const entry = { savedForLaterItemId: '5', productId: '7', itemLastUpdate: '' };
    visit.store.dispatch(savedForLaterActions.getSavedForLaterItems.success({ items: [entry] }));
    const product = fakeProduct({ id: '7', shippable: true });
    const { addSavedProduct } = createProductActions(visit.session);
    return { ...visit, move: () => addSavedProduct(product, { id: '7', loading: false }) };
  }

  test('leaves the saved list and is counted, even if the shopper has left', async () => {
    const count = jest.fn();
    const counts = CartService.refreshPartialItems$.subscribe(count);
    const { move, close, sent } = await openWithSaved(ok);
    move();
    close();
    await settle();
    expect(sent()).toEqual([ADD, REMOVE]);
    expect(count).toHaveBeenCalledTimes(1);
    counts.unsubscribe();
  });

  test.each([ok, refusal()])(
    'is not bought again before its entry is gone, or has to stay (%#)',
    async (response) => {
      const toast = jest.spyOn(ToastService, 'showErrorToast').mockReset().mockImplementation();
      const removal = heldBack(response);
      const { move, state, sent } = await openWithSaved(removal.respond);
      move();
      await settle();
      expect(getActivity(state.get(), false)).toMatchObject({ showsSpinner: true, mustOrderWait: true });
      move();
      await settle();
      expect(sent()).toEqual([ADD, REMOVE, LOAD]);
      removal.release();
      await settle();
      expect(state.get().isAddingItem).toBe(false);
      expect(toast).toHaveBeenCalledTimes(response === ok ? 0 : 1);
    },
  );
});

describe('a line', () => {
  const SAVE = 'POST /user/savedProducts';
  const DELETE = 'DELETE /cart/items/98';
  const saved = { data: [{ savedForLaterItemId: '5' }] };

  test.each([
    [saved, ok, [SAVE, DELETE, LOAD], []],
    [saved, refusal(), [SAVE, DELETE, LOAD], [['Error saving item for later. Please try again.']]],
    [
      refusal('TooManySavedForLaterItemsError'),
      ok,
      [SAVE],
      [['Maximum 50 items can be added to the SavedForLater list.']],
    ],
  ])('leaves the cart only once it is saved for later (%#)', async (save, deletion, requests, toasts) => {
    const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
    const { session, sent } = await openSession({ [SAVE]: save, [DELETE]: deletion });
    createLineActions(session).onSavedForLaterClick(fakeOrderItem());
    await settle();
    expect(sent()).toEqual(requests);
    expect(toast.mock.calls).toEqual(toasts);
  });

  test.each([
    ['gone', ok, []],
    ['still there', refusal(), ['PATCH /cart/items/98', LOAD]],
  ])('that is %s after its removal takes no late quantity', async (_, response, later) => {
    const track = jest.spyOn(AnalyticsService, 'trackRemoveFromCart');
    const { session, sent } = await openSession({ [DELETE]: response, 'PATCH /cart/items/98': ok });
    const actions = createLineActions(session);
    const onCancel = jest.fn();
    actions.onRemoveClick(fakeOrderItem());
    actions.onQuantityChange(fakeOrderItem(), 3, onCancel);
    await settle();
    expect(onCancel).toHaveBeenCalledTimes(1);
    expect(sent()).toEqual([DELETE, LOAD]);
    // It was the last one.
    expect(track.mock.calls).toEqual(response === ok ? [[fakeOrderItem(), undefined, true]] : []);
    actions.onQuantityChange(fakeOrderItem(), 3);
    await settle();
    expect(sent().slice(2)).toEqual(later);
  });

  test.each([
    [refusal(), [['There was a problem removing the item from the cart.']]],
    [{ status: 504 }, []],
  ])('whose removal fails with %j stays, and a refusal is told', async (failure, toasts) => {
    const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
    const { session, sent } = await openSession({ [DELETE]: failure });
    createLineActions(session).onRemoveClick(fakeOrderItem());
    await settle();
    expect(toast.mock.calls).toEqual(toasts);
    expect(sent()).toEqual([DELETE, LOAD]);
  });

  test('that gets a new quantity stays at the store that was chosen just before', async () => {
    const { session, requests } = await openSession({ 'PATCH /cart/items/98': ok });
    const line = fakeOrderItem({ fulfillment: heldPickup('35') });
    const actions = createLineActions(session);
    actions.onEditClick(line);
    const choice = { mode: FulfillmentMode.StorePickup, storeId: '36' };
    createProductActions(session).onFulfillmentOptionChange(choice);
    actions.onQuantityChange(line, 3);
    await settle();
    const changes = requests.flatMap(({ method, data }) => (method === 'patch' ? [data] : []));
    expect(changes).toEqual([{ fulfillment: toPickup('36') }, { quantity: 3 }]);
  });

  test('shows its old quantity after a failed change, with the reason, and then whatever the server has', async () => {
    const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
    const { session, sent } = await openSession({ 'PATCH /cart/items/98': refusal() });
    const onCancel = jest.fn();
    createLineActions(session).onQuantityChange(fakeOrderItem(), 3, onCancel);
    await settle();
    expect(onCancel).toHaveBeenCalledTimes(1);
    expect(toast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Refused' }));
    expect(sent()).toEqual(['PATCH /cart/items/98', LOAD]);
  });
});
