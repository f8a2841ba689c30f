import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { initialCreditCardPayment } from '@/core/store/checkout';
import * as cardScanner from '@/platform/vendors/dyScan';
import { PaymentForm } from './PaymentForm';

const amex = { account: '378282246310005', expireDate: '12/39', ccCVC: '1234', ccBrand: 'AMERICAN-EXPRESS' };
const type = async (placeholder: string, text: string) =>
  fireEvent.changeText(await screen.findByPlaceholderText(placeholder), text);

test('the brand decides the groups of the number and the length of the code', async () => {
  const report = jest.fn();
  render(<PaymentForm payment={initialCreditCardPayment} setPayment={report} />);
  await type('Card Number', amex.account);
  await type('MM/YY', '1239');
  await type('CVV/CVC', '123');
  expect(report).not.toHaveBeenCalledWith(expect.anything(), true);
  await type('CVV/CVC', '12345');
  expect(report).toHaveBeenLastCalledWith(amex, true);
  expect(screen.getByDisplayValue('3782 822463 10005')).toBeTruthy();

  await type('Card Number', '4111111111111111');
  expect(report).toHaveBeenLastCalledWith(expect.objectContaining({ ccBrand: 'VISA', ccCVC: '123' }), true);
});

test('a four-digit code is still valid when the form is rebuilt', async () => {
  const report = jest.fn();
  render(<PaymentForm payment={amex} setPayment={report} />);
  await screen.findByDisplayValue('1234');
  expect(report).toHaveBeenLastCalledWith(amex, true);
});

test('a scan in the checkout fills number and expiry, clears the code and is reported', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  jest.replaceProperty(cardScanner, 'canScanCards', true);
  jest
    .spyOn(cardScanner.dyScan, 'scanCard')
    .mockResolvedValueOnce({ cardNumber: '4111111111111111', expiryMonth: 3, expiryYear: 2039 });
  const report = jest.fn();
  render(<PaymentForm payment={amex} setPayment={report} />, { route: 'CartCheckout' });
  fireEvent.press(await screen.findByLabelText('Scan credit card'));
  await screen.findByDisplayValue('03/39');
  expect(report).toHaveBeenLastCalledWith(
    { account: '4111111111111111', expireDate: '03/39', ccCVC: '', ccBrand: 'VISA' },
    false,
  );
  expect(track).toHaveBeenCalledWith({
    category: 'cart and checkout screen',
    action: 'scan cc',
    label: 'confirm',
  });
});

test('an automatic scan starts once, and cancelling it elsewhere is only logged', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation().mockClear();
  const scan = jest
    .spyOn(cardScanner.dyScan, 'scanCard')
    .mockClear()
    .mockRejectedValueOnce(new Error('Cancelled'));
  const setAutoScanCard = jest.fn();
  render(
    <PaymentForm payment={amex} setPayment={jest.fn()} autoScanCard setAutoScanCard={setAutoScanCard} />,
    { route: 'StoredPayments' },
  );
  await waitFor(() => expectLogged('warn', 'Scan card cancelled or failed'));
  expect(scan).toHaveBeenCalledTimes(1);
  expect(setAutoScanCard).toHaveBeenCalledWith(false);
  expect(track).not.toHaveBeenCalled();
});
