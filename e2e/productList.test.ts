import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { firstValueFrom } from 'rxjs';
import type { sandboxControl } from '../sandbox/control/sandboxControl';
import { productNumbered } from '../sandbox/seed/products';
import { journey } from './harness';
import type { Shopper } from './shopper';

const withFirebase = { flags: { 'enable-firebase-event-data-collection': true } };

const searchFor = (shopper: Shopper, phrase: string) =>
  shopper.follow(`https://www.orv-shop.example/web/SearchResults?searchTerm=${encodeURIComponent(phrase)}`);

/** The list's searches. The details have one of their own, for interchangeable parts. */
const searchesIn = async (sandbox: ReturnType<typeof sandboxControl>) =>
  (await sandbox.journal('/search'))
    .map(({ url }) => new URL(url).searchParams)
    .filter((query) => !query.has('interchangePartNumber'));

const listOf = (page: Page) => page.getByLabel('Products List');
const row = (page: Page, number: number) => page.getByLabel(`Product ${number}`, { exact: true });
const buttonOf = (card: Locator, name: string) => card.getByRole('button', { name, exact: true });
const nameOf = (card: Locator) => card.getByTestId('Product Name').innerText();

/** Scrolls, half a screen a frame, until a row is at the top or the list's end. Pages load on the way. */
const scrollToRow = (page: Page, number: number) =>
  page.waitForFunction((wanted) => {
    const list = document.querySelector('[aria-label="Products List"]');
    const rows = [...(list?.querySelectorAll('[role="group"][aria-label^="Product "]') ?? [])];
    const numberOf = (one?: Element) => Number(one?.getAttribute('aria-label')?.slice('Product '.length));
    const found = rows.find((one) => numberOf(one) === wanted);
    if (found) found.scrollIntoView({ block: 'center' });
    else list?.scrollBy(0, (Math.sign(wanted - numberOf(rows[0])) * list.clientHeight) / 2);
    return !!found;
  }, number);

journey(
  'a list pages to its end, and keeps its place under the details',
  withFirebase,
  async ({ shopper, sandbox, page, analytics }) => {
    await shopper.hasStore();
    await searchFor(shopper, 'wiper');
    await shopper.see('30 Results');
    const { data } = await analytics.sent('view_item_list', { item_list_id: 'search plp' });
    assert.equal((data.items as { price?: number }[]).filter(({ price }) => price).length, 10);

    // A later page fails silently, and is requested again on the next scroll.
    await sandbox.fail('/search', { status: 400 });
    const failure = page.waitForResponse((response) => response.url().includes('/search?') && !response.ok());
    await scrollToRow(page, 10);
    await listOf(page).evaluate((list) => list.scrollBy(0, list.clientHeight));
    await failure;
    await scrollToRow(page, 1);
    await scrollToRow(page, 30);
    assert.equal(await shopper.text(/^Oops/).count(), 0);
    assert.deepEqual(
      (await searchesIn(sandbox)).map((query) => query.get('offset')),
      ['0', '10', '10', '20'],
    );
    const stockRequests = await sandbox.journal('/inventory');
    assert.ok(stockRequests.length <= 4, `${stockRequests.length} requests for the stock of three pages`);

    await scrollToRow(page, 25);
    const name = row(page, 25).getByTestId('Product Name');
    const place = await name.boundingBox();
    await name.tap();
    await shopper.reach('ProductDetails');
    await shopper.tap('Go back');
    await shopper.reach('Products');
    await shopper.see(shopper.inFront(name));
    assert.equal((await name.boundingBox())?.y, place?.y);
    assert.equal((await searchesIn(sandbox)).length, 4);
  },
);

