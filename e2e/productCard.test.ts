import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { firstValueFrom as get } from 'rxjs';
import { getStoreId } from '@/features/fulfillment/common/fulfillmentUtils';
import { productNumbered } from '../sandbox/seed/products';
import { vehicleNamed } from '../sandbox/seed/vehicles';
import { journey } from './harness';
import { openList } from './openList';

const withFitmentCheck = { flags: { 'enable-aces-fitment': true } };

const cardOf = (page: Page, partNumber: string) => page.getByTestId(`Product Card ${partNumber}`);

/** Scrolls the list to a product's card and waits for its texts. Returns the amounts on it, from top to bottom. */
async function readCard(page: Page, partNumber: string, ...texts: string[]) {
  const card = cardOf(page, partNumber);
  await card.scrollIntoViewIfNeeded();
  for (const text of texts) await card.getByText(text, { exact: true }).waitFor();
  await card.getByLabel(/^Current Price/).waitFor();
  return card.getByText(/^\$[\d,.]+$/).allTextContents();
}

journey('cards show the right amounts, badges and notices', async ({ shopper, page }) => {
  await shopper.hasStore('1201');
  await openList(shopper, ['KGD-35', 'QB22']);

  // 25 % of $169.99 is $42.50, which is within the promotion's limit of $50 and leaves $127.49.
  assert.deepEqual(await readCard(page, 'KGD-35', '(25% Off)', 'Add a Vehicle to Check Fitment'), [
    '$127.49',
    '$169.99',
    '$189.99',
    '$22.00',
  ]);
  await shopper.tap(/^Refundable Core/);
  await shopper.see('What is a Core Charge?');
  await page.keyboard.press('Escape');
  await shopper.seeNo('What is a Core Charge?');

  assert.deepEqual(await readCard(page, 'QB22'), ['$24.99']);
  await shopper.see(cardOf(page, 'QB22').getByLabel('2 times Velmora Bonus Points'));

  await openList(shopper, ['GCC1', 'KTW-5']);
  assert.deepEqual(await readCard(page, 'GCC1', 'Excluded from discounts, except Velmora rewards'), [
    '$89.99',
  ]);
  assert.deepEqual(
    await readCard(page, 'KTW-5', 'Item is not currently available for purchase online.', 'Call Store'),
    ['$16.99'],
  );
});

journey(
  'cards say what fits, also when the check or the prices fail',
  withFitmentCheck,
  async ({ shopper, sandbox, page }) => {
    const accord = await shopper.hasVehicle('2014 Honda Accord 2.4L');
    const expectFitment = async () => {
      await readCard(page, 'PXD1612', "Doesn't Fit your 2014 Accord");
      return readCard(page, 'PXD1210', 'Exact Fit for 2014 Accord');
    };
    await openList(shopper, ['PXD1210', 'PXD1612'], accord.id);
    // 25 % of $58.99 is $14.75.
    assert.deepEqual(await expectFitment(), ['$44.24', '$58.99']);

    await sandbox.clearJournal();
    await sandbox.fail('GET /products/fitment', { times: 'always' });
    await sandbox.fail('GET /products/prices', { times: 'always' });
    await openList(shopper, ['PXD1210', 'PXD1612'], accord.id);
    assert.deepEqual(await expectFitment(), ['$58.99']);
    assert.notDeepEqual(await sandbox.journal('/products/fitment'), []);

    await shopper.tap(/^Exact Fit for 2014 Accord/);
    await shopper.reach('VehicleGarage');
  },
);

journey(
  'a card asks for the attributes that its fitment depends on',
  withFitmentCheck,
  async ({ shopper, page }) => {
    const civic = vehicleNamed('2005 Honda Civic');
    await shopper.hasStore('1201');
    await get(shopper.api.garage.addVehicle({ vehicleId: civic.id }));
    await openList(shopper, ['IBX1290', 'QB22'], civic.id);

    assert.deepEqual(await readCard(page, 'IBX1290', 'More Fitment Info Needed for 2005 Civic'), [
      '$78.99',
      '$95.99',
    ]);
    await shopper.tap(cardOf(page, 'IBX1290').getByText('More Fitment Info Needed', { exact: true }));
    await shopper.reach('VehicleDetailsPrompt');
  },
);

journey(
  'a product that the default store lacks is added for pickup at a nearby one',
  { screen: 'small', textSize: 150 },
  async ({ shopper, page }) => {
    await shopper.hasStore('1201');
    await shopper.isAt('1201');
    await openList(shopper, ['PIC4', 'QB22']);
    await shopper.tap(
      cardOf(page, 'PIC4').getByRole('button', { name: 'Add to Cart', exact: true, disabled: false }),
    );
    await shopper.see(page.getByRole('dialog'));

    const { partialOrderItems } = await get(shopper.api.cart.getPartialOrderItems());
    const [line, ...others] = partialOrderItems;
    assert.deepEqual([line?.quantity, line && getStoreId(line.fulfillment), others], [1, '1202', []]);
  },
);

const withoutPromotion = { flags: { 'configure-daily-promotion': {} } };

journey(
  'late prices leave "Add to Cart" where it was',
  withoutPromotion,
  async ({ shopper, sandbox, page }) => {
    await shopper.hasStore('1201');
    await sandbox.delay('/products/prices', 60_000);
    await openList(shopper, ['PXD1210', 'PXD1612']);
    const placeOf = async (button: Locator) => {
      await button.and(page.locator(':enabled')).waitFor();
      return (await button.boundingBox())?.y;
    };
    const onCard = cardOf(page, 'PXD1612').getByRole('button', { name: 'Add to Cart', exact: true });
    const early = await placeOf(onCard);
    assert.equal(await page.getByLabel(/^Current Price/).count(), 0);
    await sandbox.clearRules();
    await cardOf(page, 'PXD1612')
      .getByLabel(/^Current Price/)
      .waitFor();
    assert.equal(await placeOf(onCard), early);

    await sandbox.delay('/products/prices', 60_000);
    await shopper.open('ProductDetails', { productId: productNumbered('PXD1210').id });
    const earlier = await placeOf(shopper.control('Add to Cart'));
    const price = shopper.inFront(page.getByLabel(/^Current Price/));
    assert.equal(await price.count(), 0);
    await sandbox.clearRules();
    await price.waitFor();
    assert.equal(await placeOf(shopper.control('Add to Cart')), earlier);
  },
);
