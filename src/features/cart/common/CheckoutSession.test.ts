import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeCart, fakeOrderItem, fakeProduct } from '@test/fakes';
import '@test/log';
import { signIn } from '@test/serveApi';
import { of } from 'rxjs';
import { ProductService } from '@/core/catalog/ProductService';
import { CartService } from '@/core/thunks/CartService';
import { cleanCartState } from '@/core/thunks/cartActions';
import { ToastService } from '@/core/toasts/ToastService';
import { toPickup } from '@/features/fulfillment/common/cartItemUtils';
import { heldPickup } from '@/features/fulfillment/common/deliveryFixture';
import { createLineActions } from '../items/createLineActions';
import { createProductActions } from '../items/createProductActions';
import { toCartView } from './cartView';
import { DELETE_PAYMENTS, LOAD, LOCK, ok, openSession, refusal, settle } from './sessionFixture';

const enteredCard = { selectedPaymentOption: 'credit card', isPaymentValid: true } as const;

test('a reload keeps the identity of what has not changed', () => {
  const load = (quantity: number) =>
    fakeCart({ orderItems: [fakeOrderItem(), fakeOrderItem({ orderItemId: '99', quantity })] });
  const before = toCartView(load(1));
  const after = toCartView(load(2), before);
  expect(after.orderItems[0]).toBe(before.orderItems[0]);
  expect(after.cartProductIds).toBe(before.cartProductIds);
  expect(after.orderItems[1]?.quantity).toBe(2);
});

test('a reset goes on after each failure, reports an unloaded cart, and answers the next request', async () => {
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const failing = { [DELETE_PAYMENTS]: refusal(), [LOCK]: refusal(), [LOAD]: refusal() };
  const { session, state, opening, responses } = await openSession(failing);
  expect(opening).toEqual([DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK, LOAD]);
  expect(state.get()).toMatchObject({ isInitialResetDone: true, isResettingCheckout: false });
  expect(toast).toHaveBeenCalledTimes(1);

  responses[LOCK] = { data: fakeCart() };
  state.set(enteredCard);
  CartService.reset();
  expect(state.get()).toMatchObject({ isPaymentValid: false, isResettingCheckout: true });
  await settle();
  expect(session.cart.view.order?.total).toBe(10);
});

test.each([
  [{}, LOAD],
  [{ forceLock: true }, LOCK],
])('without an address, a refresh with %j sends %s and keeps the payment', async (options, request) => {
  const { state, sent } = await openSession();
  state.set(enteredCard);
  CartService.refresh(options);
  await settle();
  expect(sent()).toEqual([request]);
  expect(state.get().isPaymentValid).toBe(true);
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

test.each([
  ['nothing', false, false, []],
  ['another user has signed in', true, false, [DELETE_PAYMENTS, LOAD]],
  ['another item count', false, true, [DELETE_PAYMENTS, LOAD]],
])('focus after %s', async (_, signsIn, changesCart, requests) => {
  const { session, store, sent } = await openSession();
  session.run(session.checkOnFocus());
  if (changesCart) store.dispatch(cleanCartState());
  if (signsIn) await signIn({ userId: 'bob' });
  session.run(session.checkOnFocus());
  await settle();
  expect(sent()).toEqual(requests);
});

test('a product that another screen has added is loaded on focus, until a load has succeeded', async () => {
  const { session, responses, sent } = await openSession({
    'POST /cart/items': { data: { ...ok.data, items: [{}] } },
  });
  session.run(session.checkOnFocus());
  // The store still has the old lines, as it does while its own request is late or has failed.
  const product = fakeProduct({ id: '7' });
  const request = { product, price: { id: '7', loading: false }, quantity: 1, fulfillment: toPickup('35') };
  session.run(CartService.addItemToCart({ addToCartParams: request, trackingInformation: { page: '' } }));
  await settle();

  session.checkOnFocus().subscribe().unsubscribe();
  responses[LOAD] = refusal();
  session.run(session.checkOnFocus());
  await settle();
  responses[LOAD] = { data: fakeCart() };
  for (let focus = 0; focus < 2; focus++) {
    session.run(session.checkOnFocus());
    await settle();
  }
  expect(sent().filter((request) => request === LOAD)).toHaveLength(2);
});

test.each([
  ['succeeds', ok, [DELETE_PAYMENTS, LOCK], 'action'],
  ['fails', refusal(), [DELETE_PAYMENTS], 'cancel'],
])('the gate asks before losing a card, and the deletion %s', async (_, response, requests, outcome) => {
  const { session, state, sent } = await openSession({ [DELETE_PAYMENTS]: response });
  const calls: string[] = [];
  state.set(enteredCard);
  session.onUpdateInitiated(
    () => calls.push('action'),
    () => calls.push('cancel'),
  );
  // Two steppers can report their changes in a row.
  session.onUpdateInitiated(jest.fn(), () => calls.push('declined'));
  expect(calls).toEqual(['declined']);
  state.get().deletePaymentModal.onProceed?.();
  await settle();
  expect(sent()).toEqual(requests);
  expect(calls).toEqual(['declined', outcome]);
  expect(state.get().isPaymentValid).toBe(outcome === 'cancel');
});

test.each([
  ['is refused, the tray asks for a fulfillment', refusal(), 'Fulfillment', 0, []],
  [
    'may have worked, the cart is loaded',
    () => Promise.reject(new Error('Network request failed')),
    undefined,
    1,
    [LOAD],
  ],
])('when an addition %s', async (_, response, openTray, toasts, loads) => {
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const product = fakeProduct({ id: '7' });
  jest.spyOn(ProductService, 'getProduct').mockReturnValue(of(product));
  const { session, state, sent } = await openSession({ 'POST /cart/items': response });
  createProductActions(session).addRecommendedProduct(product, { id: '7', loading: false });
  await settle();
  expect(state.get().openTray).toBe(openTray);
  expect(toast).toHaveBeenCalledTimes(toasts);
  expect(sent()).toEqual(['POST /cart/items', ...loads]);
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

  test('shows its old quantity after a failed change, and then whatever the server has', async () => {
    const { session, requests, sent } = await openSession({ 'PATCH /cart/items/98': refusal() });
    const onCancel = jest.fn();
    createLineActions(session).onQuantityChange(fakeOrderItem(), 3, onCancel);
    await settle();
    expect(requests[0]?.data).toEqual({ quantity: 3, fulfillment: { mode: FulfillmentMode.HomeShipping } });
    expect(onCancel).toHaveBeenCalledTimes(1);
    expect(sent()).toEqual(['PATCH /cart/items/98', LOAD]);
  });
});
