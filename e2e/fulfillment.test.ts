import assert from 'node:assert/strict';
import { firstValueFrom as get } from 'rxjs';
import { getStoreId } from '@/features/fulfillment/common/fulfillmentUtils';
import { productNumbered } from '../sandbox/seed/products';
import { journey } from './harness';
import { openList } from './openList';
import type { Shopper } from './shopper';

const longStreet = '212 East Long Street';
const highStreet = '1180 North High Street';
const storePrompt = 'Would you like to make this your store?';

const openDetails = (shopper: Shopper, partNumber: string) =>
  shopper.open('ProductDetails', { productId: productNumbered(partNumber).id });

/** The server's cart, each line as its quantity and its store or mode. */
async function readCart({ api }: Shopper) {
  const { partialOrderItems } = await get(api.cart.getPartialOrderItems());
  return partialOrderItems.map(({ quantity, fulfillment }) => [
    quantity,
    getStoreId(fulfillment) ?? fulfillment.mode,
  ]);
}

journey(
  'a pickup is added once however often it is pressed, also after a failure',
  async ({ shopper, sandbox, analytics }) => {
    await shopper.hasStore('1201');
    await openDetails(shopper, 'QB22');
    await shopper.tap('Increase quantity');

    await sandbox.fail('POST /cart/items', { status: 400, body: { name: 'BadRequestError' } });
    await shopper.tap('Add to Cart');
    await shopper.see("We're sorry, this item is not available at this time.");
    await shopper.tap('Close Warning');
    assert.deepEqual(await readCart(shopper), []);

    await sandbox.clearJournal();
    await sandbox.delay('POST /cart/items', 500);
    await sandbox.delay('GET /cart/partialItems', 2500);
    const add = shopper.control('Add to Cart');
    await add.tap({ trial: true });
    await add.evaluate((button: HTMLElement) => {
      for (let presses = 0; presses < 3; presses += 1) button.click();
    });
    await shopper.see('Added');
    await shopper.seeNo('Added');
    assert.ok(await shopper.control('View in Cart').isVisible());
    await shopper.see('Make any changes to fulfillment in the cart');
    assert.equal((await sandbox.journal('/cart/items')).length, 1);
    assert.deepEqual(await readCart(shopper), [[2, '1201']]);
    await analytics.sent('GA Event', { event_action: 'add to cart' });
  },
);

journey(
  'products are shipped, from the warehouse and from the factory',
  { screen: 'small', textSize: 150 },
  async ({ shopper, analytics }) => {
    await shopper.hasStore('1201');
    await openList(shopper, ['QB22']);
    await shopper.tap(shopper.text('Standard Delivery free on orders $35+'));
    await analytics.sent('GA Event', { event_action: 'select delivery method', event_label: 'shipping' });
    await shopper.tap('Add to Cart');
    await shopper.see('View in Cart');

    await openDetails(shopper, 'GCC1');
    await shopper.see('SAME DAY UNAVAILABLE');
    await shopper.tap('Free shipping info');
    await shopper.see(/combined value of over \$35\./);
    await shopper.tap(/back/i);
    await shopper.tap('Add to Cart');
    await shopper.see('View in Cart');
    assert.deepEqual(await readCart(shopper), [
      [1, 'home_shipping'],
      [1, 'home_shipping'],
    ]);
  },
);

journey(
  'a store with stock is picked in the tray and becomes the default one',
  async ({ shopper, analytics, page }) => {
    await shopper.hasStore('1201');
    await shopper.isAt('1201');
    await openList(shopper, ['PIC4']);
    await shopper.see('SAME DAY Out of stock at');
    await shopper.tap(longStreet);

    await shopper.see(/^Currently out of stock\. Call .* to order\.$/);
    assert.ok(await shopper.control(`Pick up at ${longStreet}`).isDisabled());
    assert.equal(await page.getByRole('radio', { name: /^Pick up at/ }).count(), 4);
    await shopper.tap(`Pick up at ${highStreet}`);
    await shopper.see('SAME DAY In Stock at');

    await shopper.tap('Add to Cart');
    await shopper.see(storePrompt);
    await shopper.tap('YES!');
    await shopper.seeNo(storePrompt);
    await shopper.see('View in Cart');
    await analytics.sent('GA Event', {
      event_action: 'would you like to make this your store',
      event_label: 'yes',
    });
    assert.deepEqual(await readCart(shopper), [[1, '1202']]);
    assert.equal(await get(shopper.api.store.getDefaultStoreId()), '1202');
  },
);

journey('a shopper without a store searches for one, and keeps having none', async ({ shopper }) => {
  // Any preparation makes `shopper.api` the same guest as the app's.
  await shopper.hasVehicle();
  await openDetails(shopper, 'PIC4');
  await shopper.see('Please Select a Store');
  await shopper.tap('Select Store');

  await shopper.type('Search Store', '58102');
  await shopper.field('Search Store').press('Enter');
  await shopper.see('No stores near this address with your items in stock');
  await shopper.type('Search Store', 'Columb');
  await shopper.tap(/^Choose Columbus, OH/);
  await shopper.tap(`Pick up at ${highStreet}`);

  await shopper.tap('Add to Cart');
  await shopper.tap('Not Now');
  await shopper.see('View in Cart');
  assert.deepEqual(await readCart(shopper), [[1, '1202']]);
  assert.equal(await get(shopper.api.store.getDefaultStoreId()), undefined);
});
