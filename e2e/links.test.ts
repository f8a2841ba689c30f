import assert from 'node:assert/strict';
import { journey } from './harness';

const shop = 'https://www.orv-shop.example';

journey('links to the website open the screens that show the same', async ({ shopper, page }) => {
  for (const [link, screen, params = ''] of [
    [`${shop}/p/some-pads/12345-P?utm_source=mail`, 'ProductDetails', '"12345"'],
    ['/c3/oil-filters/15341', 'Products', '"groupId":"15341"'],
    ['/brands/kelmont', 'Products', '"name":"Kelmont"'],
    ['/o/summer-sale', 'DynamicPage', '"WEB_O_SUMMER_SALE"'],
    ['/r/how-to/oil?x=1', 'AdvicePage', '"/r/how-to/oil?x=1"'],
    // The reset key has expired.
    ['/web/ResetPasswordAction?resetKey=old', 'PasswordReset'],
    ['/projects/brakes', 'SelfServedBundleBuilderOverviewScreen'],
    // Only users with an account have rewards.
    ['/web/VelmoraRewards#offers', 'Login'],
  ] as const) {
    await shopper.follow(link);
    await shopper.reach(screen);
    const query = decodeURIComponent(new URL(page.url()).search);
    assert.ok(query.includes(params), `${link} leads to ${query}`);
  }
});

journey('links that lead nowhere end on the home screen', async ({ shopper, sandbox, page }) => {
  for (const link of ['/p/some-pads/none', '/brands/%', '/projects/..%2f..%2fuser', '/web/SearchResults']) {
    await shopper.follow(link);
    await page.waitForURL(/campaignData/);
    assert.equal(new URL(page.url()).pathname, '/');
  }
  assert.deepEqual(
    (await sandbox.journal('/selfServiceBuilders/*')).map(({ status }) => status),
    [404],
  );
});

journey('all other links wait for the user, and none runs code', async ({ shopper, page }) => {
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
    await shopper.follow(link);
    await page.getByRole('heading', { name: question }).waitFor();
    if (opened) {
      const tab = page.context().waitForEvent('page');
      await shopper.tap('Okay');
      assert.equal(new URL((await tab).url()).pathname, opened);
      await (await tab).close();
    } else {
      await shopper.tap('Cancel');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
    }
    assert.equal(new URL(page.url()).pathname, '/');
  }
});

journey('the link of a notification opens its screen', async ({ shopper }) => {
  await shopper.open('DebugDashboard');
  await shopper.tap(shopper.text('Send Native Event With URL'));
  await shopper.reach('ProductDetails');
});
