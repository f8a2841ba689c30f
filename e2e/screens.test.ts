import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { firstValueFrom } from 'rxjs';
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

/** Taps twice at one spot; without a pause, faster than any screen changes. */
async function tapTwice(page: Page, name: string | RegExp, pause = 0) {
  const button = page.getByRole('button', { name }).last();
  await button.tap({ trial: true });
  const { x, y } = (await button.boundingBox()) ?? assert.fail();
  await page.touchscreen.tap(x + 10, y + 10);
  await wait(pause);
  await page.touchscreen.tap(x + 10, y + 10);
}

journey('a hasty second tap does not reach the next screen', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await tapTwice(page, 'Add Vehicle');
  await shopper.see('Select Vehicle Type');
  await tapTwice(page, 'Go back', 250);
  await page.getByText('Your Garage is Empty').tap({ trial: true });
  assert.equal(new URL(page.url()).pathname, '/VehicleGarage');
});

journey('a double tap opens a tray, and neither chooses in it nor closes it', async ({ shopper, page }) => {
  for (const name of ['2013 Subaru Forester', '2015 Toyota Camry', '2019 Subaru Forester'])
    await shopper.hasVehicle(name);
  const chosen = await shopper.hasVehicle('2014 Honda Accord 2.4L');
  await shopper.open();
  for (const pause of [60, 250]) {
    await tapTwice(page, /^2014 Accord/, pause);
    await shopper.see('Select a Vehicle');
    // Long enough for a choice to be saved, or for the tray to close.
    await wait(1000);
    await shopper.tap('Close Tray');
    await shopper.seeNo('Select a Vehicle');
  }
  assert.equal((await firstValueFrom(shopper.api.garage.getGarage())).defaultVehicleId, chosen.id);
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