journey(
  'a card keeps what it holds, and passes nothing to the product that takes its row',
  async ({ shopper, page }) => {
    await shopper.hasStore();
    await searchFor(shopper, 'wiper');
    const shipping = (card: Locator) =>
      card.getByRole('radio', { name: /^(Standard Delivery|Ship)/, checked: true });
    await row(page, 2).getByRole('radio').last().tap();
    await shipping(row(page, 2)).waitFor();

    // The save is held back until the first rows have been recycled.
    let release = () => {};
    const held = new Promise<void>((resolve) => {
      release = resolve;
    });
    await page.context().route(/\/cart\/items?$/, (route) => held.then(() => route.continue()));
    const saved = productNumbered('QB26');
    await buttonOf(row(page, 1), 'Add to Cart').tap();
    const spinners = listOf(page).locator('button[aria-busy="true"]');
    await spinners.waitFor();
    const firstViews = await Promise.all([1, 2].map((number) => row(page, number).elementHandle()));
    await scrollToRow(page, 15);
    await buttonOf(row(page, 15), 'Add to Cart').and(page.locator(':enabled')).waitFor();
    for (const view of firstViews) {
      const label = await view?.evaluate((one) => one.isConnected && one.getAttribute('aria-label'));
      assert.match(String(label), /^Product \d\d$/, 'The row was not recycled');
    }
    await spinners.first().waitFor({ state: 'detached' });
    assert.equal(await shipping(listOf(page)).count(), 0);

    // Back in view, each has what it had.
    await scrollToRow(page, 1);
    await shipping(row(page, 2)).waitFor();
    await row(page, 1).locator('button[aria-busy="true"]').waitFor();
    await scrollToRow(page, 15);

    const cartLoaded = page.waitForResponse(/\/cart\/(partial|light)/);
    release();
    await cartLoaded;
    assert.equal(
      await listOf(page)
        .getByText(/^(Added.*|View in Cart)$/)
        .count(),
      0,
    );
    await scrollToRow(page, 1);
    await buttonOf(row(page, 1), 'View in Cart').waitFor();
    const { partialOrderItems } = await firstValueFrom(shopper.api.cart.getPartialOrderItems());
    assert.deepEqual(
      partialOrderItems.map(({ productId, quantity }) => [productId, quantity]),
      [[saved.id, 1]],
    );
  },
);

journey('a list is sorted and filtered, and its pills undo that', async ({ shopper, sandbox, page }) => {
  await searchFor(shopper, 'brake pads');
  await shopper.tap('104 Results, Sort & Filter');
  await shopper.choose('Sort By', 'Brand (Z-A)');
  await shopper.tap(/^Brand( Select.*)?$/);
  await shopper.tap('Brand Dovrell');
  await shopper.tap('Brand Haldrix');
  await shopper.tap('Category Select Category');
  await shopper.tap('Brake Pads & Shoes (104) Toggle');
  await shopper.tap('categoryPath Brake Pads');
  await shopper.tap('Set 4 stars and up rating');
  await shopper.tap('View Results Button');
  await shopper.see(shopper.control('Clear Haldrix Filter'));
  assert.match(await nameOf(row(page, 1)), /^Haldrix/);

  for (const pill of ['Haldrix', '4 Star']) await shopper.tap(`Clear ${pill} Filter`);
  await shopper.see(shopper.control('Clear Dovrell Filter'));
  assert.match(await nameOf(row(page, 1)), /^Dovrell/);
  for (const pill of ['Brake Pads', 'Dovrell']) await shopper.tap(`Clear ${pill} Filter`);
  await shopper.see('104 Results');
  assert.equal((await searchesIn(sandbox)).length, 6);

  // Going back applies nothing, not even a reset.
  await shopper.tap('Brand (Z-A)');
  await shopper.tap('Reset Refinement');
  await shopper.see('Best Match');
  await shopper.tap('Go back');
  await shopper.reach('Products');
  await shopper.see(shopper.control('Brand (Z-A)'));
  assert.equal((await searchesIn(sandbox)).length, 6);
});

