import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import { firstValueFrom as get } from 'rxjs';
import { getStoreId } from '@/features/fulfillment/common/fulfillmentUtils';
import { productNumbered } from '../sandbox/seed/products';
import { vehicleNamed } from '../sandbox/seed/vehicles';
import { journey } from './harness';
import { openList } from './openList';
import type { Shopper } from './shopper';

const withACES = { flags: { 'enable-aces-fitment': true } };

const idOf = (partNumber: string) => productNumbered(partNumber).id;

async function openCard(shopper: Shopper, partNumber: string) {
  await shopper.tap(shopper.text(new RegExp(`#\\s?${partNumber}$`)));
  await shopper.reach('ProductDetails');
}

async function backToList(shopper: Shopper) {
  await shopper.tap(/back/i);
  await shopper.reach('Products');
}

journey(
  'a battery on sale is priced, promoted, bookmarked and bought',
  async ({ shopper, sandbox, analytics, page }) => {
    await shopper.isSignedIn('club');
    await shopper.hasStore('1201');
    await openList(shopper, ['KGD-35', 'QB22']);
    await sandbox.delay(`/products/${idOf('KGD-35')}/messages`, 60_000);
    await openCard(shopper, 'KGD-35');

    // The notices arrive late and leave the price where it is.
    await shopper.see('Total Cost');
    const total = shopper.text('Total Cost');
    const before = await total.boundingBox();
    await sandbox.clearRules();
    await shopper.see('Show All');
    assert.equal((await total.boundingBox())?.y, before?.y);

    // $169.99 and a core charge of $22.00 make $191.99.
    for (const label of ['Current Price 169.99$', 'Regular Price 189.99$', 'Total Cost 191.99$']) {
      await shopper.see(shopper.inFront(page.getByLabel(label)));
    }
    await analytics.sent('ProductDetails');
    await shopper.tap(/^Refundable Core/);
    await shopper.see('What is a Core Charge?');
    await shopper.tap(/back/i);

    // 20% and 25% off $169.99. The battery alone already exceeds the 10% tier.
    await shopper.tap(/Get Promo Code/);
    await shopper.see('View Promotional Exclusions');
    const tiers = await page.getByTestId('Price By Tier').allTextContents();
    assert.deepEqual(tiers, [
      '20% Off , Minimum  $100 Order:$135.99',
      '25% Off , Minimum  $200 Order:$127.49',
    ]);
    await shopper.tap('View Promotional Exclusions');
    await shopper.reach('PurchaseTerms');
    await shopper.tap(/back/i);
    await shopper.tap('Tap to Apply ORVSAVES25 to the Cart');
    await shopper.see('ORVSAVES25 Applied to Cart');
    await shopper.tap('Close Tray');

    const isBookmarked = (value: boolean) =>
      shopper.see(shopper.control('Save for later').and(page.locator(`[aria-current="${value}"]`)));
    await shopper.tap('Save for later');
    await isBookmarked(true);
    await shopper.tap('Increase quantity');
    await shopper.tap('Add to Cart');
    await isBookmarked(false);

    const cart = await get(shopper.api.cart.getLightCartWithoutRecalculate());
    assert.deepEqual(
      cart.allAddedPromoCodes.map(({ code }) => code),
      ['ORVSAVES25'],
    );
    assert.deepEqual(
      cart.orderItems.map(({ productId, quantity, fulfillment }) => [
        productId,
        quantity,
        getStoreId(fulfillment),
      ]),
      [[idOf('KGD-35'), 2, '1201']],
    );
    assert.deepEqual((await get(shopper.api.savedForLaterService.getSavedForLater())).items, []);
  },
);

