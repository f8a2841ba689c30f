import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { cardGateway, fakeBillingAddress, fakeWalletCard, walletLoaded } from '@test/wallet';
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { announcePriceChange, usePriceChanges } from '@/core/api/usePriceChanges';
import { actions as addressActions } from '@/core/store/addresses';
import * as alerts from '@/platform/system/alert';
import { CreditCardModal } from './CreditCardModal';

const shippingAddress = fakeBillingAddress({ addressId: 'shipping', addressLine1: '1 Dock Road' });
const home = fakeBillingAddress();
const added = { orderId: '1', paymentInstruction: { id: 'payment' } };
const refused = { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'Refused' } };

async function open(
  props: Partial<ComponentProps<typeof CreditCardModal>> = {},
  responses: Parameters<typeof serveApi>[0] = {},
) {
  await signIn();
  const requests = serveApi({
    ...cardGateway,
    'GET /user/addresses': { data: { addresses: [home, shippingAddress] } },
    'POST /cart/paymentInstruction': { data: added },
    'DELETE /wallet/cards/visa': { data: '' },
    'POST /wallet/cards': { data: fakeWalletCard() },
    ...responses,
  });
  const store = startStore();
  store.dispatch(
    walletLoaded(
      fakeWalletCard(),
      fakeWalletCard({ digitalWalletId: 'other', maskedPan: '555555XXXXXX4444', isDefault: false }),
    ),
  );
  store.dispatch(addressActions.fetchAddresses.success([home, shippingAddress]));
  const checkout = {
    setIsVisible: jest.fn(),
    setLocalPayment: jest.fn(),
    setIsPaymentValid: jest.fn(),
    selectPaymentType: jest.fn(),
    setBillingAddress: jest.fn(),
    setSavedShouldUseShippingAddress: jest.fn(),
    setCcPaymentInstructionId: jest.fn(),
    onCreditCardPaymentSuccess: jest.fn(),
    trackPaymentInfo: jest.fn(),
    refetchWalletCards: jest.fn(),
  };
  render(
    <CreditCardModal
      isVisible
      enableStoredPayments
      isOrderShippable
      isPaymentValid
      savedShouldUseShippingAddress
      order={{ orderId: '1', balanceDue: 42 }}
      shippingAddress={shippingAddress}
      billingAddressId="home"
      localPayment={{ account: '4111111111111111', expireDate: '03/39', ccCVC: '123', ccBrand: 'VISA' }}
      {...checkout}
      {...props}
    />,
    { store, route: 'CartCheckout' },
  );
  await screen.findByPlaceholderText('Card Number');
  const sent = (url: string) => requests.find((request) => request.url === url)?.data;
  const paid = () => waitFor(() => expect(checkout.onCreditCardPaymentSuccess).toHaveBeenCalled());
  return { checkout, sent, paid };
}

const press = (name: string | RegExp) => fireEvent.press(screen.getByLabelText(name));

function answerAlerts(answer: string) {
  return jest
    .spyOn(alerts, 'showAlert')
    .mockImplementation((_title, _message, buttons) =>
      buttons?.find(({ text }) => text === answer)?.onPress?.(),
    );
}

function addAndSave() {
  press('Save Payment Card to Your Account');
  press('Add Card');
}

test('new prices wait for the end of the payment request', async () => {
  let respond = () => {};
  const response = new Promise<{ data: unknown }>((resolve) => (respond = () => resolve({ data: added })));
  const reload = jest.fn();
  renderHook(() => usePriceChanges(reload));
  const { paid } = await open({}, { 'POST /cart/paymentInstruction': () => response });
  press('Add Card');
  announcePriceChange();
  expect(reload).not.toHaveBeenCalled();

  respond();
  await paid();
  await waitFor(() => expect(reload).toHaveBeenCalledTimes(1));
});

