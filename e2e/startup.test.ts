import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import type { Rule } from '../sandbox/control/rules';
import { journey } from './harness';

/** Waits until the home screen can be used: behind the splash it can't. While one replaces another there are two. */
const useHome = (page: Page) => page.getByTestId('home').last().tap({ trial: true });

/** As if the user had gone to another app and come back. */
const leaveAndReturn = (page: Page) =>
  page.evaluate(() => {
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

const withFlag = (flag: string, value: string | boolean): Rule => ({
  path: '/msdk/*',
  times: 'always',
  action: { type: 'fail', status: 200, body: { [flag]: { version: 2, value } } },
});

journey('the app starts although the first sign-in fails', async ({ page, sandbox }) => {
  await sandbox.rule({ path: '/auth', action: { type: 'fail', status: 500 } });
  await page.goto('/');
  await useHome(page);
  const logins = await sandbox.journal('/auth');
  assert.deepEqual(
    logins.map(({ status }) => status),
    [500, 200],
  );
});

journey('the app waits for the internet', async ({ page, sandbox }) => {
  await sandbox.rule({ path: '/msdk/*', action: { type: 'delay', ms: 500 } });
  await Promise.all([page.waitForRequest(/msdk/), page.goto('/')]);
  const signIn = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/auth'));
  await page.context().setOffline(true);
  await signIn;
  await page.getByText('No Network').waitFor();
  assert.equal(await page.getByTestId('home').count(), 0);
  await page.context().setOffline(false);
  await useHome(page);
});

journey('announced maintenance closes the running app, and ends', async ({ page, sandbox }) => {
  await page.clock.install();
  await page.goto('/');
  await useHome(page);
  await sandbox.rule(withFlag('enable-maintenance-mode', true));
  await page.clock.fastForward('06:00');
  await page.getByText("We'll Be Right Back!").waitFor();
  await sandbox.clearRules();
  await page.clock.fastForward('06:00');
  await useHome(page);
});

journey('an app that is too old asks for its update', async ({ page, sandbox }) => {
  await sandbox.rule(withFlag('configure-app-settings-min-version', '999.0.0'));
  await page.goto('/');
  await page.getByText('Time to Update').waitFor();
  await page.getByLabel('Update Application Button').tap({ trial: true });
});

journey('a shop that refuses too many calls rests until the user comes back', async ({ page, sandbox }) => {
  await page.goto('/');
  await useHome(page);
  await sandbox.rule({ path: '*', times: 'always', action: { type: 'tooMany' } });
  await page.getByText('Ugh, this is frustrating!').waitFor();
  await sandbox.clearRules();
  await leaveAndReturn(page);
  await useHome(page);
});

journey('a user whose session has ended is told so and can sign in', async ({ page }) => {
  await page.addInitScript(() => {
    const keep = (key: string, payload: object) => sessionStorage.setItem(key, JSON.stringify({ payload }));
    keep('UserState_UserProfile', { userId: '1', type: 'registered' });
    keep('UserState_IdentityTokens', { token: 'refused' });
  });
  await page.goto('/');
  await useHome(page);
  await leaveAndReturn(page);
  await page.getByText('You have been logged out due to inactivity.').waitFor();
  await page.waitForURL(/login/i);
});
