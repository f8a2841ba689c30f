import type { WalletCard } from '@client/contract/commerce/wallet';
import { fakeCart } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { cardGateway, fakeBillingAddress, fakeWalletCard } from '@test/wallet';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useMemo, useState } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { actions as addressActions } from '@/core/store/addresses';
import { actions, getDefaultPaymentMethod, initialCreditCardPayment } from '@/core/store/checkout';
import { actions as walletActions } from '@/core/store/wallet';
import { CartService } from '@/core/thunks/CartService';
import * as phone from '@/platform/device/phone';
import { googlePay } from '@/platform/wallets/googlePay';
import { useForm } from '@/ui/forms/useForm';
import { isValidCVV } from '@/ui/validation/formValidators';
import { PaymentDeletionReason, type PaymentOptionType } from '../common/checkoutTypes';
import { CheckoutPaymentSection } from './CheckoutPaymentSection';
import type { CheckoutPaymentSectionProps } from './paymentSectionProps';

type Props = Omit<CheckoutPaymentSectionProps, 'cvcProps'>;

const order = { ...fakeCart().orderPrice, orderId: '77', balanceDue: 12.5 };
const amex = { maskedPan: '378282XXXXX0005', cardType: 'AMEX', expirationDate: '03/2099', isDefault: true };
const expired = { ...amex, expirationDate: '03/2020' };
const giftCardPayment = { id: 'g1', currency: 'USD', amount: 25, account: 'XXXX0050' };
const newCard = {
  selectedPaymentOption: 'credit card',
  newCard: { account: '4111111111111111', ccCVC: '123', expireDate: '12/98', ccBrand: 'VISA' },
} as const;

function Host(props: Props) {
  const [cvcLength, setCvcLength] = useState(3);
  const { useField } = useForm({ code: '' as string | undefined });
  const cvcField = useField(
    'code',
    useMemo(() => [isValidCVV(cvcLength)], [cvcLength]),
  );
  return <CheckoutPaymentSection {...props} cvcProps={{ cvcField, cvcLength, setCvcLength }} />;
}

type Setup = Partial<Props> & { card?: typeof amex; remembered?: PaymentOptionType };

/** Shows the section on an Android phone that has a card in Google Pay. */
async function show({ card, remembered, ...changes }: Setup = {}) {
  jest.replaceProperty(phone, 'phoneOS', 'android');
  setFlag(LaunchDarklyFlags.EnableGooglePay, true);
  const isReadyToPay = jest.spyOn(googlePay, 'isReadyToPay').mockResolvedValue(true);
  jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const store = startStore();
  store.dispatch(walletActions.fetchWalletCards.success({ cards: card ? [card as WalletCard] : [] }));
  store.dispatch(actions.setDefaultPaymentMethod(remembered && { type: remembered }));
  const props: Props = {
    order,
    hasRestrictedItems: false,
    hasHomeShippedItems: false,
    hasSameDayDeliveryItems: false,
    onUpdateInitiated: jest.fn(),
    trackPaymentInfo: jest.fn(),
    selectedPaymentOption: undefined,
    selectPaymentOption: jest.fn(),
    paymentOptionsDisabled: false,
    checkoutPaymentErrorType: undefined,
    clearPaymentError: jest.fn(),
    giftCardDisabled: false,
    giftCardPayment: undefined,
    onGiftCardPaymentChange: jest.fn(),
    payPalInfo: undefined,
    shouldReloadPayPal: false,
    isCheckoutLoading: true,
    enableStoredPayments: true,
    storedPaymentsLoaded: true,
    refetchWalletCards: jest.fn(),
    setIsCvcValid: jest.fn(),
    newCard: undefined,
    acceptCard: jest.fn(),
    typedCard: { current: initialCreditCardPayment },
    ...changes,
  };
  const rendered = render(<Host {...props} />, { store });
  await waitFor(() => expect(isReadyToPay).toHaveBeenCalled());
  await act(async () => {});
  return { ...rendered, props };
}

afterEach(() => jest.restoreAllMocks());

const option = (name: RegExp) => screen.getByRole('radio', { name });
const button = (name: string) => screen.getByRole('button', { name });

