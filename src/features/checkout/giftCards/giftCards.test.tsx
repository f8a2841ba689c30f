import { loggedRecords } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Routes } from '@/core/navigation/Routes';
import { CartService } from '@/core/thunks/CartService';
import { savedAddress, storeWithAddresses } from '../addresses/addressFixture';
import { CheckoutGiftCardForm } from './CheckoutGiftCardForm';
import { extractGiftCardNumber, formatGiftCardNumber } from './giftCardUtils';

test.each([
  ['no digits', ''],
  ['1234', '1234'],
  ['12345', '1234 5'],
  ['1234-5678-9012-3456-7890', '1234 5678 9012 3456'],
])('the number field shows "%s" as "%s"', (typed, shown) => {
  expect(formatGiftCardNumber(extractGiftCardNumber(typed))).toBe(shown);
});

describe('applying a gift card', () => {
  const CHECK = 'POST /giftcard/balanceCheck';
  const shipping = savedAddress('2');
  const applyButton = () => screen.getByRole('button', { name: 'Apply Gift Card' });
  const typePin = async (pin: string) =>
    fireEvent.changeText(await screen.findByPlaceholderText('Enter your Gift Card PIN'), pin);

  async function enterCard(store = storeWithAddresses([savedAddress('1'), shipping], shipping)) {
    await signIn();
    const params = {
      onGiftCardPaymentSuccess: jest.fn(),
      trackPaymentInfo: jest.fn(),
      clearPaymentError: jest.fn(),
    };
    const route = Routes.CheckoutGiftCardForm(params);
    const { navigation, unmount } = render(<CheckoutGiftCardForm />, {
      route,
      openedFrom: [Routes.CartCheckout()],
      store,
    });
    await typePin('7654321');
    fireEvent.changeText(screen.getByPlaceholderText('Enter your Gift Card Number'), '6006 4900 0000 0050');
    return { ...params, navigation, unmount };
  }

  test('bills the shipping address and passes the payment to the checkout', async () => {
    const paymentInstruction = { id: '7', amount: 20, currency: 'USD' };
    const requests = serveApi({
      [CHECK]: { data: { balance: 50 } },
      'POST /cart/paymentInstruction': { data: { paymentInstruction } },
    });
    const checkout = await enterCard();
    expect(screen.queryByText('Billing Address')).toBeNull();
    fireEvent.press(applyButton());
    await waitFor(() => expect(checkout.navigation.getCurrentRoute()?.name).toBe('CartCheckout'));
    expect(requests[1]?.data).toMatchObject({
      paymentInstruction: {
        paymentDetails: {
          billingAddressId: '2',
          giftCardNumber: '6006490000000050',
          giftCardPin: '7654321',
        },
      },
    });
    expect(checkout.trackPaymentInfo).toHaveBeenCalledWith('gift card', 20);
    expect(checkout.onGiftCardPaymentSuccess).toHaveBeenCalledWith(paymentInstruction, shipping);
    expect(checkout.clearPaymentError).toHaveBeenCalledTimes(2);
  });

  test.each([
    ['Gift Card has no balance left.', { data: { balance: 0 } }, false],
    ['There was an issue with your gift card.', { status: 400, data: { name: 'BadRequestError' } }, true],
    ['Oops, something went wrong!', { status: 404, data: { name: 'NotFoundError' } }, true],
  ])('"%s" blocks the button until the card is changed', async (message, response, offersContact) => {
    const requests = serveApi({ [CHECK]: response });
    await enterCard();
    fireEvent.press(applyButton());
    await screen.findByText(message);
    expect(!!screen.queryByText('Contact Us')).toBe(offersContact);
    expect(requests).toHaveLength(1);
    expect(JSON.stringify(loggedRecords())).not.toMatch(/7654321|6006490000000050/);
    expect(applyButton()).toBeDisabled();
    await typePin('1234567');
    expect(applyButton()).toBeEnabled();
  });

  const PAY = 'POST /cart/paymentInstruction';
  const lost = () => Promise.reject(new Error('Network request failed'));

  test('closes after a lost response, and the cart starts over', async () => {
    const reset = jest.spyOn(CartService, 'reset').mockClear();
    serveApi({ [CHECK]: { data: { balance: 50 } }, [PAY]: lost });
    const { navigation, onGiftCardPaymentSuccess } = await enterCard();
    fireEvent.press(applyButton());
    await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout'));
    expect(reset).toHaveBeenCalledTimes(1);
    expect(onGiftCardPaymentSuccess).not.toHaveBeenCalled();
  });

  test.each([
    ['accepted', async () => ({ data: { paymentInstruction: { id: '7', amount: 20 } } }), 1, 0],
    ['lost', lost, 0, 1],
  ])('a payment that is %s after the form has closed', async (_, settle, payments, resets) => {
    const reset = jest.spyOn(CartService, 'reset').mockClear();
    const payment = heldBack(settle);
    const requests = serveApi({ [CHECK]: { data: { balance: 50 } }, [PAY]: payment.respond });
    const { navigation, onGiftCardPaymentSuccess } = await enterCard();
    fireEvent.press(applyButton());
    await waitFor(() => expect(requests).toHaveLength(2));
    act(() => navigation.goBack());
    payment.release();
    await waitFor(() => expect(CartService.isChanging()).toBe(false));
    expect(onGiftCardPaymentSuccess).toHaveBeenCalledTimes(payments);
    expect(reset).toHaveBeenCalledTimes(resets);
  });

  test('asks for a billing address when none is known, and pays nothing if it cannot be saved', async () => {
    const requests = serveApi({
      [CHECK]: { data: { balance: 50 } },
      'GET /user/addresses': { data: { addresses: [] } },
      'POST /user/addresses': { status: 400, data: { name: 'BadRequestError', message: 'Refused' } },
    });
    await enterCard(storeWithAddresses([]));
    expect(applyButton()).toBeDisabled();
    for (const [placeholder, text] of [
      ['Enter your First Name', 'Ann'],
      ['Enter your Last Name', 'Lee'],
      ['Enter your mobile number', '6142345678'],
      ['Enter Billing Address', '9 Elm St'],
      [/City/, 'Columbus'],
      [/ZIP/i, '43215'],
    ] as const) {
      fireEvent.changeText(await screen.findByPlaceholderText(placeholder), text);
    }
    fireEvent.press(screen.getByRole('combobox', { name: /State/ }));
    fireEvent.press(await screen.findByText('Ohio'));
    fireEvent.press(screen.getByText('Done'));
    fireEvent.press(await screen.findByRole('button', { name: 'Apply Gift Card', disabled: false }));
    await screen.findByText('Oops, something went wrong! Refused');
    expect(screen.getByText('There was an issue with your gift card.')).toBeOnTheScreen();
    expect(requests.at(-1)?.data).toMatchObject({ addressLine1: '9 Elm St', state: 'OH' });
  });
});
