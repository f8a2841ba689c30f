import type { PaymentInstruction } from '@client/contract/commerce/payment';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { InvalidPaymentError } from '@client/contract/errors/typedErrors';
import { fakeCart } from '@test/fakes';
import { expectLogged } from '@test/log';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { firstValueFrom, type Observable } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import * as phone from '@/platform/device/phone';
import { type ApplePayResponse, applePay } from '@/platform/wallets/applePay';
import { googlePay } from '@/platform/wallets/googlePay';
import * as apple from '../common/applePayErrors';
import { CyberSourceService } from '../common/CyberSourceService';
import * as google from '../common/googlePayErrors';
import { useApplePay } from './useApplePay';
import { useGooglePay } from './useGooglePay';
import type { WalletOptions } from './walletPurchase';

const prices = { subTotal: 30, totalTax: 2.5, totalShipping: 8, total: 32.5, balanceDue: 12.5 };
const order = { ...fakeCart().orderPrice, ...prices, orderId: '77' };
const giftCardPayment: PaymentInstruction = { id: '1', currency: 'USD', amount: 20, account: 'XXXX0050' };
const cart = { order, hasShipToHomeItems: false, hasSameDayDeliveryItems: false, isUserLogged: false };
const refusal = (name: string) => ({ status: 400, data: { name, message: 'No' } });

function serveShop(responses: Parameters<typeof serveApi>[0] = {}) {
  const addresses: object[] = [];
  const requests = serveApi({
    'GET /user/addresses': () => ({ data: { addresses } }),
    'POST /user/addresses': ({ data }) => {
      // The server fills in what an address lacks.
      addresses.push({ addressLine2: '', ...(data as object), addressId: 'a1' });
      return { data: { addressId: 'a1' } };
    },
    'POST /cart/paymentInstruction': { data: {} },
    'POST /user/orders': { data: { orderCreationRequestId: '77' } },
    ...responses,
  });
  const writes = () => requests.filter(({ method }) => method.toUpperCase() === 'POST');
  return { urls: () => writes().map(({ url }) => url), bodies: () => writes().map(({ data }) => data) };
}

async function mount<Wallet>(useWallet: (options: WalletOptions) => Wallet) {
  const store = startStore();
  const trackPaymentInfo = jest.fn();
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(() => useWallet({ trackPaymentInfo }), { wrapper });
  await act(async () => {});
  return { result, trackPaymentInfo };
}

/** The stream's value, or its error. */
const outcomeOf = (stream$: Observable<unknown>) =>
  act(() => firstValueFrom(stream$).catch((error) => error));

beforeEach(() => {
  jest.spyOn(CyberSourceService, 'doProfileRequest').mockResolvedValue('session');
  jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
});

afterEach(() => jest.restoreAllMocks());

