import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { UserType } from '@client/contract/customer/userEnums';
import type { ScriptedRequest } from '@client/core/http/scriptedTransport';
import { fakeCart, fakeOrderItem } from '@test/fakes';
import '@test/log';
import { map, NEVER, of, Subject, throwError, timer } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { CheckoutErrorType } from '@/core/navigation/CheckoutErrorType';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getIsCartEmpty } from '@/core/store/cart';
import { CartService } from '@/core/thunks/CartService';
import { updateCartState } from '@/core/thunks/cartActions';
import { setDefaultPaymentMethod } from '@/core/thunks/checkoutActions';
import { ToastService } from '@/core/toasts/ToastService';
import { GooglePayAbortError } from '@/features/checkout/common/googlePayErrors';
import { PaymentErrorType } from '@/features/checkout/common/paymentHelpers';
import { getActivity } from '../common/checkoutState';
import { DELETE_PAYMENTS, LOAD, LOCK, ok, openSession, refusal, settle } from '../common/sessionFixture';
import { createLineActions } from '../items/createLineActions';
import { pendingQuantities } from '../items/pendingQuantities';
import { createPayPalFlow } from './createPayPalFlow';
import { type OrderContext, submitOrder } from './submitOrder';

const EXPRESS = 'POST /paypal/expressCheckout';
const PAY = 'POST /cart/paymentInstruction';
const ORDER = 'POST /user/orders';
const EXISTS = 'POST /user/checkExistence';
const FIND = 'GET /user/orders/111';
const FIND_REQUEST = 'GET /user/orderCreationRequests/111';
const unknown = { status: 404, data: { name: 'NotFoundError', message: 'No such order' } };
const lost = () => Promise.reject(new Error('Network request failed'));
const never = () => new Promise<object>(() => {});
const working = {
  [FIND]: unknown,
  [FIND_REQUEST]: unknown,
  [EXPRESS]: { data: { transactionId: 't' } },
  [PAY]: ok,
  [ORDER]: { data: { orderCreationRequestId: '111' } },
};
const context: OrderContext = {
  isRegistered: true,
  storedCardId: '7',
  cvc: '123',
  purchaseWith: () => of(undefined),
};
const payPalInfo = { PayPalURL: '', PayerID: 'p', token: 't', overridePayPalAddress: true };
const methods = [
  ['a new card', { selectedPaymentOption: 'credit card', isPaymentValid: true }, [ORDER]],
  ['a stored card', { selectedPaymentOption: 'credit card' }, [PAY, ORDER]],
  ['PayPal', { selectedPaymentOption: 'paypal', payPalInfo }, [EXPRESS, PAY, ORDER]],
] as const;
const confirmation = (params = {}) =>
  expect.objectContaining({
    name: 'OrderConfirmation',
    params: expect.objectContaining({ orderId: '111', ...params }),
  });

describe.each(methods)('with %s', (_, payment, steps) => {
  test.each(steps)('a slow %s lets no press or change through', async (slow) => {
    const late = () => new Promise<object>((resolve) => setTimeout(resolve, 3000, working[slow]));
    const { session, state, sent, navigate } = await openSession({ ...working, [slow]: late });
    const change = jest.fn();
    state.set(payment);
    for (let press = 0; press < 50; press++) {
      submitOrder(session, context);
      session.onUpdateInitiated(change);
      await settle();
    }
    state.get().defaultPaymentPopup?.onDismiss();
    expect(sent()).toEqual(steps);
    expect(change).not.toHaveBeenCalled();
    expect(navigate.mock.calls).toEqual([[confirmation()]]);
  });

  describe.each([
    ['refused', refusal()],
    ['cut', lost],
  ])('%s', (_how, failure) => {
    test.each(steps)('%s ends on the error screen, and nothing follows it', async (failing) => {
      const { session, state, sent, navigate } = await openSession({ ...working, [failing]: failure });
      state.set(payment);
      submitOrder(session, context);
      // A lost order is looked for.
      await jest.advanceTimersByTimeAsync(11_000);
      const writes = sent().filter((request) => request.startsWith('POST'));
      expect(writes).toEqual(steps.slice(0, (steps as readonly string[]).indexOf(failing) + 1));
      expect(navigate.mock.calls).toEqual([[Routes.CheckoutError({ error: undefined })]]);
      expect(state.get().isPlacingOrder).toBe(false);
    });
  });
});

