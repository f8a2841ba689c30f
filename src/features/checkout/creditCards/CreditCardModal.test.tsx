import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { fakeCart } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setReachable } from '@test/setReachable';
import { startStore } from '@test/startStore';
import { cardGateway, fakeBillingAddress, fakeWalletCard, walletLoaded } from '@test/wallet';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { actions as addressActions } from '@/core/store/addresses';
import { CartService } from '@/core/thunks/CartService';
import * as alerts from '@/platform/system/alert';
import { CreditCardModal } from './CreditCardModal';

const shippingAddress = fakeBillingAddress({ addressId: 'shipping', addressLine1: '1 Dock Road' });
const home = fakeBillingAddress({ isDefaultUserAddress: true });
const cards = [
  fakeWalletCard(),
  fakeWalletCard({ digitalWalletId: 'other', maskedPan: '555555XXXXXX4444', isDefault: false }),
];
const added = { orderId: '1', paymentInstruction: { id: 'payment' } };
const refused = { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'Refused' } };

async function open(
  props: Partial<ComponentProps<typeof CreditCardModal>> = {},
  responses: Parameters<typeof serveApi>[0] = {},
) {
  await signIn({ phone: '6145550100' });
  const requests = serveApi({
    ...cardGateway,
    'GET /user/addresses': { data: { addresses: [home, shippingAddress] } },
    'POST /cart/paymentInstruction': { data: added },
    'DELETE /wallet/cards/visa': { data: '' },
    'POST /wallet/cards': { data: fakeWalletCard() },
    'GET /wallet/cards': { data: { cards } },
    ...responses,
  });
  const store = startStore();
  store.dispatch(walletLoaded(...cards));
  store.dispatch(addressActions.fetchAddresses.success([home, shippingAddress]));
  const checkout = {
    order: { ...fakeCart().orderPrice, orderId: '1', total: 50, balanceDue: 42 },
    typedCard: {
      current: { account: '4111111111111111', expireDate: '03/39', ccCVC: '123', ccBrand: 'VISA' },
    },
    selectPaymentType: jest.fn(),
    trackPaymentInfo: jest.fn(),
    refetchWalletCards: jest.fn(),
    onAccepted: jest.fn(),
    onClose: jest.fn(),
  };
  render(
    <CreditCardModal
      enableStoredPayments
      isOrderShippable
      savedShouldUseShippingAddress
      shippingAddress={shippingAddress}
      billingAddressId="home"
      {...checkout}
      {...props}
    />,
    { store, route: 'CartCheckout' },
  );
  await screen.findByPlaceholderText('Card Number');
  const sent = (url: string) =>
    requests.find((request) => request.url === url && request.method !== 'get')?.data;
  const paid = () => waitFor(() => expect(checkout.onAccepted).toHaveBeenCalled());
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

test('a card that could not be saved still pays', async () => {
  const payment = { account: '6011111111111117', expireDate: '03/39', ccCVC: '123', ccBrand: 'DISCOVER' };
  const { checkout, sent, paid } = await open({ typedCard: { current: payment } });
  addAndSave();
  await paid();
  expect(sent('/cart/paymentInstruction')).toMatchObject({
    paymentInstruction: { paymentDetails: { amount: 42, billingAddressId: 'shipping', saveCard: true } },
  });
  expect(checkout.trackPaymentInfo).toHaveBeenCalledWith('credit card', 42);
  expect(checkout.onAccepted).toHaveBeenCalledWith(
    { payment, billingAddress: shippingAddress, paymentInstructionId: 'payment', order: checkout.order },
    true,
  );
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
  expect(checkout.onAccepted).not.toHaveBeenCalled();
});

test.each([
  ['POST /cart/paymentInstruction', 50, 1, 'Oops, something went wrong!'],
  // The reset takes a gift card off, too.
  ['POST /cart/paymentInstruction', 42, 1, /Please add your gift card again/],
  ['POST /flex/v1/tokens', 42, 0, /^Please double check the card number/],
])(
  'a lost response to %s, with %d of 50 due, resets the cart %d times, which closes the form',
  async (...row) => {
    const [request, balanceDue, resets, message] = row;
    const reset = jest.spyOn(CartService, 'reset').mockClear();
    const order = { ...fakeCart().orderPrice, orderId: '1', total: 50, balanceDue };
    const { checkout } = await open(
      { order },
      { [request]: () => Promise.reject(new Error('Network request failed')) },
    );
    press('Add Card');
    await screen.findByText(message);
    expect(reset).toHaveBeenCalledTimes(resets);
    expect(checkout.onClose).toHaveBeenCalledTimes(resets);
    expect(checkout.typedCard.current.account).toBe('4111111111111111');
    expect(checkout.onAccepted).not.toHaveBeenCalled();
  },
);

test('offline, a lost card payment is told when the network is back', async () => {
  const { checkout } = await open(
    {},
    {
      'POST /cart/paymentInstruction': () => {
        setReachable(false);
        return Promise.reject(new Error('Network request failed'));
      },
    },
  );
  press('Add Card');
  await waitFor(() => expect(checkout.onClose).toHaveBeenCalled());
  expect(screen.queryByText(/gift card/)).toBeNull();
  act(() => setReachable(true));
  await screen.findByText(/Please add your gift card again/);
});

test('a card that is accepted after the screen has closed is still reported', async () => {
  const payment = heldBack({ data: added });
  const { sent, paid } = await open({}, { 'POST /cart/paymentInstruction': payment.respond });
  press('Add Card');
  await waitFor(() => expect(sent('/cart/paymentInstruction')).toBeDefined());
  screen.unmount();
  payment.release();
  await paid();
});

describe('a typed billing address', () => {
  const street = () => screen.getByPlaceholderText('Enter Billing Address');
  const pays = (billingAddressId: string) => ({
    paymentInstruction: { paymentDetails: { billingAddressId } },
  });

  async function openForm(startAddress: string) {
    const book = [home, shippingAddress];
    const responses = [refused, { data: added }];
    const modal = await open(
      { savedShouldUseShippingAddress: false, billingAddressId: startAddress },
      {
        'GET /user/addresses': () => ({ data: { addresses: book } }),
        'POST /user/addresses': ({ data }) => {
          book.push({ ...(data as typeof home), addressId: 'new' });
          return { data: { addressId: 'new' } };
        },
        'POST /user/replaceAddress': () => {
          throw new Error('A saved address was overwritten');
        },
        'POST /cart/paymentInstruction': () => responses.shift() ?? {},
      },
    );
    await screen.findByPlaceholderText('Enter your First Name');
    const add = async () => {
      await waitFor(() => expect(screen.getByLabelText('Add Card')).toBeEnabled());
      press('Add Card');
    };
    return { ...modal, add };
  }

  test.each([
    ['the last one', 'home'],
    ['the default one, if the last one is the shipping address', 'shipping'],
  ])('starts as %s, and is not saved again unless it is changed', async (_, lastAddress) => {
    const { add, sent } = await openForm(lastAddress);
    await add();
    await screen.findByText(/^Please double check the card number/);
    expect(sent('/cart/paymentInstruction')).toMatchObject(pays('home'));
    expect(sent('/user/addresses')).toBeUndefined();
  });

  test('can be corrected after a refusal even if the server has made it the default one, as it does with the first', async () => {
    let book: (typeof home)[] = [];
    const save = (address: typeof home, addressId: string) => {
      book = [{ ...address, addressId, isDefaultUserAddress: true }];
      return { data: { addressId } };
    };
    const responses = [refused, { data: added }];
    const { sent, paid } = await open(
      { savedShouldUseShippingAddress: false },
      {
        'GET /user/addresses': () => ({ data: { addresses: book } }),
        'POST /user/addresses': ({ data }) => save(data as typeof home, 'new'),
        'GET /user': { data: {} },
        'POST /user/replaceAddress': ({ data }) => save((data as { address: typeof home }).address, 'newer'),
        'POST /cart/paymentInstruction': () => responses.shift() ?? {},
      },
    );
    await screen.findByPlaceholderText('Enter your First Name');
    fireEvent.changeText(street(), '5 Pine St');
    press('Add Card');
    await screen.findByText(/^Please double check the card number/);
    fireEvent.changeText(street(), '6 Pine St');
    await waitFor(() => expect(screen.getByLabelText('Add Card')).toBeEnabled());
    press('Add Card');
    await paid();
    expect(sent('/user/replaceAddress')).toMatchObject({ addressIdToReplace: 'new' });
  });

  test('that differs from the default one it started from joins it', async () => {
    const { add, sent } = await openForm('home');
    fireEvent.changeText(street(), '5 Pine St');
    await add();
    await screen.findByText(/^Please double check the card number/);
    expect(sent('/user/addresses')).toMatchObject({ addressLine1: '5 Pine St', isDefaultUserAddress: false });
    expect(sent('/cart/paymentInstruction')).toMatchObject(pays('new'));
  });

  test('that equals the shipping address can be corrected after a refusal, and the parcel keeps its own', async () => {
    const { add, sent, paid } = await openForm('home');
    fireEvent.changeText(street(), '1 Dock Road');
    await add();
    await screen.findByText(/^Please double check the card number/);
    expect(sent('/cart/paymentInstruction')).toMatchObject(pays('shipping'));
    fireEvent.changeText(street(), '11 Dock Road');
    await add();
    await paid();
    expect(sent('/user/addresses')).toMatchObject({ addressLine1: '11 Dock Road' });
  });
});

test.each([
  [/back/i, '4111111111111111'],
  ['Credit card ending in 1 1 1 1', ''],
])('leaving by %s closes the modal, and the next one starts with "%s"', async (control, account) => {
  const { checkout } = await open();
  press(control);
  expect(checkout.onClose).toHaveBeenCalled();
  expect(checkout.typedCard.current.account).toBe(account);
});

test('the typed card still pays after choosing a stored one failed', async () => {
  const { checkout, sent, paid } = await open({}, { 'PATCH /wallet/cards/other': refused });
  press('Credit card ending in 4 4 4 4');
  await waitFor(() => expectLogged('error', 'Failed action in observable thunk'));
  expect(screen.queryByText(/^Oops/)).toBeNull();
  await waitFor(() => expect(screen.getByLabelText('Add Card')).toBeEnabled());
  expect(checkout.selectPaymentType).not.toHaveBeenCalled();
  expect(checkout.onClose).not.toHaveBeenCalled();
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

test('a replacement has the phone number and the e-mail that the wallet requires, even if the shipping address lacks them', async () => {
  answerAlerts('YES');
  const bareAddress = { ...shippingAddress, email1: undefined, phone1: undefined };
  const { sent, paid } = await open({ shippingAddress: bareAddress });
  addAndSave();
  await paid();
  expect(sent('/wallet/cards')).toMatchObject({
    address: { addressLine1: '1 Dock Road', email1: 'ann@example.com', phone1: '6145550100' },
  });
});

test('a card that could not be replaced does not pay', async () => {
  answerAlerts('YES');
  const { sent } = await open({}, { 'POST /wallet/cards': refused });
  addAndSave();
  await waitFor(() => expectLogged('error', 'Error replacing wallet card'));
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
