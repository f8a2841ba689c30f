/*
 * Takes carts through payment and ordering against the sandbox API and checks what it accepts and
 * refuses. Before each test a guest logs in and saves an address; the token and address id are
 * kept in module variables that the helpers read when called. The usual path is add, shipHome,
 * pay, lock and then POST /user/orders, though paying may also follow the lock. Two tables cover
 * refusals, one for payments and one for orders. The helpers return the API's answer even when it
 * is an error, so refusals are matched by name rather than caught.
 */
import { LightCartSchema } from '@client/contract/commerce/cart';
import {
  CybersourcePublicKeySchema,
  NewPaymentInstructionSchema,
  PayPalReturnResponseSchema,
} from '@client/contract/commerce/payment';
import { productNumbered, products } from '../seed/products';
import { createCardToken } from '../world/cardTokens';
import { testApi } from './testApi';

const api = testApi();

const address = {
  firstName: 'Jo',
  lastName: 'Bennett',
  addressLine1: '12 Oak Street',
  city: 'Portland',
  state: 'OR',
  zipCode: '97202',
  email1: 'jo@example.com',
  isDefaultUserAddress: false,
  isPayPalAddress: false,
};
const home = { mode: 'home_shipping' };
/**
 * Passing undefined for a leading argument keeps its default, which is how later calls change just
 * the fulfillment or the quantity.
 */
const item = (productId = productNumbered('QB22').id, fulfillment: object = home, quantity = 2) => ({
  productId,
  quantity,
  fulfillment,
});
/** Two blades, sent to a state without sales tax. */
const total = 49.98;

/**
 * Both are set anew before each test, so code that uses them must run inside a test, not while the
 * file loads.
 */
let token: string;
let addressId: string;
// The login has to come first: send passes the token along, and the address must belong to the
// same guest who later pays and ships.
beforeEach(async () => {
  token = await api.logInGuest();
  ({ addressId } = (await send('POST /user/addresses', address)) as { addressId: string });
});
const send = (operation: string, body?: object) => api.send(operation, body, token);
const cart = async () => LightCartSchema.parse(await send('GET /cart/light'));
const add = (...items: object[]) => send('POST /cart/items', { items });
const shipHome = () => send('PUT /cart/shippingAddress/', { addressId });
const lock = () => send('POST /cart/light/recalculateLockAndGetCart');
const pay = (paymentDetails: object) =>
  send('POST /cart/paymentInstruction', { paymentInstruction: { paymentDetails } });

/**
 * Builds the details afresh on each call because addressId changes from test to test. The amount
 * defaults to the price of two blades; a cart with another total needs its own amount.
 */
const cardDetails = (cardNumber = '4111111111111111', amount = total) => ({
  paymentType: 'Credit Card',
  billingAddressId: addressId,
  amount,
  creditCardToken: createCardToken(
    'key',
    { cardNumber, cardType: '001', cardExpirationMonth: '12', cardExpirationYear: '2039' },
    1,
  ),
  cvcNumber: '123',
  expirationMonth: '12',
  expirationYear: '2039',
});
const giftCard = (giftCardNumber: string, giftCardPin: string) => ({
  paymentType: 'Gift Card',
  billingAddressId: addressId,
  giftCardNumber,
  giftCardPin,
});
/** Details of a payment that PayPal has approved. */
async function payPal(payerId: string) {
  // The steps depend on each other: the token identifies the payment, and the checkout is accepted
  // only with the cart's current order id. The transaction id it returns is spread into the
  // payment details, which ties the payment to that checkout.
  const { token: payPalToken } = (await send('POST /paypal/token', { overridePayPalAddress: false })) as {
    token: string;
  };
  const { orderId } = await cart();
  const checkout = { PayerID: payerId, token: payPalToken, orderId };
  const transaction = (await send('POST /paypal/expressCheckout', checkout)) as { transactionId: string };
  const payPalEmail = 'pat@example.com';
  return { paymentType: 'PayPal', amount: total, token: payPalToken, payPalEmail, payerId, ...transaction };
}

test('the gateway needs a key', async () => {
  const key = await send('POST /checkout/cybersource/key', { cardNumberEncryption: 'None' });
  expect(CybersourcePublicKeySchema.parse(key).keyId).toHaveLength(32);
});