test.each([400, 404, 500])(
  'a cart whose payments the server refuses to delete (%d) can still be paid and ordered',
  async (status) => {
    const { session, state, sent, navigate } = await openSession({
      ...working,
      [DELETE_PAYMENTS]: { status },
    });
    session.selectPaymentOption('credit card');
    expect(state.get().selectedPaymentOption).toBe('credit card');
    submitOrder(session, context);
    await settle();
    state.get().defaultPaymentPopup?.onDismiss();
    expect(sent()).toEqual([PAY, ORDER]);
    expect(navigate.mock.calls).toEqual([[confirmation()]]);
  },
);

test('a cart that could not be loaded again is loaded by the first press, and ordered by the next', async () => {
  const { session, state, responses, sent, requests } = await openSession(working);
  state.set(methods[1][1]);
  const { [LOAD]: load, [LOCK]: lock } = responses;
  Object.assign(responses, { [LOAD]: refusal(), [LOCK]: refusal() });
  CartService.refresh();
  await settle();
  Object.assign(responses, { [LOAD]: load, [LOCK]: lock });
  requests.length = 0;
  submitOrder(session, context);
  await settle();
  expect(sent()).not.toContain(ORDER);
  submitOrder(session, context);
  await settle();
  expect(sent()).toContain(ORDER);
});

describe('when the shopper is led away from the cart', () => {
  const slowly = (response: object) => () =>
    new Promise<object>((resolve) => setTimeout(resolve, 5000, response));
  const leave = (how: string, { close, screen }: Awaited<ReturnType<typeof openSession>>) =>
    how === 'closed' ? close() : screen.isFocused.mockReturnValue(false);

  test.each([
    ['closed', 'placed', working[ORDER], confirmation()],
    ['covered', 'placed', working[ORDER], confirmation()],
    ['closed', 'declined', refusal('InvalidPaymentError'), Routes.CheckoutError({ error: undefined })],
    ['covered', 'declined', refusal('InvalidPaymentError'), Routes.CheckoutError({ error: undefined })],
  ])('a %s cart still tells that its order was %s', async (how, _, response, screen) => {
    const visit = await openSession({ ...working, [ORDER]: slowly(response) });
    visit.state.set(methods[1][1]);
    submitOrder(visit.session, context);
    await settle();
    leave(how, visit);
    await jest.advanceTimersByTimeAsync(5000);
    expect(visit.navigate.mock.calls).toEqual([[screen]]);
  });

  test('to a maintenance page, the confirmation waits for the screens to return', async () => {
    const { session, state, close, navigate } = await openSession(working);
    state.set(methods[1][1]);
    submitOrder(session, context);
    NavigationService.destroy();
    close();
    await settle();
    expect(navigate).not.toHaveBeenCalled();
    NavigationService.setDispatch(() => {});
    expect(navigate.mock.calls).toEqual([[confirmation()]]);
  });

  test('before the offer of a default payment is answered, the cart is empty and the confirmation opens once', async () => {
    const { session, state, store, close, navigate } = await openSession(working);
    state.set(methods[1][1]);
    store.dispatch(
      updateCartState({ partialOrderItems: [fakeOrderItem()], freeShippingThreshold: undefined }),
    );
    submitOrder(session, context);
    await settle();
    expect(getIsCartEmpty(store.getState())).toBe(true);
    expect(navigate).not.toHaveBeenCalled();
    close();
    expect(navigate.mock.calls).toEqual([[confirmation()]]);
  });

  test.each([
    ['until the order ends', 5000, 5000],
    ['no longer than an order can take', 60_000, 90_000],
  ])('the next cart leaves the payments alone %s', async (_, time, purchaseTime) => {
    const { session, state, close } = await openSession();
    state.set({ selectedPaymentOption: 'google pay' });
    const purchase$ = timer(purchaseTime).pipe(map(() => undefined));
    submitOrder(session, { ...context, purchaseWith: () => purchase$ });
    close();
    const { sent } = await openSession();
    await jest.advanceTimersByTimeAsync(time - 1000);
    expect(sent()).toEqual([]);
    await jest.advanceTimersByTimeAsync(1000);
    expect(sent()).toEqual([DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK]);
    await jest.advanceTimersByTimeAsync(purchaseTime - time);
  });

  test('a return to the cart past the button of the error screen resets it too', async () => {
    const { session, state, sent } = await openSession({ ...working, [ORDER]: refusal() });
    state.set(methods[1][1]);
    submitOrder(session, context);
    await settle();
    session.catchUp();
    await settle();
    expect(sent()).toEqual([PAY, ORDER, DELETE_PAYMENTS, 'GET /cart/shippingAddress', LOCK]);
  });
});

