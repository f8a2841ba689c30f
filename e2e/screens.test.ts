import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey } from './harness';

journey('a reload comes back to the open screen, and the way back leads home', async ({ shopper, page }) => {
  await shopper.open();
  await shopper.tap('Please Choose a Store');
  await shopper.reach('StoreLocator');
  await page.reload();
  await shopper.tap('Go back');
  await page.getByTestId('home').last().waitFor();
});

journey('a guest opens the menu, decides against signing in, and is home again', async ({ shopper }) => {
  await shopper.open();
  await shopper.tap('Hi, Guest');
  await shopper.tap('Address Book');
  await shopper.see('Account Needed');
  await shopper.tap('Sign Up');
  await shopper.reach('SignUp');
  await shopper.tap('Go back');
  await shopper.reach('Home');
  await shopper.see(shopper.control('Hi, Guest'));
});

/** Taps twice, faster than any screen changes. */
async function tapTwice(page: Page, name: string) {
  const button = page.getByRole('button', { name }).last();
  await button.tap({ trial: true });
  const { x, y } = (await button.boundingBox()) ?? assert.fail();
  await page.touchscreen.tap(x + 10, y + 10);
  await page.touchscreen.tap(x + 10, y + 10);
}

journey('a hasty second tap does not reach the next screen', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await tapTwice(page, 'Add Vehicle');
  await shopper.see('Select Vehicle Type');
  await tapTwice(page, 'Go back');
  await page.getByText('Your Garage is Empty').tap({ trial: true });
  assert.equal(new URL(page.url()).pathname, '/VehicleGarage');
});

// On a small screen, the home screen's buttons are behind the tray's rows.
journey(
  'a hasty second tap does not reach through a tray',
  { screen: 'small' },
  async ({ shopper, page }) => {
    await shopper.open();
    await shopper.tap('Contact');
    await tapTwice(page, 'Text Customer Support');
    await page.getByTestId('home').last().tap({ trial: true });
    assert.equal(new URL(page.url()).pathname, '/');
  },
);

journey('the Tab key stays on the open screen', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await page.getByRole('button', { name: 'Add Vehicle' }).tap({ trial: true });
  const reached = new Set();
  for (let press = 0; press < 6; press++) {
    await page.keyboard.press('Tab');
    reached.add(await page.evaluate(() => document.activeElement?.getAttribute('aria-label')));
  }
  assert.deepEqual([...reached].filter(Boolean), ['Go back', 'Add Vehicle']);
});