describe('Apple Pay', () => {
  const header = { transactionId: 't', publicKeyHash: 'h', ephemeralPublicKey: 'k' };
  const paymentMethod = { displayName: 'Visa 4242', network: 'Visa', type: 'credit' };
  const contactIn = (state: string) => ({
    name: { givenName: 'Ann', familyName: 'Lee' },
    postalAddress: {
      street: '1 Elm\nApt 2\nRear',
      city: 'Cary',
      state,
      postalCode: '27511',
      ISOCountryCode: 'US',
    },
  });
  const confirm = (changes: Partial<ApplePayResponse> = {}) =>
    jest.spyOn(applePay, 'show').mockResolvedValue({
      billingContact: contactIn('north carolina'),
      shippingContact: { phoneNumber: '+1 919-555-0142' },
      paymentData: { data: 'secret', signature: 's', version: 'v', header },
      paymentMethod,
      transactionIdentifier: 'i',
      ...changes,
    });
  beforeEach(() => {
    jest.spyOn(applePay, 'complete').mockResolvedValue();
  });

  test.each([
    ['ios', true, true],
    ['ios', false, false],
    ['android', true, false],
  ] as const)('on %s with the flag %s, availability is %s', async (os, flag, expected) => {
    jest.replaceProperty(phone, 'phoneOS', os);
    jest.spyOn(applePay, 'canMakePayments').mockResolvedValue(true);
    setFlag(LaunchDarklyFlags.EnableApplePayCart, flag);
    const { result } = await mount(useApplePay);
    expect(await outcomeOf(result.current.checkApplePayAvailability(order, false, false))).toBe(expected);
  });

  test('pays what a gift card leaves, and succeeds even if the sheet cannot be completed', async () => {
    const shop = serveShop();
    const show = confirm();
    jest.mocked(applePay.complete).mockRejectedValue(new Error('Gone'));
    const { result, trackPaymentInfo } = await mount(useApplePay);
    const member = { isUserLogged: true, defaultUserEmail: 'ann@example.com' };
    expect(await outcomeOf(result.current.purchase({ ...cart, ...member, giftCardPayment }))).toBe('a1');

    const { details, options, methodData } = show.mock.calls[0]?.[0] ?? {};
    const lines = details && [...details.displayItems, details.total];
    expect(lines?.map(({ label, amount }) => `${label} ${amount.value}`)).toEqual([
      'Subtotal Price 30',
      'Tax 2.5',
      'Order Total 32.5',
      'Gift card ending in 0050 -20',
      'Orvane Auto Parts 12.5',
    ]);
    expect(options).toEqual({ requestBilling: true, requestPayerPhone: true });
    expect(methodData?.[0]?.data.supportedNetworks).toEqual([
      'amex',
      'mastercard',
      'visa',
      'discover',
      'jcb',
    ]);
    expect(shop.urls()).toEqual(['/user/addresses', '/cart/paymentInstruction', '/user/orders']);
    const [address, payment] = shop.bodies();
    expect(address).toMatchObject({
      addressLine1: '1 Elm',
      addressLine2: 'Apt 2',
      state: 'NC',
      email1: 'ann@example.com',
      phone1: '9195550142',
    });
    expect(JSON.stringify(payment)).toContain('"billingAddressId":"a1","amount":12.5');
    expect(JSON.stringify(payment)).toContain('"applePayData":"secret"');
    expect(trackPaymentInfo).toHaveBeenCalledWith('apple pay', 12.5);
    expect(AnalyticsService.trackGAEvent).toHaveBeenCalledWith(
      expect.objectContaining({ action: 'confirm payment', label: 'apple pay' }),
    );
    expect(CyberSourceService.doProfileRequest).toHaveBeenCalledWith('77');
    expect(jest.mocked(applePay.complete).mock.calls).toEqual([['success']]);
    expectLogged('warn', 'Could not complete the Apple Pay sheet');
  });

  test("asks for a guest's email, and saves an address without a second line only once", async () => {
    const { name, postalAddress } = contactIn('NC');
    const show = confirm({
      billingContact: { name, postalAddress: { ...postalAddress, street: '1 Elm' } },
      shippingContact: { emailAddress: 'guest@example.com' },
    });
    const shop = serveShop();
    const { result } = await mount(useApplePay);
    for (let purchase = 0; purchase < 2; purchase++) await outcomeOf(result.current.purchase(cart));
    expect(shop.urls().filter((url) => url === '/user/addresses')).toHaveLength(1);
    expect(show.mock.calls[0]?.[0].options).toMatchObject({ requestPayerEmail: true });
    expect(shop.bodies()[0]).toMatchObject({ email1: 'guest@example.com' });
  });

  test.each([
    ['no contact', { billingContact: undefined }, {}, Error],
    ['no state', { billingContact: contactIn('Narnia') }, {}, apple.ApplePayInvalidBillingAddressStateError],
    [
      'a rejected address',
      {},
      { 'POST /user/addresses': refusal('ValidationError') },
      apple.ApplePayInvalidBillingAddressError,
    ],
    [
      'a declined order',
      {},
      { 'POST /user/orders': refusal(ErrorNames.INVALID_PAYMENT) },
      InvalidPaymentError,
    ],
  ])('completes the sheet with "fail" after %s', async (_, response, responses, Failure) => {
    serveShop(responses);
    confirm(response);
    const { result } = await mount(useApplePay);
    expect(await outcomeOf(result.current.purchase(cart))).toBeInstanceOf(Failure);
    expect(jest.mocked(applePay.complete).mock.calls).toEqual([['fail']]);
  });

  test('a cancelled order does not leave the sheet open', async () => {
    const shop = serveShop({ 'POST /user/orders': () => new Promise<object>(() => {}) });
    confirm();
    const { result } = await mount(useApplePay);
    const purchase = result.current.purchase(cart).subscribe();
    await waitFor(() => expect(shop.urls()).toContain('/user/orders'));
    purchase.unsubscribe();
    expect(jest.mocked(applePay.complete).mock.calls).toEqual([['fail']]);
  });

  test('places no order when the device cannot be profiled', async () => {
    const shop = serveShop();
    confirm();
    const failure = new Error('blocked');
    jest.mocked(CyberSourceService.doProfileRequest).mockRejectedValue(failure);
    const { result } = await mount(useApplePay);
    expect(await outcomeOf(result.current.purchase(cart))).toBe(failure);
    expect(shop.urls()).not.toContain('/user/orders');
  });

  test('a dismissed sheet is an abort', async () => {
    jest.spyOn(applePay, 'show').mockRejectedValue(new Error('AbortError'));
    const { result } = await mount(useApplePay);
    expect(await outcomeOf(result.current.purchase(cart))).toBeInstanceOf(apple.ApplePayAbortError);
    expect(applePay.complete).not.toHaveBeenCalled();
  });
});

