import assert from 'node:assert/strict';
import { productNumbered, products } from '../sandbox/seed/products';
import { journey } from './harness';
import type { Shopper } from './shopper';

async function scan(shopper: Shopper, code: string) {
  await shopper.type('Code', code);
  await shopper.tap('Scan');
}

journey(
  'a barcode opens its product, after an unknown one and a failed search',
  async ({ shopper, sandbox }) => {
    const { barcode } = productNumbered('KGD-35');
    await shopper.open('Search');
    await shopper.tap('Scan a Product Barcode');
    await scan(shopper, '000000000000');
    await shopper.see('We could not find product for 000000000000');
    await shopper.tap('Scan Again');

    await sandbox.fail('GET /search', { times: 1 });
    await scan(shopper, barcode);
    await shopper.see(`We could not find product for ${barcode}`);
    await shopper.see(/went wrong/i);
    await shopper.tap('Scan Again');

    await scan(shopper, barcode);
    await shopper.reach('ProductDetails');
    await shopper.see(/KGD-35/);

    // The details are open already, and must show the next product in place of the first.
    const next = products().find(({ partNumber }) => partNumber !== 'KGD-35') ?? assert.fail();
    await shopper.tap('Scan a Product Barcode');
    await shopper.tap('Bar/QR-Code to Lookup Product');
    await scan(shopper, next.barcode);
    await shopper.reach('ProductDetails');
    await shopper.see(new RegExp(`${next.partNumber}\\b`));
    await shopper.tap('Go back');
    await shopper.reach('Home');
  },
);

journey("the scan tray leads to a store's QR code and a gift card's balance", async ({ shopper, page }) => {
  await shopper.open('Search', { initialPhrase: 'floor mats' });
  await shopper.field('Search for Parts').press('Enter');
  await shopper.reach('Products');
  await shopper.see(/\d+ Results?/i);
  await shopper.tap('Scan a Product Barcode');
  await shopper.tap('Gift Card Barcode to Check Balance');
  await scan(shopper, '6006490000000050');
  await shopper.reach('GiftCardsBalanceCheck');
  assert.match(page.url(), /6006490000000050/);
  await shopper.tap('Go back');

  await shopper.reach('Products');
  await shopper.tap('Scan a Product Barcode');
  await shopper.tap('Store QR-Code to Learn More');
  await scan(shopper, '/o/shop-all');
  await shopper.see('Brakes');
  await shopper.tap('Go back');
  await scan(shopper, 'https://elsewhere.example/o/shop-all');
  await shopper.see('No Result');
  await shopper.tap('Search for Products');
  await shopper.reach('Search');
});
