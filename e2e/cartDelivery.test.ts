import assert from 'node:assert/strict';
import { firstValueFrom as get } from 'rxjs';
import { getStoreId } from '@/features/fulfillment/common/fulfillmentUtils';
import { constructSddFulfillment } from '@/features/fulfillment/common/sameDayDeliveryUtils';
import { productNumbered } from '../sandbox/seed/products';
import { journey } from './harness';
import type { Shopper } from './shopper';

const trayTitle = 'Fulfillment Method';
const changePickup = 'Change Store Pickup & Curbside';
const changeSameDay = 'Change Same Day Home Delivery';
const outOfRange = 'Your location is out of range for Same Day Home Delivery.';

/** The server's cart, each line as its ZIP code, its store or "shipped". */
async function readCart({ api }: Shopper) {
  const { partialOrderItems } = await get(api.cart.getPartialOrderItems());
  return partialOrderItems.map(({ fulfillment }) =>
    fulfillment.mode === 'same_day_delivery'
      ? `to ${fulfillment.options.zip}`
      : (getStoreId(fulfillment) ?? 'shipped'),
  );
}

async function hasSameDayLine(shopper: Shopper, partNumber: string) {
  await shopper.hasStore('1201');
  const { id } = productNumbered(partNumber);
  const { cart } = shopper.api;
  const estimate = await get(cart.estimate({ zip: '43215', items: [{ sku: id, quantity: 1 }] }));
  await get(cart.addItem({ productId: id, quantity: 1, fulfillment: constructSddFulfillment(estimate) }));
}

async function submitZipCode(shopper: Shopper, zipCode: string) {
  await shopper.type('ZIP Code', zipCode);
  // "Update" stays disabled after an error until the field is left.
  await shopper.field('ZIP Code').blur();
  await shopper.tap('Update');
}

/** Presses three times before the screen can disable the button. */
async function tapHastily(shopper: Shopper, name: string) {
  const button = shopper.control(name);
  await button.tap({ trial: true });
  await button.evaluate((element: HTMLElement) => {
    for (let presses = 0; presses < 3; presses += 1) element.click();
  });
}

journey(
  'a section changes its store, its method and its ship mode',
  async ({ shopper, sandbox, analytics, page }) => {
    await shopper.hasStore('1201');
    await shopper.hasInCart('QB22', { pickupAt: '1201' });
    await shopper.isAt('1201');
    await shopper.open('CartCheckout');

    await shopper.tap(changePickup);
    await shopper.tap('212 East Long Street');
    await shopper.tap(/1180 North High Street/);
    await shopper.see('Columbus, 1180 North High Street');
    assert.deepEqual(await readCart(shopper), ['1202']);
    assert.equal(await get(shopper.api.store.getDefaultStoreId()), '1202');

    await shopper.tap(changePickup);
    await shopper.tap('1180 North High Street');
    await shopper.tap('Store Finder');
    await shopper.tap(page.getByLabel('Store Card 1', { exact: true }).getByLabel('Store Info'));
    await shopper.tap('Select Store');
    await shopper.see('Columbus, 212 East Long Street');
    assert.deepEqual(await readCart(shopper), ['1201']);

    await sandbox.fail('PATCH /cart/items', { times: 1, status: 400 });
    await shopper.tap(changePickup);
    await shopper.tap('Standard Delivery');
    await shopper.tap('Change');
    await shopper.see(/trying to update your delivery information/);
    await shopper.seeNo(trayTitle);
    assert.deepEqual(await readCart(shopper), ['1201']);

    await shopper.tap(changePickup);
    await shopper.tap('Standard Delivery');
    await sandbox.clearJournal();
    await tapHastily(shopper, 'Change');
    await shopper.tap('Change Standard Delivery');
    const requests = await sandbox.journal('/cart/items');
    assert.equal(requests.filter(({ method }) => method === 'PATCH').length, 1);

    await shopper.tap(/^Expedited -/);
    await shopper.tap('Change');
    await shopper.see('Expedited Delivery');
    await analytics.sent('GA Event', {
      event_action: 'change fulfillment method',
      event_label: 'expedited delivery',
    });
    assert.deepEqual(await readCart(shopper), ['shipped']);
  },
);