describe('Google Pay', () => {
  const confirm = (administrativeArea: string, email?: string) =>
    jest.spyOn(googlePay, 'requestPayment').mockResolvedValue({
      token: 'secret',
      email,
      cardInfo: JSON.stringify({
        cardNetwork: 'VISA',
        cardDetails: '4242',
        billingAddress: { name: 'Ann May Lee', address1: '1 Elm', administrativeArea, postalCode: '27511' },
      }),
    });
  async function mountOnAndroid() {
    jest.replaceProperty(phone, 'phoneOS', 'android');
    const wallet = await mount(useGooglePay);
    await waitFor(() => expect(wallet.result.current.isReadyToPay).toBeDefined());
    return wallet;
  }

  test.each([true, false])(
    'a ready phone without a stored card offers it as the flag says: %s',
    async (flag) => {
      setFlag(LaunchDarklyFlags.EnableGooglePay, flag);
      jest
        .spyOn(googlePay, 'isReadyToPay')
        .mockImplementation(async (_networks, _methods, needsCard) => !needsCard);
      const { result } = await mountOnAndroid();
      expect(result.current).toMatchObject({ isReadyToPay: true, userHasGPayStoredCard: false });
      expect(await outcomeOf(result.current.checkGooglePayAvailability())).toBe(flag);
    },
  );

  test('a failed readiness check counts as not ready', async () => {
    jest.spyOn(googlePay, 'isReadyToPay').mockRejectedValue(new Error('No Play services'));
    const { result } = await mountOnAndroid();
    expect(result.current).toMatchObject({ isReadyToPay: false, userHasGPayStoredCard: false });
    expectLogged('warn', 'An error occurred during GooglePay.isReadyToPay request');
  });

  test.each([
    ['guest', 'guest@example.com', undefined],
    ['member', undefined, 'ann@example.com'],
  ])("pays a %s's total", async (who, email, defaultUserEmail) => {
    const isUserLogged = who === 'member';
    const shop = serveShop();
    const sheet = confirm(' nc ', email);
    const { result, trackPaymentInfo } = await mountOnAndroid();
    const purchase$ = result.current.purchase({ ...cart, isUserLogged, defaultUserEmail });
    expect(await outcomeOf(purchase$)).toBe('a1');
    expect(sheet.mock.calls[0]?.[0]).toMatchObject({
      emailRequired: !isUserLogged,
      transaction: { totalPrice: '32.50' },
      cardPaymentMethod: { allowedCardNetworks: ['AMEX', 'MASTERCARD', 'VISA', 'DISCOVER', 'JCB'] },
    });
    const [address, payment] = shop.bodies();
    expect(address).toMatchObject({
      firstName: 'Ann',
      lastName: 'Lee',
      state: 'NC',
      email1: email ?? defaultUserEmail,
    });
    expect(JSON.stringify(payment)).toContain('"token":"secret","amount":32.5');
    expect(trackPaymentInfo).toHaveBeenCalledWith('google pay', 32.5);
  });

  test('saves nothing when the state is unknown', async () => {
    const shop = serveShop();
    confirm('Narnia');
    const { result } = await mountOnAndroid();
    const outcome = await outcomeOf(result.current.purchase(cart));
    expect(outcome).toBeInstanceOf(google.GooglePayInvalidBillingAddressStateError);
    expect(shop.urls()).toEqual([]);
  });

  test('is loading until the shopper closes the sheet', async () => {
    let close: ((reason: unknown) => void) | undefined;
    jest.spyOn(googlePay, 'requestPayment').mockImplementation(
      () =>
        new Promise((_, reject) => {
          close = reject;
        }),
    );
    const { result } = await mountOnAndroid();
    const error = jest.fn();
    act(() => void result.current.purchase(cart).subscribe({ error }));
    await waitFor(() => expect(close).toBeDefined());
    expect(result.current.isLoadingGPayPayment).toBe(true);
    await act(async () => close?.({ code: 'PAYMENT_RESULT_CANCELED' }));
    expect(error).toHaveBeenCalledWith(expect.any(google.GooglePayAbortError));
    expect(result.current.isLoadingGPayPayment).toBe(false);
  });
});
