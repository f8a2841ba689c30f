import assert from 'node:assert/strict';
import { test } from 'node:test';
import { firstValueFrom as get } from 'rxjs';
import { typeCard } from '../checkoutForms';
import { systems } from './bundles';
import { createPhone } from './phone';

for (const os of systems) {
  test(`${os}: a guest finds a part and buys it with a card`, async (context) => {
    const { shopper, sandbox, start } = await createPhone(context, os);
    await shopper.hasStore('1201');
    const app = await start();

    await app.tap('Enable Location');
    await app.tap('Search Orvane Auto Parts');
    await app.type('Search for Parts', 'QB22', { submit: true });
    await app.see(/^SAME DAY In Stock at/);
    await app.tap('Add to Cart');
    await app.tap('View in Cart');

    await app.tap('Add a Credit or Debit Card');
    await typeCard(app);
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
    await app.tap('Add Card');

    // $24.99 plus 5.75% tax.
    await app.tap('Place Order Now for $26.43 (1)');
    await app.see('Thank You for Your Order');
    await app.leave();

    const orders = (await sandbox.journal('/user/orders')).filter(({ method }) => method === 'POST');
    assert.equal(orders.length, 1);
    assert.deepEqual((await get(shopper.api.cart.getPartialOrderItems())).partialOrderItems, []);
  });
}
