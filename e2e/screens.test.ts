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

/** Returns taps on a button's place, each at so many milliseconds by the events' own clock: the browser may be busy. */
async function aimAt(page: Page, name: string | RegExp) {
  const button = page.getByRole('button', { name }).last();
  await button.tap({ trial: true });
  const { x, y } = (await button.boundingBox()) ?? assert.fail();
  const browser = await page.context().newCDPSession(page);
  const start = Date.now();
  return async (milliseconds: number) => {
    const timestamp = (start + milliseconds) / 1000;
    const touchPoints = [{ x: x + 10, y: y + 10 }];
    await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
    await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
}

/** Without a pause, the second tap comes before any screen changes. */
async function tapTwice(page: Page, name: string | RegExp, pause = 0) {
  const tapAt = await aimAt(page, name);
  await tapAt(0);
  await wait(pause);
  await tapAt(pause);
}

journey('a hasty second tap does not reach the next screen', async ({ shopper, page }) => {
  await shopper.open('VehicleWizard');
  // The years lie where the vehicle types were.
  await tapTwice(page, 'Car', 250);
  await page.getByText('2014').tap({ trial: true });
  assert.equal(new URL(page.url()).pathname, '/VehicleWizardYear');
});

journey('the back arrow and the tabs answer each tap, however quick', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await shopper.tap('Add Vehicle');
  await shopper.tap('Car');
  await shopper.see('2014');
  const tapArrow = await aimAt(page, 'Go back');
  for (const [index, screen] of (['VehicleWizard', 'VehicleGarage', 'Home'] as const).entries()) {
    await tapArrow(index * 150);
    await shopper.reach(screen);
    // The browser's history, which no phone has, takes only one step at a time.
    await wait(200);
  }
  const tapSearch = await aimAt(page, 'Search Parts');
  const tapTab = await aimAt(page, 'Hi, Guest');
  for (const [index, isOpen] of [true, false, true].entries()) {
    await tapTab(index * 150);
    await page.getByRole('button', { name: 'Hi, Guest', expanded: isOpen }).last().waitFor();
  }
  // The screen takes taps while the tray still slides away.
  await shopper.tap('Close Tray');
  await tapSearch(450);
  await shopper.reach('Search');
});

journey('the back arrow works from the start while a screen loads', async ({ shopper, page, sandbox }) => {
  await shopper.isSignedIn();
  await shopper.open();
  await sandbox.delay('/user/addresses', 60_000);
  await shopper.tap(/^Hi, /);
  await shopper.tap('Address Book');
  await page.getByRole('dialog', { name: 'Loading' }).waitFor();
  const tapArrow = await aimAt(page, 'Go back');
  await tapArrow(0);
  await shopper.reach('Home');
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

journey('in a split screen, the menu and the vehicle tray keep to the window', async ({ shopper, page }) => {
  // A member with several vehicles.
  await shopper.isSignedIn();
  await shopper.hasVehicle('2014 Honda Accord 2.4L');
  await page.setViewportSize({ width: 390, height: 420 });
  await shopper.open();
  await shopper.tap(/^Hi, /);
  await shopper.tap('Close Tray');
  await shopper.tap(/^Hi, /);
  await shopper.tap(/^2014 .*Accord/);
  await shopper.see('Select a Vehicle');
  await shopper.tap('Close Tray');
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
