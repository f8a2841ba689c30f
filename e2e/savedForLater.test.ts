import assert from 'node:assert/strict';
import { firstValueFrom as get } from 'rxjs';
import { productNumbered } from '../sandbox/seed/products';
import { journey } from './harness';
import type { Shopper } from './shopper';

/** Signs in a member and saves these products. */
async function hasSaved(shopper: Shopper, ...partNumbers: string[]) {
  await shopper.isSignedIn('club');
  const items = partNumbers.map((partNumber) => ({ productId: productNumbered(partNumber).id, quantity: 1 }));
  await get(shopper.api.savedForLaterService.addItemsToSavedForLater({ items }));
}

journey(
  'saved products leave the list for the cart or by their bookmark',
  async ({ shopper, sandbox, analytics, page }) => {
    await hasSaved(shopper, 'QB22', 'PIC4');
    await shopper.isAt('1201');
    await shopper.open('SavedForLater');
    await shopper.see('Saved for Later (2)');
    const cardOf = (partNumber: string) => page.getByTestId(`Product Card ${partNumber}`);

    await shopper.tap(cardOf('QB22').getByRole('button', { name: 'Select Store' }));
    await shopper.see('Select Your Store');
    await shopper.tap(shopper.text(/212 East Long Street/));
    await shopper.seeNo('Select Your Store');

    // Store 1201 is out of stock, so the card offers the nearest store that has it.
    await shopper.see(cardOf('PIC4').getByText(/1180 North High Street/));
    await shopper.tap(cardOf('QB22').getByTestId('Product Name'));
    await shopper.see(page.getByRole('dialog', { name: 'Product Details' }));
    await page.keyboard.press('Escape');
    await shopper.seeNo(page.getByRole('dialog'));

    await sandbox.clearJournal();
    await shopper.tap(cardOf('QB22').getByRole('button', { name: 'Add to Cart' }));
    await shopper.tap('YES!');
    await shopper.see('Saved for Later (1)');
    await shopper.seeNo(cardOf('QB22'));
    await analytics.sent('GA Event', {
      event_category: 'save for later screen',
      event_action: 'add to cart',
    });
    const { partialOrderItems } = await get(shopper.api.cart.getPartialOrderItems());
    assert.deepEqual(
      partialOrderItems.map(({ productId }) => productId),
      [productNumbered('QB22').id],
    );

    await sandbox.fail('DELETE /user/savedProducts/*');
    await shopper.tap('Save for later');
    await shopper.see(/There was a problem removing the item from the SavedForLater list/);
    await shopper.tap('Save for later');
    await shopper.see('Saved for Later (Empty)');
    await shopper.see('No Saved for Later Items');
    assert.deepEqual((await get(shopper.api.savedForLaterService.getSavedForLater())).items, []);
    assert.deepEqual(await sandbox.journal('/inventory'), []);
  },
);

journey(
  'a product moves to the order once, though it leaves the saved list late',
  async ({ shopper, sandbox }) => {
    await hasSaved(shopper, 'QB22');
    await shopper.open('CartCheckout');
    await sandbox.delay('DELETE /user/savedProducts/*', 60_000);
    const move = shopper.control(/^Move to/);
    await shopper.tap(move);
    await shopper.see('Order Summary (1 item)');
    await assert.rejects(move.tap({ trial: true, timeout: 2000 }), 'It could be bought again');
    await sandbox.clearRules();
    await shopper.seeNo(move);
  },
);
