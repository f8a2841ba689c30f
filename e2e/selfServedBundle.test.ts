import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { firstValueFrom as get } from 'rxjs';
import { getStoreId } from '@/features/fulfillment/common/fulfillmentUtils';
import { productNumbered } from '../sandbox/seed/products';
import { journey } from './harness';
import { waitUntilIdle } from './requestRounds';
import type { Shopper } from './shopper';

const OVERVIEW = 'SelfServedBundleBuilderOverviewScreen';
const storePrompt = 'Would you like to make this your store?';

const cardsOf = (shopper: Shopper, page: Page) => (partNumber: string) =>
  shopper.inFront(page.getByTestId(`Product Card ${partNumber}`));
const buttonOf = (card: Locator, name: string) => card.getByRole('button', { name, exact: true });

/** Compares the server's cart with lines of a part number, a quantity and a store or "shipped". */
async function assertCart({ api }: Shopper, lines: [string, number, string][]) {
  const { partialOrderItems } = await get(api.cart.getPartialOrderItems());
  const held = partialOrderItems.map((item) => [
    item.productId,
    item.quantity,
    getStoreId(item.fulfillment) ?? 'shipped',
  ]);
  const expected = lines.map(([partNumber, ...rest]) => [productNumbered(partNumber).id, ...rest]);
  assert.deepEqual(new Set(held), new Set(expected));
}

journey('a brake job goes to the cart as it was last chosen', async ({ shopper, page, sandbox }) => {
  const card = cardsOf(shopper, page);
  await shopper.hasVehicle();
  await shopper.hasStore();
  await shopper.follow('/web/SearchResults?searchTerm=brake%20pads');
  await shopper.tap('Build Your Job');
  await shopper.see('Rear Brake Rotors');

  await shopper.tap('Select From List, Front Brake Rotors');
  await shopper.see('Always change both rotors of an axle.');
  await shopper.tap(buttonOf(card('IBR1210'), 'Add to Job'));
  await shopper.see('$245.98');
  assert.equal(await shopper.control('Add Job to Cart').isDisabled(), true);

  // Other rotors instead, which only another store has.
  await shopper.tap(buttonOf(card('IBR1210'), 'Delete'));
  await shopper.tap('Select From List, Front Brake Rotors');
  await shopper.tap(buttonOf(card('HR1210'), 'Add to Job'));
  await shopper.see(storePrompt);
  await shopper.tap('YES!');
  await shopper.see('$73.98');
  const storeId = await get(shopper.api.store.getDefaultStoreId());
  assert.ok(storeId && storeId !== '1201');

  // Going back drops what was chosen on the step.
  await shopper.tap('Select From List, Fluid & Tools');
  await shopper.tap(buttonOf(card('DBF1'), 'Increase quantity'));
  await shopper.tap('Go back');
  await shopper.reach(OVERVIEW);
  await shopper.tap('Select From List, Fluid & Tools');
  await shopper.tap(buttonOf(card('DBF2'), 'Increase quantity'));
  await shopper.tap(card('DBF2').getByRole('radio', { name: 'Shipping' }));
  await shopper.tap('Done');
  await shopper.reach(OVERVIEW);
  await shopper.tap(buttonOf(card('DBF2'), 'Increase quantity'));

  await shopper.tap(card('DBF2').getByTestId('Product Name'));
  await shopper.see(page.getByRole('dialog', { name: 'Product Details' }));
  await page.keyboard.press('Escape');

  await sandbox.fail('POST /cart/items', { times: 1 });
  await shopper.tap('Add Job to Cart');
  await waitUntilIdle(page);
  await assertCart(shopper, []);
  // The job is in the cart now, though the app doesn't hear of it.
  await sandbox.cut('POST /cart/items', { midBody: true });
  await shopper.tap('Add Job to Cart');
  await shopper.reach('CartCheckout');
  await assertCart(shopper, [
    ['HR1210', 2, storeId],
    ['DBF2', 2, 'shipped'],
  ]);
  await shopper.tap('Go back');
  await shopper.reach('Home');
});

journey(
  'a builder with one step keeps its choices through new prices and the filter screen',
  async ({ shopper, page, sandbox, analytics }) => {
    const card = cardsOf(shopper, page);
    await shopper.hasStore();
    await shopper.follow('/projects/wash-day');
    await shopper.see('Pick three or more');
    // The default store is out of this one.
    await shopper.see(card('PIC4').getByRole('radio', { name: /Add to Project at/ }));
    for (let count = 0; count < 2; count++) await shopper.tap(buttonOf(card('PIC4'), 'Increase quantity'));
    await shopper.see('$15.98');
    assert.equal(await shopper.control('Add Project to Cart').isDisabled(), true);
    await shopper.tap(buttonOf(card('PIC4'), 'Increase quantity'));
    await analytics.sent('GA Event', {
      event_category: 'ssb - wash day kit - screen',
      event_action: 'add to bundle - wash day kit',
    });

    await sandbox.clearJournal();
    await shopper.isAt('9101');
    await Promise.all([page.waitForResponse(/products\/prices/), shopper.leaveAndReturn()]);
    await shopper.see(card('PIC4').getByLabel('Selected quantity (3)'));
    assert.deepEqual(await sandbox.journal('/search'), []);

    await page.getByLabel('Products List').evaluate((list) => list.scrollTo(0, 0));
    await shopper.tap(/Sort & Filter/);
    await shopper.reach('Refinement');
    await shopper.tap('View Results Button');
    await shopper.reach('SelfServedBundleBuilderStep');

    await shopper.tap('Add Project to Cart');
    await shopper.see(storePrompt);
    await shopper.tap(/not now/i);
    await shopper.reach('CartCheckout');
    await assertCart(shopper, [['PIC4', 3, '1202']]);
    assert.equal(await get(shopper.api.store.getDefaultStoreId()), '1201');
  },
);

journey('a flow has only its own steps', { screen: 'small', textSize: 150 }, async ({ shopper }) => {
  await shopper.follow('/projects/brakes?flow=front');
  await shopper.see('Front Brake Pads');
  await shopper.see('Fluid & Tools');
  await shopper.seeNo('Rear Brake Pads');
  await shopper.tap('Cancel');
  await shopper.reach('Home');
});

journey('a builder that loads slowly does not open over where the shopper has gone', async (tools) => {
  const { shopper, sandbox, page } = tools;
  await shopper.hasVehicle();
  await shopper.follow('/web/SearchResults?searchTerm=brake%20pads');
  await shopper.see('Build Your Job');
  await sandbox.delay('/selfServiceBuilders/*', 60_000);
  await shopper.tap('Build Your Job');
  await shopper.tap('Cart');
  await shopper.reach('CartCheckout');
  await sandbox.clearRules();
  await waitUntilIdle(page);
  await shopper.see('Cart & Checkout');
});
