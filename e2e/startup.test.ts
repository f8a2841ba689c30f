/*
 * Starts the app in conditions that keep it from simply opening, such as a failed sign-in, no
 * network, maintenance or an ended session, and checks what it shows instead. The sandbox creates
 * most of these conditions, before the start or while the app runs. Where a condition ends, the
 * journey also checks that the app carries on without being opened again.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey } from './harness';

/**
 * Waits until the home screen is usable, which it isn't behind the splash. During a replacement there are
 * two.
 */
const useHome = (page: Page) => page.getByTestId('home').last().tap({ trial: true });

journey('the app starts although the first sign-in fails', async ({ shopper, sandbox, page }) => {
  await sandbox.fail('/auth');
  await shopper.open();
  await useHome(page);
  const logins = await sandbox.journal('/auth');
  // Exactly one failure and one successful retry; a further sign-in would fail the check too.
  assert.deepEqual(
    logins.map(({ status }) => status),
    [500, 200],
  );
});

journey('the app waits for the internet', async ({ shopper, sandbox, page }) => {
  await sandbox.delay('/msdk/*', 500);
  // The delayed answer leaves time to go offline before the app signs in. Both waits for requests
  // are set up before what triggers them, so neither can be missed.
  await Promise.all([page.waitForRequest(/msdk/), shopper.open()]);
  const signIn = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/auth'));
  await page.context().setOffline(true);
  await signIn;
  await shopper.see('No Network');
  // `count` doesn't wait, so it is only meaningful once the message is there.
  assert.equal(await page.getByTestId('home').count(), 0);
  await page.context().setOffline(false);
  await useHome(page);
});

journey('announced maintenance closes the running app, and ends', async ({ shopper, sandbox, page }) => {
  // Has to precede the start, so that the app's timers run on the controlled clock.
  await page.clock.install();
  await shopper.open();
  await useHome(page);
  await sandbox.setFlags({ 'enable-maintenance-mode': true });
  // Skips six minutes, in which the app has to notice the flag by itself.
  await page.clock.fastForward('06:00');
  await shopper.see("We'll Be Right Back!");
  await sandbox.setFlags({ 'enable-maintenance-mode': false });
  await page.clock.fastForward('06:00');
  await useHome(page);
});

journey('an app that is too old asks for its update', async ({ shopper, sandbox, page }) => {
  await sandbox.setFlags({ 'configure-app-settings-min-version': '999.0.0' });
  await shopper.open();
  await shopper.see('Time to Update');
  await page.getByLabel('Update Application Button').tap({ trial: true });
});

journey('a rate-limited app pauses until the user returns', async ({ shopper, sandbox }) => {
  await shopper.open();
  await shopper.see('Please Choose a Store');
  await sandbox.rule({ path: '/vehicles/types', times: 'always', action: { type: 'tooMany' } });
  // The screen tries three times, which the build still allows. The fourth rejection exceeds the limit.
  await shopper.tap(/^Add a Vehicle/);
  await shopper.see('Search for Vehicle');
  await shopper.tap('Go back');
  await shopper.tap(/^Add a Vehicle/);
  await shopper.see('Ugh, this is frustrating!');
  // Lifted before the return, which has to load the vehicle types without another tap.
  await sandbox.clearRules();
  await shopper.leaveAndReturn();
  await shopper.see('Select Vehicle Type');
});

journey('a user whose session has ended is told so and can sign in', async ({ shopper }) => {
  await shopper.hasExpiredSession();
  await shopper.open();
  // Home loads a member's cart, which reveals the expired session.
  await shopper.see('You have been logged out due to inactivity.');
  await shopper.reach('Login');
});
