import assert from 'node:assert/strict';
import { type Journey, journey } from './harness';
import { expectSecretsKept } from './paymentSecrets';
import { waitUntilIdle } from './requestRounds';
import type { Shopper } from './shopper';

/** The encrypted card of the preview's wallets. */
const walletToken = btoa('stand-in card');

const posts = async (sandbox: Journey['sandbox'], path: string) =>
  (await sandbox.journal(path)).filter(({ method }) => method === 'POST');

async function openCart(shopper: Shopper) {
  await shopper.hasStore('1202');
  await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
  await shopper.open('CartCheckout');
}

async function skipDefaultQuestion(shopper: Shopper) {
  await shopper.tap('Not Now');
  await shopper.reach('OrderConfirmation');
}

const wallets = [
  { name: 'Apple Pay', os: 'ios', other: /Google Pay/ },
  { name: 'Google Pay', os: 'android', other: /Apple Pay/ },
] as const;

for (const { name, os, other } of wallets) {
  const options = { os, flags: { 'enable-google-pay': true } };

  journey(
    `a guest cancels ${name}, then pays with it`,
    options,
    async ({ shopper, sandbox, analytics, page }) => {
      await openCart(shopper);
      await shopper.tap(new RegExp(`^Pay with +${name}`));
      await shopper.seeNo(shopper.control(other));
      await shopper.tap(`Buy with ${name}`);
      await shopper.see(`${name} (stand-in)`);
      await shopper.tap('Cancel');
      await shopper.seeNo(`${name} (stand-in)`);
      assert.deepEqual(await posts(sandbox, '/cart/paymentInstruction'), []);

      await shopper.tap(`Buy with ${name}`);
      await shopper.tap('Pay');
      await skipDefaultQuestion(shopper);
      await analytics.sent('GA Event', { event_action: 'confirm payment', event_label: name.toLowerCase() });
      assert.equal((await posts(sandbox, '/user/orders')).length, 1);
      assert.ok(JSON.stringify(await posts(sandbox, '/cart/paymentInstruction')).includes(walletToken));
      await expectSecretsKept({ sandbox, analytics, page }, { walletToken });
    },
  );

  journey(`${name} fails, and nothing is ordered`, options, async ({ shopper, sandbox }) => {
    await openCart(shopper);
    await shopper.tap(new RegExp(`^Pay with +${name}`));
    await shopper.tap(`Buy with ${name}`);
    await shopper.tap('Fail');
    await shopper.reach('CheckoutError');
    assert.deepEqual(await posts(sandbox, '/cart/paymentInstruction'), []);
    assert.deepEqual(await posts(sandbox, '/user/orders'), []);
  });
}

journey('PayPal is cancelled, then declined, then paid', async ({ shopper, sandbox, analytics, page }) => {
  // The buttons come after the banner.
  const tapInPayPal = async (name: string | RegExp) => {
    const button = page.locator('iframe').last().contentFrame().getByRole('button', { name, exact: true });
    await button.waitFor();
    // Playwright waits for a button to stand still only within its frame, while the cart may still move the frame.
    await waitUntilIdle(page);
    await button.tap();
  };
  const payWith = async (source: RegExp) => {
    await tapInPayPal('PayPal');
    await tapInPayPal(source);
    await shopper.tap(/^Place Order Now for/);
  };
  await shopper.isSignedIn('club');
  await openCart(shopper);

  await shopper.tap('PayPal Pay Later Offers');
  await shopper.see('PayPal Pay Later Offers');
  await tapInPayPal('Close');
  await shopper.seeNo('PayPal Pay Later Offers');

  await shopper.tap(/^Pay with +PayPal/);
  await tapInPayPal('PayPal');
  await tapInPayPal('Cancel and return to the shop');
  await shopper.see('Payment');
  assert.deepEqual(await sandbox.journal('/paypal/return'), []);

  await payWith(/^Empty bank account/);
  await shopper.see(/with PayPal declined the payment/);

  await shopper.tap(/^Pay with +PayPal/);
  await payWith(/^Balance/);
  await skipDefaultQuestion(shopper);
  const orders = await posts(sandbox, '/user/orders');
  assert.deepEqual(
    orders.map(({ status }) => status),
    [400, 200],
  );
  const approvals = await posts(sandbox, '/paypal/return');
  assert.equal(approvals.length, 2);
  for (const { body } of approvals)
    await expectSecretsKept({ sandbox, analytics, page }, { payPalToken: (body as { token: string }).token });
});