test('a card that could not be saved still pays', async () => {
  const payment = { account: '6011111111111117', expireDate: '03/39', ccCVC: '123', ccBrand: 'DISCOVER' };
  const { checkout, sent, paid } = await open({ localPayment: payment });
  addAndSave();
  await paid();
  expect(sent('/cart/paymentInstruction')).toMatchObject({
    paymentInstruction: { paymentDetails: { amount: 42, billingAddressId: 'shipping', saveCard: true } },
  });
  expect(checkout.trackPaymentInfo).toHaveBeenCalledWith('credit card', 42);
  expect(checkout.setCcPaymentInstructionId).toHaveBeenCalledWith('payment');
  expect(checkout.refetchWalletCards).toHaveBeenCalled();
  await screen.findByText('Oops, something went wrong! There was a problem saving your payment!');
});

test.each([
  ['no shipping address', { shippingAddress: undefined }, {}, /Payment address could not be resolved/],
  ['a refusing gateway', {}, { 'POST /flex/v1/tokens': refused }, /^Please double check the card number/],
  [
    'an invalid coupon',
    {},
    {
      'POST /cart/paymentInstruction': {
        status: 400,
        data: { name: ErrorNames.INVALID_COUPON, message: 'Used up' },
      },
    },
    'Oops, something went wrong! Used up',
  ],
])('%s adds no payment', async (_, props, responses, message) => {
  const { checkout } = await open(props, responses);
  press('Add Card');
  await screen.findByText(message);
  expect(checkout.onCreditCardPaymentSuccess).not.toHaveBeenCalled();
});

test.each([/back/i, 'Credit card ending in 1 1 1 1'])(
  'leaving by %s marks the typed card as not added',
  async (control) => {
    const { checkout } = await open();
    press(control);
    expect(checkout.setIsPaymentValid).toHaveBeenLastCalledWith(false);
    expect(checkout.setIsVisible).toHaveBeenCalledWith(false);
  },
);

test('the typed card still pays after choosing a stored one failed', async () => {
  const { checkout, sent, paid } = await open({}, { 'PATCH /wallet/cards/other': refused });
  press('Credit card ending in 4 4 4 4');
  await waitFor(() => expect(screen.getByLabelText('Add Card')).toBeEnabled());
  expect(checkout.setIsVisible).not.toHaveBeenCalled();
  press('Add Card');
  await paid();
  expect(sent('/flex/v1/tokens')).toMatchObject({ cardInfo: { cardNumber: '4111111111111111' } });
});

test.each([
  [true, '1 Dock Road'],
  [false, '77 East Gay Street'],
])(
  'a replacement on an order that is shippable: %s is billed to %s',
  async (isOrderShippable, addressLine1) => {
    answerAlerts('YES');
    const { sent, paid } = await open({ isOrderShippable });
    addAndSave();
    await paid();
    expect(sent('/wallet/cards')).toMatchObject({ address: { addressLine1 } });
    expect(sent('/cart/paymentInstruction')).toMatchObject({
      paymentInstruction: { paymentDetails: { saveCard: false } },
    });
  },
);

test('the wallet is reloaded when the replacement of a deleted card is refused', async () => {
  answerAlerts('YES');
  const { checkout, sent } = await open({}, { 'POST /wallet/cards': refused });
  addAndSave();
  await waitFor(() => expect(checkout.refetchWalletCards).toHaveBeenCalled());
  expectLogged('error', 'Error replacing wallet card');
  expect(sent('/cart/paymentInstruction')).toBeUndefined();
});

test('a stored card is not deleted when its replacement has no address', async () => {
  answerAlerts('YES');
  const remove = jest.fn(() => ({ data: '' }));
  await open({ shippingAddress: undefined }, { 'DELETE /wallet/cards/visa': remove });
  addAndSave();
  await screen.findByText(/Payment address could not be resolved/);
  expect(remove).not.toHaveBeenCalled();
});

test('picking the shipping address ticks the box instead', async () => {
  const alert = answerAlerts('OK');
  await open({ savedShouldUseShippingAddress: false });
  await act(async () => fireEvent(screen.getByLabelText('Address'), 'select', 'shipping'));
  expect(alert).toHaveBeenLastCalledWith('', 'Billing address same as shipping address', expect.anything());
  expect(screen.getByLabelText('Billing address is the same as Shipping address')).toBeChecked();
});