journey('a list follows the vehicle', withFirebase, async ({ shopper, sandbox, analytics }) => {
  const camry = await shopper.hasVehicle('2015 Toyota Camry');
  const accord = await shopper.hasVehicle();
  await searchFor(shopper, 'brake pads');
  await shopper.see(shopper.control('Clear Exact Fit Filter'));
  await shopper.tap('2014 Accord');
  await shopper.tap('Selected Vehicle 2014 Accord');
  await shopper.tap('2015 Camry');
  await shopper.tap('View Results Button');
  await shopper.tap('YES!');
  await shopper.see('Default vehicle updated.');
  await shopper.tap('Clear 2015 Camry Filter');
  await shopper.see('No Vehicle');
  await shopper.see('104 Results');
  await analytics.sent('toggle_click', { page_detail: 'search - brake pads' });
  assert.deepEqual(
    (await searchesIn(sandbox)).map((query) => query.get('vehicle[id]')),
    [accord.id, camry.id, null],
  );
  assert.equal((await firstValueFrom(shopper.api.garage.getGarage())).defaultVehicleId, camry.id);
});

journey(
  'a link that starts the app for a member keeps its filters, and finds their vehicle and store',
  { flags: { 'enable-plp-category-details': true } },
  async ({ shopper, sandbox, page }) => {
    await shopper.isSignedIn();
    await shopper.hasStore();
    await shopper.follow(
      'https://www.orv-shop.example/c3/windshield-wiper-blades/15566?filterValue=MFR_uFilter:Quillane',
    );
    await shopper.see('Wipers that streak?');
    await shopper.see(shopper.control('Clear 2014 Accord Filter'));
    await shopper.see(shopper.control('Clear Quillane Filter'));
    await row(page, 1)
      .getByText(/212 East Long/)
      .waitFor();
    assert.equal((await searchesIn(sandbox)).length, 1);
  },
);

journey('a phrase is corrected, or leads to a category or a new vehicle', async ({ shopper, sandbox }) => {
  await searchFor(shopper, 'batery');
  await shopper.see('No results for “batery”. Displaying results for “battery”.');
  await searchFor(shopper, 'breaks');
  await shopper.see('1 Result');
  await sandbox.clearJournal();
  await shopper.tap('Did you mean brakes?');
  await shopper.see(/^\d{3} Results$/);
  assert.deepEqual(
    (await searchesIn(sandbox)).map((query) => query.get('term')),
    ['brakes'],
  );

  await sandbox.clearJournal();
  await searchFor(shopper, 'wipers');
  await shopper.see(shopper.control('Windshield Wiper Blades'));
  await shopper.see('30 Results');
  assert.deepEqual(
    (await searchesIn(sandbox)).map((query) => query.get('term') ?? query.get('categoryGroupId')),
    ['wipers', '15566'],
  );

  await searchFor(shopper, '2015 honda accord oil filter');
  await shopper.tap('Add a Vehicle');
  await shopper.see(/^2\.4L/);
});

journey('a brand has its list; a search without results says why', async ({ shopper, sandbox, page }) => {
  await shopper.follow('https://www.orv-shop.example/brands/osterby');
  await shopper.see('21 Results');
  assert.match(await nameOf(row(page, 1)), /^Osterby/);

  await searchFor(shopper, '55924-1613');
  await shopper.see('No results for "55924-1613"');
  await row(page, 1).waitFor();

  await sandbox.fail('/search', { status: 400 });
  await searchFor(shopper, 'wiper');
  await shopper.see(/^Oops, something went wrong!/);
  await shopper.see('0 Results');

  await searchFor(shopper, 'unicorn');
  await shopper.see('0 Results');
  assert.equal(await shopper.text(/^Oops/).count(), 0);
  await shopper.tap('Shop All');
  await shopper.reach('ProductCategories');
});

journey('a part number opens its product, and the way back leads home', async ({ shopper }) => {
  await searchFor(shopper, 'KGD-35');
  await shopper.reach('ProductDetails');
  await shopper.see(/Kelmont/);
  await shopper.tap('Go back');
  await shopper.reach('Home');
});