test.each<[string, Setup, PaymentOptionType, PaymentOptionType | undefined]>([
  ['the remembered method', { remembered: 'paypal', card: amex }, 'paypal', 'paypal'],
  ['a remembered wallet without a row', { remembered: 'apple pay' }, 'apple pay', 'apple pay'],
  ['the stored card', { card: amex }, 'credit card', undefined],
  [
    'no PayPal for same-day delivery',
    { remembered: 'paypal', card: amex, hasSameDayDeliveryItems: true },
    'credit card',
    'paypal',
  ],
  ['no card that is gone', { remembered: 'credit card' }, 'google pay', undefined],
  [
    'no expired card, though remembered',
    { remembered: 'credit card', card: expired },
    'google pay',
    'credit card',
  ],
  ['no expired card', { card: expired }, 'google pay', undefined],
])('starts with %s', async (_, setup, selected, stillRemembered) => {
  const { props, store } = await show(setup);
  await waitFor(() => expect(jest.mocked(props.selectPaymentOption).mock.calls).toEqual([[selected]]));
  expect(getDefaultPaymentMethod(store.getState())?.type).toBe(stillRemembered);
  expect(AnalyticsService.trackGAEvent).not.toHaveBeenCalled();
});

test('waits for the stored cards before it selects a default, and selects one only once', async () => {
  const { props } = await show({ storedPaymentsLoaded: false });
  await screen.findByRole('radio', { name: /Google Pay/ });
  expect(props.selectPaymentOption).not.toHaveBeenCalled();
  for (const isLoaded of [true, false, true])
    screen.rerender(<Host {...props} storedPaymentsLoaded={isLoaded} />);
  expect(props.selectPaymentOption).toHaveBeenCalledTimes(1);
});

test('selects nothing beside a gift card, which may pay for everything', async () => {
  const { props } = await show({ card: amex, giftCardPayment });
  await screen.findByRole('radio', { name: /Google Pay/ });
  expect(props.selectPaymentOption).not.toHaveBeenCalled();
});

test('tracks only a new choice, passes on the present one for another try, and drops what the cart rules out', async () => {
  const { props } = await show({ selectedPaymentOption: 'paypal' });
  fireEvent.press(option(/PayPal/));
  fireEvent.press(await screen.findByRole('radio', { name: /Google Pay/ }));
  expect(jest.mocked(AnalyticsService.trackGAEvent).mock.calls).toEqual([
    [{ category: 'cart and checkout screen', action: 'payment type', label: 'google pay' }],
  ]);
  screen.rerender(<Host {...props} hasRestrictedItems hasSameDayDeliveryItems />);
  expect(screen.queryAllByRole('radio')).toEqual([]);
  expect(jest.mocked(props.selectPaymentOption).mock.calls).toEqual([
    ['paypal'],
    ['google pay'],
    [undefined],
  ]);
});

test("asks for a stored card's security code, and complains once the shopper has left the field", async () => {
  const { props, store } = await show({ card: amex, selectedPaymentOption: 'credit card' });
  expect(option(/ending in 0 0 0 5, expires March 2099$/)).toBeSelected();
  const field = screen.getByPlaceholderText('CVV/CVC');
  fireEvent(field, 'focus');
  fireEvent.changeText(field, '123');
  expect(screen.queryByText('Invalid CVV/CVC entered')).toBeNull();
  fireEvent(field, 'blur');
  await screen.findByText('Invalid CVV/CVC entered');
  expect(props.setIsCvcValid).toHaveBeenLastCalledWith(false);
  fireEvent.changeText(field, '12345');
  expect(field).toHaveDisplayValue('1234');
  expect(props.setIsCvcValid).toHaveBeenLastCalledWith(true);

  const visa = { ...amex, maskedPan: '411111XXXXXX1111', cardType: 'VISA' } as WalletCard;
  act(() => void store.dispatch(walletActions.fetchWalletCards.success({ cards: [visa] })));
  expect(field).toHaveDisplayValue('');

  // Guests have no stored cards.
  for (const enableStoredPayments of [true, false]) {
    screen.rerender(<Host {...props} {...newCard} enableStoredPayments={enableStoredPayments} />);
    expect(screen.getByText('ending in 1111 Exp 12/98')).toBeOnTheScreen();
    expect(screen.queryByPlaceholderText('CVV/CVC')).toBeNull();
  }
});

test('an expired card can be edited, through the gate, but not selected', async () => {
  const { props } = await show({ card: expired });
  expect(option(/credit card/)).toBeDisabled();
  fireEvent.press(button('Edit Credit Card Information'));
  expect(props.onUpdateInitiated).toHaveBeenCalledWith(
    expect.any(Function),
    PaymentDeletionReason.UpdatingPrerequisites,
  );
});

test('adding a card skips the gate and opens the card form', async () => {
  const { props } = await show({ selectedPaymentOption: 'paypal' });
  fireEvent.press(button('Add a Credit or Debit Card'));
  await screen.findByText('Enter Payment Card');
  expect(props.onUpdateInitiated).not.toHaveBeenCalled();
});

test('a card that was typed, but not added, is there again', async () => {
  await show();
  const number = () => screen.findByPlaceholderText('Card Number');
  fireEvent.press(button('Add a Credit or Debit Card'));
  fireEvent.changeText(await number(), '41111111');
  fireEvent.press(screen.getByLabelText(/back/i));
  fireEvent.press(button('Add a Credit or Debit Card'));
  expect(await number()).toHaveDisplayValue('4111 1111');
});

