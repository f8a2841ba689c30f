import { lastValueFrom, map, of, throwError, timer } from 'rxjs';
import { InvalidPaymentError } from '../../contract/errors/typedErrors';
import { CartWatcherService } from '../../core/identity/CartWatcherService';
import { scriptedAuth } from '../scriptedAuth';
import { CheckoutService } from './CheckoutService';
import { CreditCardError } from './CreditCardError';

const token = { keyId: 'key', token: 'abc', maskedPan: '411111XXXXXX1111', cardType: '001', timestamp: 1 };

function setUp(script: Record<string, unknown> = { 'POST /cart/paymentInstruction': { orderId: '1' } }) {
  const auth = scriptedAuth(script);
  const watcher = new CartWatcherService();
  jest.spyOn(watcher, 'onRequest');
  jest.spyOn(watcher, 'reset');
  const tokenizeCard = jest.fn((_card: object) => of({ ...token, more: 'of the gateway' }));
  const checkout = new CheckoutService(auth, { tokenizeCard }, watcher);
  return { auth, watcher: jest.mocked(watcher), tokenizeCard, checkout };
}

const pay = (expireDate: string, more = {}) => ({
  payment: { account: '4111111111111111', ccCVC: '123', expireDate, ccBrand: 'VISA' },
  amount: 5,
  addressId: '7',
  ...more,
});

const details = {
  paymentType: 'Credit Card',
  billingAddressId: '7',
  amount: 5,
  creditCardToken: token,
  cvcNumber: '123',
};

it.each([
  [pay('03/26', { saveCard: false, nickName: 'Mine' }), '3', { expirationMonth: '03', saveCard: false }],
  [pay('3/26/1', { nickName: 'Mine' }), '3', { expirationMonth: '3' }],
  [pay('12/26', { saveCard: true }), '12', { expirationMonth: '12', saveCard: true, nickName: '' }],
  [
    pay('12/26', { saveCard: true, nickName: 'Mine' }),
    '12',
    { expirationMonth: '12', saveCard: true, nickName: 'Mine' },
  ],
])('pays with the new card %j', async (params, monthForGateway, expected) => {
  const { auth, checkout, tokenizeCard, watcher } = setUp();
  await lastValueFrom(checkout.addCreditCardPayment(params));

  expect(tokenizeCard).toHaveBeenCalledWith({
    number: '4111111111111111',
    expirationMonth: monthForGateway,
    expirationYear: '2026',
  });
  expect(auth.requests.map(({ data }) => data)).toEqual([
    { paymentInstruction: { paymentDetails: { ...details, expirationYear: '2026', ...expected } } },
  ]);
  expect(watcher.onRequest.mock.calls).toEqual([['1']]);
});

it('pays with a card that has its token already', async () => {
  const { auth, checkout } = setUp();
  const signed = { ...token, signedFields: 'token', signature: 'me' };
  await lastValueFrom(
    checkout.addCreditCardPaymentViaCybersourceToken({
      token: signed,
      cvc: '123',
      expirationMonth: '7',
      expirationYear: '2026',
      amount: 5,
      addressId: '7',
    }),
  );
  const expected = {
    ...details,
    creditCardToken: signed,
    expirationMonth: '07',
    expirationYear: '2026',
  };
  expect(auth.requests[0]?.data).toEqual({ paymentInstruction: { paymentDetails: expected } });
});

it.each(['0326', '03/', '/26', ''])('refuses the expiry "%s" at once', (expireDate) => {
  const { checkout, tokenizeCard } = setUp();
  expect(() => checkout.addCreditCardPayment(pay(expireDate))).toThrow(
    expect.objectContaining({
      name: 'BadStateError',
      message: 'Format of payment.expireDate should be MM/YY.',
    }),
  );
  expect(tokenizeCard).not.toHaveBeenCalled();
});

it('adds no payment when the card gets no token', async () => {
  const { auth, checkout, tokenizeCard } = setUp();
  const failure = new CreditCardError({ message: 'Unsupported credit card type' });
  tokenizeCard.mockReturnValue(throwError(() => failure));
  await expect(lastValueFrom(checkout.addCreditCardPayment(pay('03/26')))).rejects.toBe(failure);
  expect(auth.requests).toEqual([]);
});

it('lets the next cart be a new order once the order is placed', async () => {
  const placed = { orderCreationRequestId: '1' };
  const { auth, checkout, watcher } = setUp({
    'POST /user/orders': throwError(() => new InvalidPaymentError()),
  });
  await expect(lastValueFrom(checkout.placeOrder())).rejects.toBeInstanceOf(InvalidPaymentError);
  expect(watcher.reset).not.toHaveBeenCalled();

  auth.script['POST /user/orders'] = placed;
  await expect(lastValueFrom(checkout.placeOrder())).resolves.toEqual(placed);
  expect(watcher.reset).toHaveBeenCalledTimes(1);
  expect(watcher.onRequest).not.toHaveBeenCalled();
});

// The order is placed from 10 to 20 ms, and the cart is order "2" from then on.
it.each([
  ['names the old order after it', 0, 30, '1'],
  ['names the next order before the confirmation', 0, 15, '2'],
  ['lies within it', 12, 18, '2'],
  ['began during it', 12, 30, '1'],
])('ignores a read that overlaps placing the order and %s', async (_, start, end, orderId) => {
  jest.useFakeTimers();
  const { auth, checkout, watcher } = setUp({
    'GET /cart/paymentInstruction': timer(end - start).pipe(map(() => ({ orderId }))),
    'POST /user/orders': timer(10),
  });
  const alarm = jest.fn();
  watcher.events.on('unexpected-order-change', alarm);
  watcher.onRequest('1');
  setTimeout(() => checkout.getPaymentInstructions().subscribe(), start);
  setTimeout(() => checkout.placeOrder().subscribe(), 10);
  await jest.advanceTimersByTimeAsync(100);

  const read = (id: string) => {
    auth.script['GET /cart/paymentInstruction'] = { orderId: id };
    return lastValueFrom(checkout.getPaymentInstructions());
  };
  await read('2');
  expect(alarm).not.toHaveBeenCalled();
  await read('3');
  expect(alarm).toHaveBeenCalledTimes(1);
});