test.each([
  ['goes on with a new token of the same user', 'ann', false, [confirmation()]],
  ['fails when the user changes', 'bob', true, [Routes.CheckoutError({ error: undefined })]],
  ['fails in silence when the next user sees other screens', 'bob', false, []],
])('an order %s', async (_, userId, isFocused, screens) => {
  const publish = (id: string) =>
    APIClient.auth.setIdentityChangeInfo({
      userId: id,
      userType: UserType.REGISTERED,
      isReAuthentication: false,
    });
  const { session, state, screen, navigate } = await openSession();
  publish('ann');
  await settle();
  state.set({ selectedPaymentOption: 'google pay' });
  submitOrder(session, { ...context, purchaseWith: () => timer(1000).pipe(map(() => undefined)) });
  screen.isFocused.mockReturnValue(isFocused);
  publish(userId);
  await jest.advanceTimersByTimeAsync(1000);
  expect(navigate.mock.calls.flat()).toEqual(screens);
});

test('an order whose response was lost is found and confirmed, although it takes a moment', async () => {
  const findings = [lost, () => unknown, () => ({ data: { orderId: '111' } })];
  const { session, state, sent, navigate } = await openSession({
    ...working,
    [ORDER]: lost,
    [FIND]: () => findings.shift()?.() ?? unknown,
  });
  state.set(methods[0][1]);
  submitOrder(session, context);
  await jest.advanceTimersByTimeAsync(11_000);
  expect(sent()).toEqual([ORDER, FIND, FIND, FIND_REQUEST, FIND]);
  expect(navigate.mock.calls).toEqual([[confirmation()]]);
});

const isUnconfirmed = { message: expect.stringContaining('check your email') };
const expired = { status: 403, data: { name: 'AuthenticationError', message: 'Who is that?' } };
test.each<[string, (request: ScriptedRequest) => object, object | undefined]>([
  ['the server has no such order', () => unknown, undefined],
  ['nothing can be learned', never, isUnconfirmed],
  ['the server refuses to tell', () => refusal('TooManyRequestsError'), isUnconfirmed],
  [
    'only a new guest can ask',
    ({ headers }) => (headers.Authorization === 'Bearer guest' ? unknown : expired),
    isUnconfirmed,
  ],
])('after a lost response the error screen tells whether %s', async (_, response, error) => {
  const { session, state, navigate } = await openSession({ ...working, [ORDER]: lost, [FIND]: response });
  state.set(methods[0][1]);
  submitOrder(session, context);
  await jest.advanceTimersByTimeAsync(40_000);
  expect(navigate.mock.calls).toEqual([
    [{ name: 'CheckoutError', params: { error: error && expect.objectContaining(error) } }],
  ]);
});

test('a quantity that is only shown is saved first, and its total takes another press', async () => {
  const { session, state, sent } = await openSession({
    ...working,
    'PATCH /cart/items/98': ok,
  });
  const commit = jest.fn(() => createLineActions(session).onQuantityChange(fakeOrderItem(), 3));
  pendingQuantities.add(commit);
  state.set(methods[1][1]);
  submitOrder(session, context);
  pendingQuantities.delete(commit);
  await settle();
  expect(sent()).toEqual(['PATCH /cart/items/98', LOAD]);
  submitOrder(session, context);
  await settle();
  expect(sent()).toContain(ORDER);
});