journey('a section moves to same-day delivery and tries each kind of ZIP code', async ({ shopper }) => {
  await shopper.hasStore('1201');
  await shopper.hasInCart('QB22', { pickupAt: '1201', quantity: 2 });
  await shopper.open('CartCheckout');
  await shopper.tap(changePickup);
  await shopper.see(/Free Delivery to/);
  await shopper.tap('Same Day Home Delivery');
  await shopper.tap('Change');
  await shopper.see('Delivering to 43215');

  await shopper.tap(changeSameDay);
  await shopper.tap('43215');
  const failed = 'Could not retrieve product eligibility';
  for (const [zipCode, message] of [
    ['32601', outOfRange],
    ['43202', outOfRange],
    ['43203', failed],
    ['43204', failed],
    ['43205', failed],
  ] as const) {
    await submitZipCode(shopper, zipCode);
    await shopper.see(message);
  }
  assert.deepEqual(await readCart(shopper), ['to 43215']);

  for (const [zipCode, status] of [
    ['43222', /\$7\.99 Delivery Fee to/],
    ['43210', /Not enough quantity in/],
  ] as const) {
    await submitZipCode(shopper, zipCode);
    await shopper.seeNo(trayTitle);
    await shopper.see(`Delivering to ${zipCode}`);
    await shopper.tap(changeSameDay);
    await shopper.see(status);
    await shopper.tap(zipCode);
  }

  await submitZipCode(shopper, '43212');
  await shopper.see('Please try again later.');
  assert.deepEqual(await readCart(shopper), ['to 43212']);
});

journey(
  'a same-day line changes its ZIP code in its own tray',
  { screen: 'small', textSize: 150 },
  async ({ shopper }) => {
    await hasSameDayLine(shopper, 'QB22');
    await shopper.open('CartCheckout');
    const editZipCode = async () => {
      await shopper.tap('Edit');
      await shopper.see(/^Delivers for free\. Order by/);
      await shopper.tap(/^Delivering to\s+43215/);
    };

    await editZipCode();
    await submitZipCode(shopper, '32601');
    await shopper.see(outOfRange);
    for (const [zipCode, message] of [
      ['43203', 'No Same Day Home Delivery slots left for today.'],
      ['43204', /^Not available after/],
    ] as const) {
      await submitZipCode(shopper, zipCode);
      await shopper.see(message);
      await shopper.tap('Close Tray');
      await shopper.seeNo(trayTitle);
      await editZipCode();
    }
    assert.deepEqual(await readCart(shopper), ['to 43215']);

    await submitZipCode(shopper, '43222');
    await shopper.seeNo(trayTitle);
    await shopper.see('Delivering to 43222');
    assert.deepEqual(await readCart(shopper), ['to 43222']);
    await shopper.tap('Edit');
    await shopper.see(/^Delivers for \$7\.99 per order\. Order by/);
  },
);

for (const [choice, gone, expected] of [
  ['Deliver all items Same Day for FREE', 'Pickup Today', 'to 43215'],
  ['Pickup all items at the Store for FREE', 'Delivering to 43215', '1201'],
] as const) {
  journey(`a mixed cart is settled by "${choice}"`, async ({ shopper, sandbox }) => {
    await hasSameDayLine(shopper, 'PXD1210');
    await shopper.hasInCart('QB22', { pickupAt: '1201' });
    await shopper.open('CartCheckout');
    await tapHastily(shopper, choice);
    await shopper.seeNo('Update Delivery Method');
    await shopper.see(expected === '1201' ? 'Pickup Today' : 'Delivering to 43215');
    await shopper.seeNo(gone);
    const requests = await sandbox.journal('/cart/items');
    assert.equal(requests.filter(({ method }) => method === 'PATCH').length, 1);
    assert.deepEqual(await readCart(shopper), [expected, expected]);
  });
}
