import { serveApi, signIn } from '@test/serveApi';
import { firstValueFrom } from 'rxjs';
import { CheckoutService } from './CheckoutService';

test('an approved PayPal payment joins the cart with its transaction id', async () => {
  await signIn();
  const requests = serveApi({
    'POST /paypal/expressCheckout': { data: { transactionId: 'sale' } },
    'POST /cart/paymentInstruction': { data: {} },
  });
  const approval = { PayerID: 'payer', token: 'EC-1', payPalEmail: 'ann@example.com' };
  await firstValueFrom(CheckoutService.payWithPayPal({ orderId: '17', balanceDue: 42 }, approval));
  expect(requests.map(({ data }) => data)).toMatchObject([
    { PayerID: 'payer', token: 'EC-1', orderId: '17' },
    {
      paymentInstruction: {
        paymentDetails: {
          amount: 42,
          payerId: 'payer',
          token: 'EC-1',
          payPalEmail: 'ann@example.com',
          transactionId: 'sale',
        },
      },
    },
  ]);
});
