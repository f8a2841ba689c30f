import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { firstValueFrom as get } from 'rxjs';
import { journey } from './harness';
import { scrollHome } from './scrollHome';

const heading = (page: Page, name: string) =>
  page.getByTestId('home').getByRole('heading', { name, exact: true });

const scrollTo = (page: Page, top: number) =>
  page.getByTestId('home_scroll').evaluate((column, y) => {
    column.scrollTop = y;
  }, top);

const carousels = [
  'Projects & Recommenders',
  'Bundles & Offers',
  'Project Advice',
  'Accessories',
  'Performance Brands',
];

journey(
  'a new guest shares their location and is given a store',
  async ({ shopper, sandbox, page, analytics }) => {
    await shopper.wasNotAskedForLocation();
    await shopper.open();
    await shopper.see('Find the Right Parts Near You');
    await shopper.tap('Enable Location');
    await shopper.tap('Columbus, OH');
    await shopper.see('We assigned you a store near you.');
    await shopper.see('212 East Long Street');
    const pricing = await sandbox.journal('/user/pricingState');
    assert.ok(pricing.some((request) => JSON.stringify(request).includes('39.9702')));
    await analytics.sent('Home');
    await scrollHome(page);
    for (const name of carousels) await shopper.see(heading(page, name));

    await shopper.tap('Add a Vehicle to See Exact Fit Parts');
    await shopper.see('Select Vehicle Type');
  },
);

journey(
  'a member is asked about the location, then about notifications, and about neither again',
  { flags: { 'enable-push-notifications-permissions': true } },
  async ({ shopper, page }) => {
    // A headless browser has notifications blocked.
    await page.addInitScript("Object.defineProperty(Notification, 'permission', { value: 'default' })");
    await shopper.isSignedIn('club');
    await shopper.wasNotAskedForLocation();
    await shopper.open();
    await shopper.tap('Not Now');
    await shopper.tap('Maybe Later');
    await shopper.seeNo('Enable Notifications');

    await shopper.open();
    await shopper.see(heading(page, 'Velmora'));
    await shopper.tap('Search Parts');
    await shopper.reach('Search');
  },
);

journey(
  'vehicle and store are changed in the trays, also from the compact header',
  async ({ shopper, page, analytics }) => {
    const forester = await shopper.hasVehicle('2019 Subaru Forester');
    await shopper.hasVehicle('2014 Honda Accord 2.4L');
    await shopper.hasStore('1202');
    await shopper.isAt('1201');
    await shopper.open();
    await shopper.tap(/^2014 Accord/);
    await shopper.tap(/^2019 Subaru Forester/);
    await shopper.seeNo('Select a Vehicle');
    await shopper.see('2019 Forester');
    assert.equal((await get(shopper.api.garage.getGarage())).defaultVehicleId, forester.id);

    await shopper.tap(/^1180 North High Street/);
    await shopper.tap(/East Long Street - 1201/);
    await shopper.see('212 East Long Street');
    await shopper.seeNo('Select Your Store');
    assert.equal(await get(shopper.api.store.getDefaultStoreId()), '1201');

    await scrollTo(page, 600);
    await shopper.tap('Stores');
    await shopper.tap('Close Tray');
    await analytics.sent('GA Event', { event_action: 'store tray 1201', event_label: 'exit' });
    await shopper.tap('Stores');
    await shopper.tap('Store Finder');
    await analytics.sent('GA Event', { event_action: 'store tray 1201', event_label: 'store finder' });
    await shopper.tap('Go back');

    await shopper.tap('Manage Vehicles');
    await shopper.tap('Manage Garage');
    await shopper.reach('VehicleGarage');
    await shopper.tap('Go back');

    await scrollTo(page, 0);
    await shopper.seeNo(shopper.control('Manage Vehicles'));
    await shopper.tap('Scan a Product Barcode');
    await shopper.tap('Bar/QR-Code to Lookup Product');
    await shopper.reach('ProductBarcodeScanner');
  },
);

journey('whichever request fails, the other sections stay', async ({ shopper, sandbox, page }) => {
  await shopper.isSignedIn('vip');
  await shopper.hasVehicle('2014 Honda Accord 2.4L');
  await shopper.hasStore('1202');
  const sections = {
    store: shopper.text('1180 North High Street'),
    vehicle: shopper.text('2014 Accord'),
    orders: shopper.text(/^Order No/),
    loyalty: heading(page, 'Velmora'),
    builders: heading(page, 'Projects & Recommenders'),
    brands: heading(page, 'Performance Brands'),
    recommendations: heading(page, 'May We Suggest'),
  };
  const failures: [path: `/${string}`, lost?: keyof typeof sections][] = [
    ['/user/defaultStoreId', 'store'],
    ['/user/vehicles', 'vehicle'],
    ['/cart/partialItems'],
    ['/user/savedProducts'],
    ['/stores/1202', 'store'],
    ['/user/orders', 'orders'],
    ['/velmora/*', 'loyalty'],
    ['/productCards', 'builders'],
    ['/recommendations/products', 'recommendations'],
  ];
  for (const [path, lost] of failures) {
    await sandbox.clearRules();
    await sandbox.fail(path, { status: 400, times: 'always' });
    await Promise.all([
      page.waitForResponse(
        (response) => response.status() === 400 && response.url().includes(path.replace('*', '')),
      ),
      shopper.open().then(() => scrollHome(page)),
    ]);
    for (const [name, section] of Object.entries(sections)) if (name !== lost) await shopper.see(section);
  }
});

journey('flags move and remove sections while the screen is shown', async ({ shopper, sandbox, page }) => {
  const getTopCarousel = () =>
    page
      .getByRole('heading', { name: /^(Bundles & Offers|Velmora)$/ })
      .first()
      .textContent();
  await shopper.hasVehicle();
  await page.clock.install();
  await shopper.open();
  await scrollHome(page);
  await shopper.see(heading(page, 'May We Suggest'));
  assert.equal(await getTopCarousel(), 'Velmora');

  await sandbox.setFlags({
    'enable-bundles-and-offers-carousel-below-top-categories': true,
    'enable-home-product-recommendations': false,
  });
  await page.clock.fastForward('06:00');
  await shopper.seeNo(heading(page, 'May We Suggest'));
  assert.equal(await getTopCarousel(), 'Bundles & Offers');
});

journey('a returning shopper can use the screen before any response', async ({ shopper, page }) => {
  await shopper.hasVehicle();
  await shopper.hasStore();
  await shopper.open();
  await shopper.see('Brake Job Builder');

  // Held in the page. Delayed by the sandbox, they would take all six of the browser's connections and block the scripts.
  await page.addInitScript(() => {
    const { fetch } = window;
    XMLHttpRequest.prototype.send = () => {};
    window.fetch = (input, init) =>
      new Request(input).url.startsWith(origin) ? fetch(input, init) : new Promise(() => {});
  });
  await page.reload();
  await scrollHome(page);
  await shopper.see(heading(page, 'Performance Brands'));
  assert.equal(await page.getByTestId('home_card_skeleton').count(), 2);
  await shopper.tap('Search Parts');
  await shopper.reach('Search');
});

journey('the keyboard alone reaches the sections that mount on the way', async ({ shopper, page }) => {
  await shopper.hasVehicle();
  await shopper.open();
  await shopper.see('Brake Job Builder');
  const last = heading(page, 'May We Suggest');
  for (let presses = 0; presses < 200 && !(await last.isVisible()); presses++)
    await page.keyboard.press('Tab');
  await shopper.see(last);
});
