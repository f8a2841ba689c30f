import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeCart, fakeOrderItem } from '@test/fakes';
import '@test/log';
import { CartService } from '@/core/thunks/CartService';
import { cleanCartState } from '@/core/thunks/cartActions';
import { ToastService } from '@/core/toasts/ToastService';
import { heldPickup } from '@/features/fulfillment/common/deliveryFixture';
import { createLineActions } from '../items/createLineActions';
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

test('a reset goes on after each failure, and the next request is still answered', async () => {
  const failing = { [DELETE_PAYMENTS]: refusal(), [LOCK]: refusal(), [LOAD]: refusal() };
  const { session, state, opening, responses } = await openSession(failing);
  expect(opening).toEqual([DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK, LOAD]);
  expect(state.get()).toMatchObject({ isInitialResetDone: true, isResettingCheckout: false });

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
  ['a sign-in', true, false, [DELETE_PAYMENTS, LOAD]],
  ['another item count', false, true, [DELETE_PAYMENTS, LOAD]],
])('focus after %s', async (_, signsIn, changesCart, requests) => {
  const { session, store, sent } = await openSession();
  session.run(session.checkOnFocus(false));
  if (changesCart) store.dispatch(cleanCartState());
  session.run(session.checkOnFocus(signsIn));
  await settle();
  expect(sent()).toEqual(requests);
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
  expect(calls).toEqual([]);
  state.get().deletePaymentModal.onProceed?.();
  await settle();
  expect(sent()).toEqual(requests);
  expect(calls).toEqual([outcome]);
  expect(state.get().isPaymentValid).toBe(outcome === 'cancel');
});

describe('a line', () => {
  const SAVE = 'POST /user/savedProducts';
  const DELETE = 'DELETE /cart/items/98';
  const saved = { data: [{ savedForLaterItemId: '5' }] };

  test.each([
    [saved, ok, [SAVE, DELETE, LOAD], []],
    [saved, refusal(), [SAVE, DELETE], [['Error saving item for later. Please try again.']]],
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

  test('shows its old quantity after a failed change', async () => {
    const { session, requests } = await openSession({ 'PATCH /cart/items/98': refusal() });
    const onCancel = jest.fn();
    createLineActions(session).onQuantityChange(fakeOrderItem(), 3, onCancel);
    await settle();
    expect(requests[0]?.data).toEqual({ quantity: 3, fulfillment: { mode: FulfillmentMode.HomeShipping } });
    expect(onCancel).toHaveBeenCalledTimes(1);
  });
});