test('an order waits for a running reset', async () => {
  const { session, state, responses, sent } = await openSession(working);
  responses['GET /cart/shippingAddress'] = never;
  CartService.reset();
  await settle();
  state.set(methods[0][1]);
  submitOrder(session, context);
  await settle();
  expect(sent()).toEqual([DELETE_PAYMENTS, 'GET /cart/shippingAddress']);
});

test('an order waits for every change of the cart that is still on its way', async () => {
  const { session, state, sent } = await openSession(working);
  const change$ = new Subject<void>();
  session.run(CartService.change(change$));
  state.set(methods[0][1]);
  submitOrder(session, context);
  await settle();
  expect(sent()).toEqual([]);
  expect(getActivity(state.get(), false).mustOrderWait).toBe(true);

  change$.next();
  change$.complete();
  submitOrder(session, context);
  await settle();
  expect(sent()).toEqual([LOAD]);
  submitOrder(session, context);
  await settle();
  expect(sent()).toEqual([LOAD, ORDER]);
});

test("PayPal's buttons start over when they are pressed while the cart changes", async () => {
  const { session, state } = await openSession();
  state.set({ selectedPaymentOption: 'paypal' });
  session.run(NEVER.pipe(state.during('isAddingItem')));
  submitOrder(session, context);
  expect(state.get()).toMatchObject({ showPayPalModal: false, shouldReloadPayPal: true });
});

test("PayPal's approval and its cancellation each lock the cart again for the order", async () => {
  const RETURN = 'POST /paypal/return';
  const { session, state, sent } = await openSession({
    [RETURN]: { data: { paypalEmail: 'ann@example.com' } },
  });
  const { onPayPalConfirm, onPayPalCancel } = createPayPalFlow(session);
  state.set({ selectedPaymentOption: 'paypal', showPayPalModal: true });
  for (let report = 0; report < 2; report++) onPayPalConfirm(payPalInfo);
  await settle();
  expect(sent()).toEqual([RETURN, LOCK]);
  expect(state.get()).toMatchObject({
    showPayPalModal: false,
    payPalInfo: { payPalEmail: 'ann@example.com' },
  });
  onPayPalCancel();
  await settle();
  expect(sent()).toEqual([RETURN, LOCK, LOCK]);
});

test.each([
  ['arrives', { data: { paypalEmail: 'ann@example.com' } }],
  ['fails', refusal()],
])("an approval that %s after PayPal's pages were closed changes nothing", async (_, response) => {
  const late = () => new Promise<object>((resolve) => setTimeout(resolve, 3000, response));
  const { session, state } = await openSession({ 'POST /paypal/return': late });
  const { onPayPalConfirm, onPayPalCancel } = createPayPalFlow(session);
  state.set({ selectedPaymentOption: 'paypal', showPayPalModal: true });
  onPayPalConfirm(payPalInfo);
  onPayPalCancel();
  await jest.advanceTimersByTimeAsync(5000);
  expect(state.get()).toMatchObject({
    selectedPaymentOption: 'paypal',
    payPalInfo: undefined,
    paymentErrorType: undefined,
    isReturningFromPayPal: false,
  });
});

test.each([
  ['on its pages is a payment error', true, PaymentErrorType.GenericPayPalError, 0],
  ['that only shows its button, maybe as the default, is not', false, undefined, 1],
])('a failure of PayPal %s', async (_, showPayPalModal, paymentErrorType, toasts) => {
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const { session, state } = await openSession();
  state.set({ selectedPaymentOption: 'paypal', showPayPalModal });
  createPayPalFlow(session).onPayPalError(new Error('Offline'));
  expect(state.get()).toMatchObject({ selectedPaymentOption: undefined, paymentErrorType });
  expect(toast).toHaveBeenCalledTimes(toasts);
});

