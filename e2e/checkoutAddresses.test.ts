import assert from 'node:assert/strict';
import { typeAddress } from './checkoutForms';
import { journey } from './harness';
import { expectSecretsKept } from './paymentSecrets';
import type { Shopper } from './shopper';

async function typeGiftCard(shopper: Shopper, card: { giftCardNumber: string; pin: string }) {
  await shopper.type('Enter your Gift Card Number', card.giftCardNumber);
  await shopper.type('Enter your Gift Card PIN', card.pin);
}

journey(
  'a corrected address becomes the default, and a gift card and a stored card share the bill',
  { flags: { 'enable-stored-payments': true } },
  async ({ shopper, ...observers }) => {
    const secrets = { giftCardNumber: '6006490000000050', pin: '1234567', cvv: '739' };
    await shopper.isSignedIn();
    await shopper.hasInCart('QB22');
    await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
    await shopper.open('CartCheckout');
    await shopper.tap(/^Edit Address/);
    await shopper.tap('Add New Address');
    await typeAddress(shopper, 'Shipping', { city: 'Cleveland', isMember: true });
    await shopper.tap(observers.page.getByRole('checkbox', { name: 'Default Shipping Address' }));
    await shopper.tap('Save');
    await shopper.see('Verify Your Address');
    await shopper.tap(observers.page.getByRole('button', { name: 'Select Address', exact: true }).first());
    await shopper.reach('CartCheckout');
    await shopper.see(shopper.control(/^Edit Address Ann Lee 9 Elm St Columbus/i));
    const [replacement] = await observers.sandbox.journal('/user/replaceAddress');
    assert.match(JSON.stringify(replacement?.body), /"city":"Columbus".*"isDefaultUserAddress":true/);

    await shopper.tap('Add a Gift Card');
    await typeGiftCard(shopper, secrets);
    await shopper.tap('Apply Gift Card');
    await shopper.see('Gift card ending in 0050');
    await shopper.see('Balance Due');
    await shopper.tap(/^Pay with credit card ending in 1 1 1 1/);
    await shopper.type('Card Verification Value', secrets.cvv);
    await shopper.tap(/^Place Order/i);
    await shopper.tap('Not Now');
    await shopper.reach('OrderConfirmation');
    const payments = JSON.stringify(await observers.sandbox.journal('/cart/paymentInstruction'));
    assert.match(payments, /6006490000000050.*"Wallet Card"/);
    await expectSecretsKept(observers, secrets);
  },
);

journey('a guest who signs in on the way keeps the address they have typed', async ({ shopper }) => {
  await shopper.hasInCart('QB22');
  await shopper.open('CartCheckout');
  await shopper.tap('Add New Address');
  await typeAddress(shopper, 'Shipping');
  await shopper.tap('Save');
  await shopper.see(shopper.control(/^Edit Address Ann Lee 9 Elm St/i));
  await shopper.tap('Add a Credit or Debit Card');
  await shopper.tap('Billing address is the same as Shipping address');
  await shopper.type('Enter your Email Address', 'vip@example.com');
  await shopper.tap(/^We found your account/);
  await shopper.type('Password', 'Sandbox1!');
  await shopper.tap('Sign In');
  await shopper.reach('CartCheckout');
  await shopper.see(shopper.control(/^Edit Address Ann Lee 9 Elm St/i));
});

journey(
  'a guest types a billing address and pays by gift card alone, after trying an empty one',
  async ({ shopper, ...observers }) => {
    const empty = { giftCardNumber: '6006490000000000', pin: '7654321' };
    const full = { giftCardNumber: '6006490000001000', pin: '12345678' };
    await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
    await shopper.open('CartCheckout');
    await shopper.tap('Add a Gift Card');
    await typeGiftCard(shopper, empty);
    await typeAddress(shopper, 'Billing');
    await shopper.tap('Apply Gift Card');
    await shopper.see('Gift Card has no balance left.');

    await typeGiftCard(shopper, full);
    await shopper.tap('Apply Gift Card');
    await shopper.see('Gift card ending in 1000');
    await shopper.tap(/^Place Order/i);
    await shopper.reach('OrderConfirmation');
    for (const card of [empty, full]) await expectSecretsKept(observers, card);
  },
);

journey(
  'another person is authorized to pick up the order, and removed again',
  async ({ shopper, analytics }) => {
    await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
    await shopper.open('CartCheckout');
    await shopper.tap('Authorize another person to pick up this order');
    await shopper.type('First Name', 'Bo');
    await shopper.type('Last Name', 'Lee');
    await shopper.type('Email Address', 'bo@example.com');
    await shopper.type('Mobile Number', '6142345678');
    await shopper.tap('Save');
    await shopper.see('Bo Lee');
    await analytics.sent('GA Event', { event_label: 'add a pick up person' });

    await shopper.tap('Remove Pickup Person');
    await shopper.see('Authorize another person to pick up this order');
  },
);
