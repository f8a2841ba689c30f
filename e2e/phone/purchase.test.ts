/*
 * Buys the same part in the running app once for each system and each row of `payments`, from the
 * search to the thanks. The shopper's account and store are prepared before the app starts, and
 * the row's `pay` function does only the part of the checkout that differs. Afterwards the sandbox
 * is asked whether one order arrived and the cart is empty, so the app's own screens aren't the
 * only evidence.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { firstValueFrom as get } from 'rxjs';
import { typeCard } from '../checkoutForms';
import type { Phone } from '../preparation';
import { systems } from './bundles';
import { createPhone } from './phone';
import type { App } from './startApp';

/**
 * Goes from the opened checkout to the point where the order can be placed, but doesn't place it.
 */
type Pay = (app: App, os: Phone['os']) => Promise<void>;

/**
 * The state is chosen from a list, whose entry may be the full name or the abbreviation. On iOS
 * the choice also has to be confirmed.
 */
const typeGuestAddress: Pay = async (app, os) => {
  await app.type('Enter your First Name', 'Ann');
  await app.type('Enter your Last Name', 'Lee');
  await app.type('Enter your Email Address', 'ann@example.com');
  await app.type('Enter your mobile number', '6142987650');
  await app.type('Enter Billing Address', '9 Elm St');
  await app.type('City', 'Columbus');
  await app.type(/^ZIP/i, '43215');
  await app.tap('State');
  await app.tap(/^(Ohio|OH)/);
  if (os === 'ios') await app.tap(/^(Done|Select)$/);
};

const typeGiftCard: Pay = async (app) => {
  await app.tap('Add a Gift Card');
  await app.type('Enter your Gift Card Number', '6006490000000050');
  await app.type('Enter your Gift Card PIN', '1234567');
};

/**
 * No web page loads on this phone, so the test plays PayPal's page. It reports a click, waits
 * until the app injects a script with the token, and sends that same token back with a payer.
 */
const payWithPayPal: Pay = async (app) => {
  await app.tap(/^Pay with +PayPal/);
  await app.postFromPage('click');
  const token = await app.injected(/^setToken\("(.+)"\)/);
  await app.postFromPage(JSON.stringify({ payerId: 'PAYER7SANDBOX', token }));
};

/** Who pays, and how. The app offers to make some of them the default. */
const payments: [shopper: 'guest' | 'vip' | 'club', way: string, pay: Pay, asksForDefault?: true][] = [
  [
    'guest',
    'a card',
    async (app, os) => {
      await app.tap('Add a Credit or Debit Card');
      await typeCard(app);
      await typeGuestAddress(app, os);
      await app.tap('Add Card');
    },
  ],
  [
    'guest',
    'a gift card',
    async (app, os) => {
      await typeGiftCard(app, os);
      await typeGuestAddress(app, os);
      await app.tap('Apply Gift Card');
    },
  ],
  ['guest', 'PayPal', payWithPayPal, true],
  ['vip', 'a stored card', (app) => app.type('CVV/CVC', '123'), true],
  [
    'club',
    'a new card',
    async (app) => {
      // Here the form is reached by editing the card section, not by adding a first card as the
      // guest does.
      await app.tap('Edit Credit Card Information');
      await typeCard(app);
      await app.tap('Add Card');
    },
  ],
  [
    'club',
    'a gift card',
    async (app, os) => {
      await typeGiftCard(app, os);
      await app.tap('Apply Gift Card');
    },
  ],
  ['club', 'PayPal', payWithPayPal, true],
];

for (const os of systems) {
  for (const [name, way, pay, asksForDefault] of payments) {
    test(`${os}: ${name} finds a part and pays with ${way}`, async (context) => {
      const { shopper, sandbox, start } = await createPhone(context, os);
      await sandbox.setFlags({ 'enable-stored-payments': true });
      // Has to precede `start`, as does the choice of the store: the preparation fills the storage
      // that the app is started with.
      if (name !== 'guest') await shopper.isSignedIn(name);
      await shopper.hasStore('1201');
      const app = await start();

      await app.tap('Enable Location');
      await app.tap('Search Orvane Auto Parts');
      await app.type('Search for Parts', 'QB22', { submit: true });
      await app.see(/^SAME DAY In Stock at/);
      await app.tap('Add to Cart');
      await app.tap('View in Cart');

      await pay(app, os);
      // $24.99 plus 5.75% tax.
      await app.tap('Place Order Now for $26.43 (1)');
      // Undefined for rows without a fourth entry, which go straight on to the thanks.
      if (asksForDefault) {
        await app.see(/^Would you like to default to this payment method/);
        await app.tap('Not Now');
      }
      await app.see('Thank You for Your Order');
      // Also fails the test if the app has logged an error, even though the purchase looked fine.
      await app.leave();

      // Other requests to this path don't count; an order sent twice would give 2.
      const orders = (await sandbox.journal('/user/orders')).filter(({ method }) => method === 'POST');
      assert.equal(orders.length, 1);
      assert.deepEqual((await get(shopper.api.cart.getPartialOrderItems())).partialOrderItems, []);
    });
  }
}