test('gift cards lower what is due, another payment pays the rest', async () => {
  await add(item());
  await shipHome();
  // Reads the cart again on each call and returns the pair of total and balance due, so one
  // comparison shows that a payment changes the second but not the first.
  const isPaid = async () => {
    const { orderPrice } = await cart();
    return [orderPrice.total, orderPrice.balanceDue];
  };

  const byCard = NewPaymentInstructionSchema.parse(await pay(cardDetails()));
  expect(byCard.paymentInstruction).toMatchObject({ paymentMethod: 'VISA', account: 'XXXXXXXXXXXX1111' });
  // A credit card leaves the balance untouched; just the gift card below brings it down.
  expect(await isPaid()).toEqual([total, total]);

  // The gift card takes the whole 49.98 although a credit card is already there. It is left with
  // 950.02, so it held 1000 before.
  const byGiftCard = NewPaymentInstructionSchema.parse(await pay(giftCard('6006490000001000', '12345678')));
  expect(byGiftCard.paymentInstruction).toMatchObject({
    paymentMethod: 'Gift Card',
    amount: total,
    remainingBalance: 950.02,
  });
  expect(await isPaid()).toEqual([total, 0]);
  // A second press adds nothing: the card takes its own place.
  expect(await pay(giftCard('6006490000001000', '12345678'))).toMatchObject({
    paymentInstruction: { amount: total },
  });
  expect(await isPaid()).toEqual([total, 0]);
  // Locking comes after the address is set, since a later change to the address would undo the
  // lock.
  await lock();
  // The order request carries the same id as the cart that was paid for.
  expect(await send('POST /user/orders')).toEqual({ orderCreationRequestId: byGiftCard.orderId });
});

test('payments can be taken back', async () => {
  await add(item());
  const { paymentInstruction } = NewPaymentInstructionSchema.parse(
    await pay(giftCard('6006490000000050', '1234567')),
  );
  await send(`DELETE /cart/paymentInstruction/${paymentInstruction.id}`);
  // The first delete removed the payment, so repeating it finds nothing and is answered with an
  // error.
  expect(await send(`DELETE /cart/paymentInstruction/${paymentInstruction.id}`)).toMatchObject({
    name: 'NotFoundError',
  });
  const { orderId, orderPrice } = await cart();
  expect(orderPrice.balanceDue).toBe(orderPrice.total);
  // Clearing all payments, unlike deleting one by id, also succeeds when none are left.
  expect(await send('DELETE /cart/paymentInstruction')).toEqual({ orderId });
});

test('an order is billed to whom the card is that pays the rest', async () => {
  // Three blades rather than two, so that the gift card cannot cover the order and a rest remains
  // for the credit card.
  await add(item(undefined, home, 3));
  await shipHome();
  await pay(giftCard('6006490000000050', '1234567'));
  const other = { ...address, lastName: 'Marsh', email1: 'pat@example.com' };
  const { addressId: billingAddressId } = (await send('POST /user/addresses', other)) as {
    addressId: string;
  };
  // Read after the gift card was added: the credit card must be charged the remaining balance, not
  // the total.
  const { balanceDue } = (await cart()).orderPrice;
  await pay({ ...cardDetails(undefined, balanceDue), billingAddressId });
  await lock();
  const { orderCreationRequestId } = (await send('POST /user/orders')) as { orderCreationRequestId: string };
  // The order was shipped to Bennett, so finding Marsh here shows that the billing address came
  // from the credit card, not from the gift card or the shipping address.
  expect(await send(`GET /user/orderCreationRequests/${orderCreationRequestId}`)).toMatchObject({
    billingAddress: { lastName: 'Marsh', email1: 'pat@example.com' },
  });
});

test('PayPal returns the payer once the order has a shipping address', async () => {
  await add(item());
  // With overridePayPalAddress set, the shop's own shipping address is needed, so the same call
  // fails before shipHome and succeeds after it.
  const getToken = () => send('POST /paypal/token', { overridePayPalAddress: true });
  expect(await getToken()).toMatchObject({ name: 'InvalidPayPalAddressError' });
  await shipHome();
  const { token: payPalToken } = (await getToken()) as { token: string };

  const approval = { PayerID: '7', token: payPalToken, PayPalURL: '/return', overridePayPalAddress: true };
  const { orderId, paypalEmail } = PayPalReturnResponseSchema.parse(
    await send('POST /paypal/return', approval),
  );
  expect(paypalEmail).toContain('@');
  // A token that was never handed out is refused even though the rest of the approval is
  // unchanged.
  expect(await send('POST /paypal/return', { ...approval, token: 'EC-1' })).toMatchObject({
    name: 'BadRequestError',
  });
  const checkout = { PayerID: '7', token: payPalToken };
  expect(await send('POST /paypal/expressCheckout', { ...checkout, orderId })).toEqual({
    transactionId: expect.any(String),
  });
  // The token is still good here; the order id alone causes the refusal.
  expect(await send('POST /paypal/expressCheckout', { ...checkout, orderId: '1' })).toMatchObject({
    name: 'BadRequestError',
  });
});