test.each([
  ['InvalidPaymentError', methods[0][1], PaymentErrorType.GenericCreditCardError],
  ['InvalidAddressError', methods[2][1], PaymentErrorType.InvalidAddressError],
  ['DeclinedPayPalPaymentError', methods[2][1], PaymentErrorType.DeclinedPayPalPaymentError],
])('%s stays on the cart and clears the payment', async (name, payment, paymentErrorType) => {
  const { session, state, sent, navigate } = await openSession({ ...working, [ORDER]: refusal(name) });
  state.set(payment);
  submitOrder(session, context);
  await settle();
  expect(sent().slice(-2)).toEqual([DELETE_PAYMENTS, LOCK]);
  expect(state.get()).toMatchObject({ paymentErrorType, selectedPaymentOption: undefined });
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['UnlockedCartError', { type: CheckoutErrorType.CartChangeError }],
  ['UnavailableProductQuantity', { type: CheckoutErrorType.UnavailableQuantityError }],
  ['InvalidCouponError', { type: CheckoutErrorType.InvalidCouponError, message: 'Refused' }],
])('%s is explained on the error screen', async (name, error) => {
  const { session, state, navigate } = await openSession({ [ORDER]: refusal(name) });
  state.set(methods[0][1]);
  submitOrder(session, context);
  await settle();
  expect(navigate).toHaveBeenCalledWith(Routes.CheckoutError({ error }));
});

test.each([
  ['InvalidCouponError', CheckoutErrorType.InvalidCouponError],
  ['ClosedStoreError', CheckoutErrorType.CartChangeError],
])('an order of a cart that could not be locked is explained by the %s', async (name, type) => {
  const locking = { [LOCK]: refusal(name), [ORDER]: refusal('UnlockedCartError') };
  const { session, state, navigate } = await openSession(locking);
  state.set(methods[0][1]);
  submitOrder(session, context);
  await settle();
  expect(navigate.mock.calls).toEqual([[Routes.CheckoutError({ error: { type, message: 'Refused' } })]]);
});

test('an order is not explained by a lock that was refused before the last one', async () => {
  const { session, state, responses, navigate } = await openSession({
    [LOCK]: refusal('InvalidCouponError'),
    [ORDER]: refusal('UnlockedCartError'),
  });
  responses[LOCK] = { data: fakeCart() };
  CartService.refresh({ forceLock: true });
  await settle();
  state.set(methods[0][1]);
  submitOrder(session, context);
  await settle();
  const error = { type: CheckoutErrorType.CartChangeError };
  expect(navigate.mock.calls).toEqual([[Routes.CheckoutError({ error })]]);
});

test.each([
  ['a guest', 'finds no account', { data: { isRegistered: false } }, true],
  ['a guest', 'finds an account', { data: { isRegistered: true } }, false],
  ['a guest', 'is refused', refusal(), false],
  ['a guest', 'hangs', never, false],
  ['a member', 'would find no account', { data: { isRegistered: false } }, false],
])(
  '%s reaches the confirmation when the account check %s',
  async (who, _, response, shouldCreateUserProfile) => {
    const { session, state, navigate } = await openSession({ ...working, [EXISTS]: response });
    state.set({ ...methods[0][1], creditCardBillingAddress: { email1: 'new@example.com' } as Address });
    submitOrder(session, { ...context, isRegistered: who === 'a member' });
    await jest.advanceTimersByTimeAsync(10_100);
    expect(navigate).toHaveBeenCalledWith(confirmation({ shouldCreateUserProfile }));
  },
);

const giftCard = (amount: number) => ({ amount }) as PaymentInstruction;
const from = (addressId: string) => ({ addressId }) as Address;
const orderDue = (balanceDue: number) => ({ ...fakeCart().orderPrice, orderId: '111', balanceDue });

test.each([
  [
    'a gift card that is shown: the stored card pays the rest',
    1,
    7.9,
    { giftCardPayment: giftCard(2.1) },
    [PAY, ORDER],
  ],
  ['the new card', 0, 0, { orderPaidByCard: orderDue(10) }, [ORDER]],
  ['a gift card that is not shown, which stops the order', 1, 7.9, {}, []],
  ['one that has left the new card nothing to pay', 0, 0, { orderPaidByCard: orderDue(0) }, []],
])('the cart may be paid in part by %s', async (_, method, balanceDue, payment, steps) => {
  const cart = fakeCart({ orderPrice: { balanceDue } });
  const { session, state, sent, requests, navigate } = await openSession(working, cart);
  state.set({ ...methods[method]?.[1], ...payment });
  submitOrder(session, context);
  await settle();
  expect(sent()).toEqual(steps);
  if (sent().includes(PAY)) expect(JSON.stringify(requests[0]?.data)).toContain(`"amount":${balanceDue}`);
  const errorScreen = Routes.CheckoutError({ error: { type: CheckoutErrorType.CartChangeError } });
  expect(navigate.mock.calls.flat()).toEqual(
    steps.length > 0 ? expect.not.arrayContaining([errorScreen]) : [errorScreen],
  );
});

