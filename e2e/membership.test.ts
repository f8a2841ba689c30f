import assert from 'node:assert/strict';
import dayjs from 'dayjs';
import { journey } from './harness';

journey('a user backs out of the prompt, then joins after a wrong code', async ({ shopper, analytics }) => {
  await shopper.isSignedIn('nonmember');
  await shopper.open('VelmoraAddReceipt');
  await shopper.see('Join Velmora?');
  await shopper.tap('Go back');
  await shopper.reach('Home');

  await shopper.open('Velmora');
  await shopper.see('Join Velmora?');
  await shopper.tap('I would like to join');
  await shopper.see('Join Now');
  await shopper.tap('Join Now');
  await shopper.type('Verification Code', '000000');
  await shopper.tap('Verify');
  await shopper.see('Incorrect verification code');
  await shopper.type('Verification Code', '123456');
  await shopper.tap('Verify');
  await shopper.see('Welcome to Velmora');
  await analytics.sent('GA Event', { event_label: 'new_member' });
  await shopper.tap('Done');
  await shopper.reach('Velmora');
});

journey('a user links a membership and chooses how to be notified', async ({ shopper, sandbox }) => {
  await shopper.isSignedIn('phonetaken');
  await shopper.open('VelmoraPrompt');
  await shopper.tap('I am already a member');
  await shopper.tap('Join Now');
  await shopper.type('Verification Code', '123456');
  await shopper.tap('Verify');
  await shopper.see('Connected to Velmora');

  await shopper.open('VelmoraNotifications');
  await shopper.type(/^Mobile Number/, '6145550177');
  await shopper.tap('Save Information');
  await shopper.reach('Home');
  assert.match(JSON.stringify(await sandbox.journal('/velmora/profile')), /6145550177/);
});

journey(
  'a member corrects a receipt that has earned its points already, then claims an unknown order',
  async ({ shopper, sandbox, page }) => {
    const date = dayjs().subtract(10, 'day').format('YYYY-MM-DD');
    await shopper.isSignedIn();
    await shopper.open('VelmoraAddReceipt');
    await shopper.choose(/^Where did you purchase/, 'Store');
    await shopper.tap('See Example Receipt');
    await shopper.see('Email Receipt');
    await shopper.tap('Cancel');
    await shopper.type(/^Store Number/, '1201');
    await shopper.tap('Show date/time picker');
    await page.getByLabel('Date picker').fill(date);
    await shopper.type(/^Transaction Number/, '100200');
    await shopper.type(/^Order Sub-Total/, '1234');
    await shopper.tap('Submit');
    await shopper.see('This purchase has already earned Velmora points');
    await shopper.tap('Try Again');
    await shopper.type(/^Transaction Number/, '100777');
    await shopper.tap('Submit');
    await shopper.tap('Add Another Receipt');
    await shopper.seeNo('Submit');
    const claims = await sandbox.journal('/velmora/transactions/retroactive/instore');
    assert.deepEqual(claims.at(-1)?.body, {
      storeNumber: '1201',
      pointOfSaleTransactionNumber: '100777',
      subtotal: 12.34,
      transactionDate: date,
    });

    await shopper.choose(/^Where did you purchase/, 'Online');
    await shopper.tap('Show date/time picker');
    await page.getByLabel('Date picker').fill(date);
    await shopper.type(/^Confirmation Number/, '404');
    await shopper.type(/^Order Sub-Total/, '5');
    await shopper.tap('Submit');
    await shopper.see('Unable to Add Receipt');
    await shopper.tap('Back to Dashboard');
    await shopper.reach('Velmora');
    const [online] = await sandbox.journal('/velmora/transactions/retroactive/online');
    assert.deepEqual(online?.body, { transactionNumber: '404', subtotal: 0.05 });
  },
);

journey(
  "a guest puts a coupon's code into the cart and reads its details",
  async ({ shopper, sandbox, page }) => {
    await shopper.hasInCart('KGD-35');
    await shopper.open('CouponsAndDeals');
    await shopper.see(/^Limited Time \d/);
    await page.getByText('SAVES15', { exact: true }).locator('..').getByRole('button').click();
    await shopper.see('Promo code applied to cart');
    assert.deepEqual((await sandbox.journal('/cart/promotion')).at(-1)?.body, { code: 'SAVES15' });
    await page.getByRole('button', { name: 'Coupons & Deals details' }).first().click();
    await shopper.see('Detailed Terms and Conditions');
    await shopper.open('RebatesAndSweepstakes');
    await shopper.see(/^Welcome to the Orvane Auto Parts Rebates Center!/);
  },
);