// The details are functions because the table is built while the file loads, before addressId and
// the login token exist. Each row starts from details that would pass and spoils one thing, such
// as the PIN, the billing address or the CVC length.
test.each<[name: string, details: () => object | Promise<object>]>([
  ['BadRequestError', () => giftCard('6006490000000050', '1111111')],
  ['GiftCardHasNoBalanceError', () => giftCard('6006490000000000', '7654321')],
  ['InvalidAddressError', () => ({ ...cardDetails(), billingAddressId: '1' })],
  ['InvalidCreditCardExpirationDateError', () => ({ ...cardDetails(), expirationYear: '2020' })],
  ['ValidationError', () => ({ ...cardDetails(), cvcNumber: '12' })],
  ['ValidationError', () => ({ ...cardDetails(), paymentType: 'Cash' })],
  ['NotFoundError', async () => ({ ...(await payPal('7')), transactionId: '1' })],
  [
    'InvalidCreditCardError',
    () => {
      // The token is made for a card ending in 1111, then its masked number is changed to end in
      // 2222, so the two no longer agree.
      const details = cardDetails();
      return { ...details, creditCardToken: { ...details.creditCardToken, maskedPan: '411111XXXXXX2222' } };
    },
  ],
])('a payment is refused with %s', async (name, details) => {
  // The cart is filled before the details are made, because payPal reads the cart's order id.
  await add(item());
  expect(await pay(await details())).toMatchObject({ name });
});

/** Prepares a locked cart that can be ordered. */
async function prepare(...items: object[]) {
  // Without arguments it takes two blades. The lock comes last because setting the address, even
  // to the same one, unlocks the cart again.
  await add(...(items.length > 0 ? items : [item()]));
  await shipHome();
  await lock();
}

const sameDay = {
  mode: 'same_day_delivery',
  options: { storeId: '8211', zip: '97214', vendor: 'roadie', totalShippingCost: 0, isWindowExpired: false },
};
/**
 * If the seed had no such product, the id would be undefined and item would fall back to its
 * default product, so the two cases below rely on these seed entries.
 */
const restricted = products().find(({ restrictedIn }) => restrictedIn.includes('CA'))?.id;
const gone = products().find(({ stock }) => stock === 'gone')?.id;

// Each row leaves the cart with one obstacle to ordering. The unlocking rows first lock it and
// then make a single change; sending the same address again already counts as one. The payment
// rows pay after the lock, which shows that paying does not undo it.
test.each<[name: string, reason: string, prepare: () => Promise<unknown>]>([
  ['NoOrderItemsForOrderError', 'nothing is in the cart', async () => undefined],
  ['UnlockedCartError', 'it was never locked', () => add(item())],
  ['UnlockedCartError', 'it has a new item', () => prepare().then(() => add(item()))],
  [
    'UnlockedCartError',
    'it has a new code',
    () => prepare().then(() => send('POST /cart/promotion', { code: 'SAVES15' })),
  ],
  [
    'UnlockedCartError',
    'it is shipped in another way',
    () => prepare().then(() => send('PUT /cart/shippingMethod', { shipModeId: '40502' })),
  ],
  ['UnlockedCartError', 'it goes elsewhere', () => prepare().then(shipHome)],
  [
    'UnlockedCartError',
    'its address is another now',
    () => prepare().then(() => send('POST /user/replaceAddress', { address, addressIdToReplace: addressId })),
  ],
  ['InvalidPaymentError', 'nobody has paid', () => prepare()],
  [
    'InvalidPaymentError',
    'the bank declines',
    () => prepare().then(() => pay(cardDetails('4000000000000002'))),
  ],
  [
    'DeclinedPayPalPaymentError',
    'PayPal declines',
    () =>
      prepare()
        .then(() => payPal('DECLINED'))
        .then(pay),
  ],
  [
    'OrderTotalMismatchError',
    'the payment is too high',
    () => prepare().then(() => pay(cardDetails(undefined, total + 1))),
  ],
  ['InvalidAddressError', 'it goes nowhere', () => add(item()).then(lock)],
  [
    'RestrictedSaleError',
    'the state forbids it',
    () => prepare(item(restricted, { mode: 'store_pickup', options: { storeId: '8101' } }, 1)),
  ],
  ['UnavailableProductQuantity', 'there is nothing left', () => prepare(item(gone))],
  [
    'SDDWindowExpiredError',
    'the courier has left',
    async () => {
      // The cart is locked while its delivery window is still open; two hours then pass, so the
      // window runs out between the lock and the order.
      await prepare(item(undefined, sameDay, 1));
      passTime(2 * 60);
    },
  ],
  [
    'InvalidCouponError',
    'a code has expired',
    async () => {
      // The code must still be valid when it is added and when the cart is locked. Only then does
      // the clock move three minutes, which is enough for it to expire.
      await add(item());
      await send('POST /cart/promotion', { code: 'HURRY5' });
      await shipHome();
      await lock();
      passTime(3);
    },
  ],
])('a cart is refused with %s when %s', async (name, _reason, prepareCart) => {
  await prepareCart();
  expect(await send('POST /user/orders')).toMatchObject({ name });
});

function passTime(minutes: number) {
  // The new clock wraps the old one, so calls on the same world add up: 120 minutes and then 3 put
  // it 123 minutes ahead. Nothing here sets it back.
  const { now } = api.world;
  api.world.now = () => now() + minutes * 60 * 1000;
}