journey(
  "pads that don't fit lead to some that do; a link shows no fitment",
  withACES,
  async ({ shopper }) => {
    const accord = await shopper.hasVehicle('2014 Honda Accord 2.4L');
    await openList(shopper, ['PXD1612', 'QB22'], accord.id);
    await openCard(shopper, 'PXD1612');
    await shopper.see("Product Doesn't Fit");
    await shopper.tap('Stay On This Product');
    await shopper.see('More Exact Fit Products');
    await shopper.seeNo('Fitment Details');
    await shopper.tap('See All Products');
    await shopper.reach('Products');
    await shopper.see(/^Exact Fit/);
    await shopper.seeNo(/Doesn't Fit/);

    await shopper.open('ProductDetails', {
      productId: idOf('PXD1210'),
      fitmentVehicle: accord,
      showFitment: true,
    });
    await shopper.see('Fitment Details');

    await shopper.follow(`https://www.orv-shop.example/p/pads/${idOf('PXD1210')}-P`);
    await shopper.see('Specifications');
    await shopper.see('$58.99');
    await shopper.seeNo('Fitment Details');
    await shopper.seeNo(/2014 Accord/);
  },
);

journey('pads that may fit ask for more of the vehicle', async ({ shopper, sandbox }) => {
  const civic = vehicleNamed('2005 Honda Civic');
  await shopper.hasStore();
  await get(shopper.api.garage.addVehicle({ vehicleId: civic.id }));
  await openList(shopper, ['IBX1290', 'QB22'], civic.id);
  await openCard(shopper, 'IBX1290');
  await shopper.see('Fitment Details');
  await shopper.see(shopper.control(/^May Not Fit for 2005/));
  await shopper.seeNo(/Exact Fit|More Fitment Info/);

  // Only the ACES service knows which attribute is missing.
  await sandbox.setFlags(withACES.flags);
  await openList(shopper, ['IBX1290', 'QB22'], civic.id);
  await openCard(shopper, 'IBX1290');
  await shopper.see('Part #IBX1290');
  await shopper.seeNo('Fitment Details');
  await shopper.tap(/^More Fitment Information Needed/);
  await shopper.reach('VehicleDetailsPrompt');
});

journey(
  'a product not sold online, one from the factory, and one with videos',
  async ({ shopper, analytics, page }) => {
    await shopper.hasStore('1201');
    await openList(shopper, ['HSS-3', 'GCC1', 'PXD1613']);
    await openCard(shopper, 'HSS-3');
    await shopper.see(/not currently available for online purchase/);
    await shopper.see('Item is Not Currently Available');
    await shopper.seeNo('Add to Cart');
    await backToList(shopper);

    await openCard(shopper, 'GCC1');
    await shopper.see('Excluded from discounts, except Velmora rewards');
    await shopper.see(/Factory Direct/);
    await backToList(shopper);

    await openCard(shopper, 'PXD1613');
    await shopper.tap('Select Video 1');
    await shopper.tap('Video 1');
    await shopper.reach('ProductGallery');
    await shopper.see(page.getByRole('group', { name: 'Video 1' }));
    await shopper.tap('Image 2');
    await shopper.see(page.getByRole('group', { name: 'Image 2' }));
    await analytics.sent('GA Event', { event_action: 'image gallery', event_label: 'slot 2' });
  },
);

journey('the details work whichever side request fails', withACES, async ({ shopper, sandbox, page }) => {
  const accord = await shopper.hasVehicle();
  await shopper.hasStore('1201');
  const sideRequests = [
    '/products/*/videos',
    '/products/*/messages',
    '/products/*/reviews*',
    '/products/*/questions',
    '/products/prices',
    '/products/fitment',
    '/productCards',
    '/search',
    '/recommendations/products',
    '/stores*',
    '/inventory',
  ] as const;
  for (const path of sideRequests) {
    await sandbox.clearRules();
    await sandbox.clearJournal();
    await sandbox.fail(path, { times: 'always' });
    await shopper.open('ProductDetails', {
      productId: idOf('PXD1210'),
      fitmentVehicle: accord,
      showFitment: true,
    });
    for (const deadline = Date.now() + 30_000; (await sandbox.journal(path)).length === 0; await wait(50)) {
      assert.ok(Date.now() < deadline, `${path} was not requested`);
    }
    await shopper.see(shopper.control('Image 1'));
    // Without the latest price, the catalogue's is shown.
    await shopper.see(shopper.inFront(page.getByLabel('Current Price 58.99$')));
    await shopper.see('How would you like to get this item?');
    await shopper.see('Specifications');
  }
});

journey('the details tray sells nothing, and closes from its title row', async ({ shopper, page }) => {
  await page.goto('/gallery/DetailsTray');
  await shopper.tap('On sale, with a core charge');
  await shopper.see(shopper.inFront(page.getByLabel('Total Cost 191.99$')));
  await shopper.see('Show All');
  await shopper.seeNo('Add to Cart');
  await shopper.text('Specifications').scrollIntoViewIfNeeded();
  await shopper.tap('Close');
  await shopper.seeNo('Specifications');

  await shopper.tap('Included in a bundle');
  await shopper.see('Included');
  await shopper.seeNo('$169.99');
});

journey(
  'a product is in the cart, although the shopper left before the response',
  async ({ shopper, sandbox, page }) => {
    await shopper.hasStore('1201');
    await openList(shopper, ['QB22']);
    await openCard(shopper, 'QB22');
    await sandbox.delay('POST /cart/items', 60_000);
    await shopper.tap('Add to Cart');
    await backToList(shopper);
    await sandbox.clearRules();
    await shopper.see(shopper.control('View in Cart'));
    await shopper.see(shopper.inFront(page.getByLabel('1 item in cart')).last());
  },
);
