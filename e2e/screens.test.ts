import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey } from './harness';

journey('a reload comes back to the open screen, and the way back leads home', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Find a Store' }).tap();
  await page.waitForURL('/StoreLocator');
  await page.reload();
  await page.getByRole('button', { name: 'Go back' }).tap();
  await page.getByTestId('home').last().waitFor();
});

journey('a guest opens the menu, changes his mind about signing in, and is home again', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Hi, Guest' }).tap();
  await page.getByRole('button', { name: 'Address Book' }).tap();
  await page.getByText('Account Needed').waitFor();
  await page.getByRole('button', { name: 'Sign Up' }).last().tap();
  await page.waitForURL('/SignUp');
  await page.getByRole('button', { name: 'Go back' }).last().tap();
  await page.waitForURL('/');
  await page.getByRole('button', { name: 'Hi, Guest' }).waitFor();
});

/** As fast as no screen changes. */
async function tapTwice(page: Page, name: string) {
  const button = page.getByRole('button', { name }).last();
  await button.tap({ trial: true });
  const { x, y } = (await button.boundingBox()) ?? assert.fail();
  await page.touchscreen.tap(x + 10, y + 10);
  await page.touchscreen.tap(x + 10, y + 10);
}

journey('a hasty second tap does not reach the next screen', async ({ page }) => {
  await page.goto('/VehicleGarage');
  await tapTwice(page, 'Add Vehicle');
  await page.getByText('Select Vehicle Type').waitFor();
  await tapTwice(page, 'Go back');
  await page.getByText('Your Garage is Empty').tap({ trial: true });
  assert.equal(new URL(page.url()).pathname, '/VehicleGarage');

  // Behind the rows of the tray lie buttons of the home screen.
  await page.setViewportSize({ width: 320, height: 568 });
  await page.goto('/');
  await page.getByRole('button', { name: 'Contact' }).tap();
  await tapTwice(page, 'Text Customer Support');
  await page.getByTestId('home').last().tap({ trial: true });
  assert.equal(new URL(page.url()).pathname, '/');
});

journey('the Tab key stays on the open screen', async ({ page }) => {
  await page.goto('/VehicleGarage');
  await page.getByRole('button', { name: 'Add Vehicle' }).tap({ trial: true });
  const reached = new Set();
  for (let press = 0; press < 6; press++) {
    await page.keyboard.press('Tab');
    reached.add(await page.evaluate(() => document.activeElement?.getAttribute('aria-label')));
  }
  assert.deepEqual([...reached].filter(Boolean), ['Go back', 'Add Vehicle']);
});
