import assert from 'node:assert/strict';
import { firstValueFrom, type Observable, retry } from 'rxjs';
import { seededPassword } from '../sandbox/seed/people';
import { typeAddress, typeCard } from './checkoutForms';
import { journey } from './harness';
import { waitUntilIdle } from './requestRounds';
import type { Shopper } from './shopper';

async function readOrderNumber(shopper: Shopper) {
  const line = await shopper.text(/^Order #\d+$/).innerText();
  return line.replace('Order #', '');
}

/** A new order is only a request for its first seconds. */
const whenCreated = <Order>(order$: Observable<Order>) =>
  firstValueFrom(order$.pipe(retry({ count: 60, delay: 250 })));

journey(
  'a member orders, answers the survey, finds the order in the history and cancels it',
  {
    flags: {
      'enable-stored-payments': true,
      'enable-checkout-customer-survey': true,
      'configure-checkout-customer-survey-url': 'https://survey.orv-shop.example/checkout',
    },
  },
  async ({ shopper, sandbox, page }) => {
    await shopper.isSignedIn();
    await shopper.hasInCart('QB22', { pickupAt: '1201' });
    await shopper.open('CartCheckout');
    await shopper.type('CVV/CVC', '123');
    await shopper.tap(/^Place Order Now for/);
    await shopper.tap('Not Now');

    await shopper.see('Rate this app');
    await shopper.tap('OK');
    await shopper.tap('Give Feedback');
    const survey = page.frameLocator('iframe[src*="survey"]');
    await survey.getByRole('button', { name: 'Next' }).tap();
    await survey.getByRole('button', { name: 'Submit' }).tap();
    await survey.getByText('Please answer this question.').waitFor();
    await survey.getByRole('textbox').fill('Nothing');
    await survey.getByRole('button', { name: 'Submit' }).tap();
    await shopper.see('Thank You!');
    const orderId = await readOrderNumber(shopper);
    await shopper.tap('Return to Home');
    // The survey's pages are in the browser's history, so the URL doesn't update.
    await shopper.see(/^Hi, /);

    await whenCreated(shopper.api.order.getOrder(orderId));
    // Where it isn't the same day as in UTC.
    const timezoneId = new Date().getUTCHours() < 12 ? 'Etc/GMT+12' : 'Pacific/Kiritimati';
    const browser = await page.context().newCDPSession(page);
    await browser.send('Emulation.setTimezoneOverride', { timezoneId });
    await shopper.open('UserOrders');
    await shopper.see(`Order No: ${orderId}`);
    const date = await shopper
      .inFront(page.getByLabel(/^Order date/))
      .first()
      .innerText();
    await shopper.tap(page.getByRole('button', { name: 'View Details' }).first());
    await shopper.see(orderId);
    await shopper.see(date);

    // At the pickup counter, the phone is unlocked and has no network.
    await sandbox.fail(`GET /user/orders/${orderId}`);
    await Promise.all([page.waitForResponse(/pricingState/), shopper.leaveAndReturn(60)]);
    await waitUntilIdle(page);
    await shopper.see(orderId);
    await sandbox.clearRules();

    const cancel = async () => {
      await shopper.tap('Cancel Order');
      await shopper.choose('Reason for Canceling', 'Changed Mind');
      await shopper.tap('Cancel My Order');
    };
    await sandbox.fail('POST /user/orders/cancel');
    await cancel();
    await shopper.see('Please try again.');
    // The order may be cancelled all the same, so it is loaded again.
    const reloaded = page.waitForResponse((response) => response.url().endsWith(`/user/orders/${orderId}`));
    await shopper.tap('Close');
    await reloaded;
    await cancel();
    await shopper.see('Your order cancellation request has been submitted.');
    await shopper.tap('Close');
    await shopper.see(/^(Cancelled|Pending Cancellation)$/i);
    await shopper.seeNo('Cancel Order');
  },
);

journey(
  'a guest makes an account from the confirmation; another finds the order by lookup and by its shared link',
  async ({ shopper, sandbox, page }) => {
    // In this position, the "ž" puts a "+" into the token of the link.
    const [email, lastName] = ['ann@example.com', 'Stražar'];
    await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
    await shopper.open('CartCheckout');
    await shopper.tap('Add a Credit or Debit Card');
    await typeCard(shopper);
    await typeAddress(shopper, 'Billing', { lastName });
    await shopper.tap('Add Card');
    await shopper.seeNo('Enter Payment Card');
    await shopper.tap(/^Place Order/i);

    const orderId = await readOrderNumber(shopper);
    await shopper.type('Password', seededPassword);
    await sandbox.fail('POST /user');
    await shopper.tap('Sign Up');
    await shopper.see('Oops, something went wrong!');
    await shopper.tap('Sign Up');
    await shopper.reach('VelmoraPrompt');

    await whenCreated(shopper.api.order.getOrderByLookup({ orderId, email, lastName }));
    // The preview keeps the session and the credentials there.
    await page.evaluate(() => sessionStorage.clear());
    await shopper.open('OrderLookup');
    await shopper.type('Enter your Order Number', orderId);
    await shopper.type('Enter your Email Address', email);
    await shopper.type('Enter your Last Name', 'Lee');
    await shopper.tap('Find My Order');
    await shopper.see(/doesn't match our records/);
    await page.goBack();
    await shopper.type('Enter your Last Name', lastName);
    await shopper.tap('Find My Order');
    await shopper.tap('Share');

    // Its text stands in the message once.
    const shared = await shopper.inFront(page.getByText(/I've shared a link/)).innerText();
    const link = shared.slice(shared.indexOf('https://'));
    assert.match(link, /krypto=[^&]*%2B/);
    // Some messengers undo the escaping.
    await shopper.follow(link.replaceAll('%2B', '+'));
    await shopper.reach('OrderDetails');
    await shopper.see(orderId);
  },
);
