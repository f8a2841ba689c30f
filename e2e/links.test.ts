import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey } from './harness';

const shop = 'https://www.orv-shop.example';

/** Starts the app as another app would that hands it the link. */
const follow = (page: Page, link: string) => page.goto(`/?${new URLSearchParams({ link })}`);

journey('links to the website open the screens that show the same', async ({ page }) => {
  for (const [link, screen, params = ''] of [
    [`${shop}/p/some-pads/12345-P?utm_source=mail`, 'ProductDetails', '"12345"'],
    ['/c3/oil-filters/15341', 'Products', '"groupId":"15341"'],
    ['/brands/kelmont', 'Products', '"name":"Kelmont"'],
    ['/o/summer-sale', 'DynamicPage', '"WEB_O_SUMMER_SALE"'],
    ['/r/how-to/oil?x=1', 'AdvicePage', '"/r/how-to/oil?x=1"'],
    // Its key has run out.
    ['/web/ResetPasswordAction?resetKey=old', 'PasswordReset'],
    ['/projects/brakes', 'SelfServedBundleBuilderOverviewScreen'],
    // Only users with an account have rewards.
    ['/web/VelmoraRewards#offers', 'Login'],
  ] as const) {
    await follow(page, link);
    await page.waitForURL(({ pathname }) => pathname === `/${screen}`);
    const query = decodeURIComponent(new URL(page.url()).search);
    assert.ok(query.includes(params), `${link} leads to ${query}`);
  }
});

journey('links that lead nowhere end on the home screen', async ({ page, sandbox }) => {
  for (const link of ['/p/some-pads/none', '/brands/%', '/projects/..%2f..%2fuser', '/web/SearchResults']) {
    await follow(page, link);
    await page.waitForURL(/campaignData/);
    assert.equal(new URL(page.url()).pathname, '/');
  }
  assert.deepEqual(
    (await sandbox.journal('/selfServiceBuilders/*')).map(({ status }) => status),
    [404],
  );
});

journey('all other links wait for the user, and none runs code', async ({ page }) => {
  const website = '/__sandbox/www.orv-shop.example';
  for (const [link, question, opened] of [
    [
      'https://parts.example/p/some-pads/12345-P',
      'Open Link?',
      '/__sandbox/parts.example/p/some-pads/12345-P',
    ],
    ['//parts.example/', 'Open Link?', '/__sandbox/parts.example/'],
    ['javascript:alert(1)', 'Go to Website?', `${website}/javascript:alert(1)`],
    ['/c5/nowhere', 'Go to Website?', `${website}/c5/nowhere`],
    ['https://%/', 'Go to Website?'],
  ] as const) {
    await follow(page, link);
    await page.getByRole('heading', { name: question }).waitFor();
    if (opened) {
      const tab = page.context().waitForEvent('page');
      await page.getByRole('button', { name: 'Okay' }).tap();
      assert.equal(new URL((await tab).url()).pathname, opened);
      await (await tab).close();
    } else {
      await page.getByRole('button', { name: 'Cancel' }).tap();
      await page.getByRole('dialog').waitFor({ state: 'detached' });
    }
    assert.equal(new URL(page.url()).pathname, '/');
  }
});

journey('the link of a notification opens its screen', async ({ page }) => {
  await page.goto('/DebugDashboard');
  await page.getByText('Send Native Event With URL').tap();
  await page.waitForURL(({ pathname }) => pathname === '/ProductDetails');
});