test.each([
  ['the card, beside a gift card', 'credit card', 'card'],
  ['a gift card alone', undefined, 'gift card'],
] as const)(
  'the confirmation gets the billing address of %s',
  async (_, selectedPaymentOption, addressId) => {
    const cart = fakeCart({ orderPrice: { balanceDue: selectedPaymentOption ? 4 : 0 } });
    const { session, state, navigate } = await openSession(working, cart);
    state.set({
      selectedPaymentOption,
      isPaymentValid: !!selectedPaymentOption,
      creditCardBillingAddress: from('card'),
      giftCardPayment: giftCard(selectedPaymentOption ? 6 : 10),
      giftCardBillingAddress: from('gift card'),
    });
    submitOrder(session, context);
    await settle();
    expect(navigate.mock.calls).toEqual([[confirmation({ address: from(addressId) })]]);
  },
);

test.each([
  ['a new card that was saved with its payment', '2', 'new'],
  ['no card that was saved with an earlier payment', '3', undefined],
  ['no stored card that is the default already', undefined, undefined],
])('%s is offered as the default', async (_, ccPaymentInstructionId, cardId) => {
  const { session, state, store } = await openSession(working);
  store.dispatch(setDefaultPaymentMethod({ type: 'credit card', cardId: '7' }));
  state.set({ ...methods[ccPaymentInstructionId ? 0 : 1][1], ccPaymentInstructionId });
  submitOrder(session, { ...context, lastSavedCcId: 'new', lastSavedCcPaymentInstructionId: '2' });
  await settle();
  expect(state.get().defaultPaymentPopup?.usedPaymentMethod.cardId).toBe(cardId);
});

test.each([
  ['is refused', refusal()],
  ['hangs', never],
])('a wallet order is confirmed although the request for its billing address %s', async (_, response) => {
  const { session, state, store, navigate } = await openSession({ 'GET /user/addresses/9': response });
  store.dispatch(setDefaultPaymentMethod({ type: 'google pay' }));
  state.set({ selectedPaymentOption: 'google pay' });
  submitOrder(session, { ...context, purchaseWith: () => of('9') });
  await jest.advanceTimersByTimeAsync(10_100);
  expect(navigate.mock.calls).toEqual([[confirmation({ address: undefined })]]);
});

test('focus leaves a running order alone, and starts afresh after it even with the same item count', async () => {
  const { session, state, sent } = await openSession(working);
  state.set(methods[0][1]);
  submitOrder(session, context);
  session.catchUp();
  await settle();
  expect(sent()).toEqual([ORDER]);

  // As a code does that was applied on another screen.
  CartService.refresh();
  session.catchUp();
  await settle();
  expect(sent()).toEqual([ORDER, DELETE_PAYMENTS, LOAD, 'GET /cart/shippingAddress', LOCK]);
  expect(state.get()).toMatchObject({ isPaymentSubmitted: false, isPaymentValid: false });
});

test('Apple Pay is offered as the default once its sheet has closed', async () => {
  const { session, state } = await openSession();
  state.set({ selectedPaymentOption: 'apple pay' });
  submitOrder(session, context);
  jest.advanceTimersByTime(1499);
  expect(state.get()).toMatchObject({ isPlacingOrder: true, defaultPaymentPopup: undefined });
  jest.advanceTimersByTime(1);
  expect(state.get().defaultPaymentPopup?.usedPaymentMethod).toEqual({ type: 'apple pay' });
});

test('a closed wallet sheet changes nothing', async () => {
  const { session, state, navigate } = await openSession();
  state.set({ selectedPaymentOption: 'google pay' });
  const before = state.get();
  submitOrder(session, { ...context, purchaseWith: () => throwError(() => new GooglePayAbortError()) });
  expect(state.get()).toEqual(before);
  expect(navigate).not.toHaveBeenCalled();
});
