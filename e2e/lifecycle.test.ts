import assert from 'node:assert/strict';
import { productNumbered } from '../sandbox/seed/products';
import { journey } from './harness';
import { openList } from './openList';
import { waitUntilIdle } from './requestRounds';

journey('what was typed is still there after a return with new prices', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await shopper.tap('Add Vehicle');
  await shopper.tap('License Plate');
  await shopper.type('Enter License Plate', 'HWB-5632');
  await shopper.isAt('1201');
  const [renewal] = await Promise.all([page.waitForResponse(/pricingState/), shopper.leaveAndReturn()]);
  assert.equal((await renewal.json()).status, 'updated');
  await shopper.choose('State', 'New York');
  assert.equal(await shopper.field('Enter License Plate').inputValue(), 'HWB-5632');
});

journey(
  'new prices reach a product, whose chosen quantity stays, and then the list below it',
  async ({ shopper, page }) => {
    const { id } = productNumbered('KGD-35');
    const prices = () =>
      page.waitForResponse(
        (response) => /products\/prices/.test(response.url()) && response.url().includes(id),
      );
    await shopper.hasStore();
    await openList(shopper, ['KGD-35', 'QB22']);
    await shopper.tap(shopper.text(/Gold Battery/));
    await shopper.tap('Increase quantity');
    await shopper.see(shopper.inFront(page.getByLabel('Quantity 2')));
    await shopper.isAt('1201');
    await Promise.all([prices(), shopper.leaveAndReturn()]);
    await waitUntilIdle(page);
    await shopper.see(shopper.inFront(page.getByLabel('Quantity 2')));
    await Promise.all([prices(), shopper.tap('Go back')]);
  },
);

journey('the opening link outlasts a start that fails and is then slow', async ({ shopper, sandbox }) => {
  await sandbox.fail('/auth');
  await sandbox.delay('/auth', 2000);
  await sandbox.delay('/serverStatus', 2500);
  await shopper.follow('/web/StoreLocatorView');
  await shopper.reach('StoreLocator');
});

journey(
  'after an update the new release notes show, not the cached ones',
  async ({ shopper, sandbox, page }) => {
    const publish = (text: string) =>
      sandbox.setFlags({
        'enable-release-notes': true,
        'configure-release-notes': { headline: '', description: '', list: [{ text }] },
      });
    await publish('Old news');
    await shopper.open();
    await page.getByTestId('home').tap({ trial: true });

    await page.evaluate(() => localStorage.setItem('LastShownReleaseNotesVersion', '0.0.1'));
    await publish('New news');
    await sandbox.rule({ path: '/msdk/*', times: 'always', action: { type: 'delay', ms: 2000 } });
    await shopper.open();
    await shopper.see('New news');
  },
);