test('a new card is edited with the billing address it was added with', async () => {
  await signIn();
  const work = fakeBillingAddress({ addressId: 'work', addressLine1: '5 Pine St' });
  const book = [fakeBillingAddress({ isDefaultUserAddress: true }), work];
  serveApi({
    ...cardGateway,
    'POST /cart/paymentInstruction': { data: { paymentInstruction: { id: '1' } } },
  });
  const { props, store } = await show({ card: fakeWalletCard(), onUpdateInitiated: (action) => action() });
  act(() => void store.dispatch(addressActions.fetchAddresses.success(book)));
  const street = () => screen.findByPlaceholderText('Enter Billing Address');
  fireEvent.press(button('Edit Credit Card Information'));
  expect(await street()).toHaveDisplayValue('77 East Gay Street');
  fireEvent.changeText(screen.getByPlaceholderText('Card Number'), '4111111111111111');
  fireEvent.changeText(screen.getByPlaceholderText('MM/YY'), '539');
  fireEvent.changeText(screen.getAllByPlaceholderText('CVV/CVC').at(-1) ?? screen.root, '123');
  fireEvent(screen.getByLabelText('Address'), 'select', 'work');
  await waitFor(() => expect(screen.getByLabelText('Add Card')).toBeEnabled());
  fireEvent.press(screen.getByLabelText('Add Card'));
  await waitFor(() => expect(props.acceptCard).toHaveBeenCalled());
  fireEvent.press(await screen.findByRole('button', { name: 'Edit Credit Card Information' }));
  expect(await street()).toHaveDisplayValue('5 Pine St');
});

test('an approved PayPal payment replaces the options and the gift card button', async () => {
  const approval = { PayPalURL: '', PayerID: 'P', token: 'T', overridePayPalAddress: true };
  await show({
    selectedPaymentOption: 'paypal',
    payPalInfo: { ...approval, payPalEmail: 'ann@example.com' },
  });
  expect(screen.getByText('ann@example.com')).toBeOnTheScreen();
  expect([...screen.queryAllByRole('radio'), ...screen.queryAllByRole('button')]).toEqual([]);
});

describe('a gift card', () => {
  test('is added in its form, behind the gate', async () => {
    const { navigation } = await show({ onUpdateInitiated: (action) => action() });
    fireEvent.press(button('Add a Gift Card'));
    expect(navigation.getCurrentRoute()?.name).toBe('CheckoutGiftCardForm');
  });

  const gone = { status: 404, data: { name: 'NotFoundError' } };
  test.each([
    ['removes it', { data: { orderId: '77' } }],
    ['has removed it already', gone],
  ])('stays when removing it fails, and goes when the server %s', async (_, response) => {
    const { props } = await show({ giftCardPayment });
    expect(screen.getByText(/^Remaining Gift Card Balance:\s\$0\.00$/)).toBeOnTheScreen();
    expect(screen.getByText(/^Amount Applied:\s-\s?\$25\.00$/)).toBeOnTheScreen();
    serveApi({ 'DELETE /cart/paymentInstruction/g1': { status: 400, data: {} } });
    fireEvent.press(button('Remove Gift Card'));
    const again = await screen.findByRole('button', { name: 'Remove Gift Card' });
    expectLogged('warn', 'Could not remove the gift card');
    expect(screen.queryByText(/^Oops/)).toBeNull();
    expect(props.onGiftCardPaymentChange).not.toHaveBeenCalled();

    serveApi({ 'DELETE /cart/paymentInstruction/g1': response });
    fireEvent.press(again);
    await waitFor(() => expect(props.onGiftCardPaymentChange).toHaveBeenCalledWith());
  });

  test('that may be gone after a lost response takes the other payments with it', async () => {
    const { props } = await show({ giftCardPayment });
    const reset = jest.spyOn(CartService, 'reset');
    serveApi({
      'DELETE /cart/paymentInstruction/g1': () => Promise.reject(new Error('Network request failed')),
    });
    fireEvent.press(button('Remove Gift Card'));
    await waitFor(() => expect(reset).toHaveBeenCalledTimes(1));
    expect(props.onGiftCardPaymentChange).not.toHaveBeenCalled();
    expectLogged('warn', 'Could not remove the gift card');
  });

  test('is removed by the gate when a card pays the rest', async () => {
    const requests = serveApi({});
    const { props } = await show({ giftCardPayment, ...newCard });
    fireEvent.press(button('Remove Gift Card'));
    expect(props.onUpdateInitiated).toHaveBeenCalledTimes(1);
    expect(requests).toEqual([]);
  });
});
