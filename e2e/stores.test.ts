/*
 * Finds stores by the phone's location, a typed place or the visible part of the map, and checks
 * how one becomes the shopper's. The journeys work through the screen, and turn to the API for the
 * saved store and to the sandbox's journal for the searches that were sent. The last two cover
 * opening hours across time zones and the store tray.
 */
import assert from 'node:assert/strict';
import { firstValueFrom } from 'rxjs';
import { journey } from './harness';
import type { Shopper } from './shopper';

const LOCATE = 'Use your current location to find Stores near you';

async function searchFor(shopper: Shopper, place: string) {
  await shopper.type('Search Store', place);
  await shopper.field('Search Store').press('Enter');
}

journey("a store near the phone is found, looked at and made the shopper's", async ({ shopper, page }) => {
  await shopper.hasStore('1203');
  await shopper.isAt('1201');
  await shopper.open('StoreLocator');
  // Counts from 0. Without `exact`, 'Store Card 1' would match 'Store Card 10' as well.
  const card = (index: number) => page.getByLabel(`Store Card ${index}`, { exact: true });
  // The shopper's store comes first, even before the one at distance 0.
  await shopper.see(card(0).getByLabel('Selected Orvane Auto Parts - Store 1203'));
  await shopper.see(card(1).getByLabel('Store Distance 0 mi'));
  await shopper.see(shopper.field('Current Location'));

  await shopper.tap(card(1).getByLabel('Store Info'));
  await shopper.see('(614) 555-0101');
  await shopper.tap('Select Store');
  await shopper.see('Your Store');
  assert.equal(await firstValueFrom(shopper.api.store.getDefaultStoreId()), '1201');

  await shopper.tap('Navigate to Stores Screen');
  await shopper.see(card(0).getByLabel('Selected Orvane Auto Parts - Store 1201'));
  // Tapping a store's address in the list selects it, and the list then puts it first.
  await shopper.tap(shopper.text('1180 North High Street'));
  await shopper.see(card(0).getByLabel('Selected Orvane Auto Parts - Store 1202'));

  await shopper.open();
  await shopper.tap('Hi, Guest');
  await shopper.tap(/^1180 North High Street/);
  await shopper.see(/East Long Street - 1201/);
});

journey('with location refused, stores are found by a typed place', async ({ shopper, sandbox, page }) => {
  await shopper.open('StoreLocator');
  await shopper.tap(LOCATE);
  await shopper.see('Need to find a Store?');
  await shopper.tap('Enable Location');
  await shopper.tap("Don't allow");
  // After the refusal, the same button explains the restriction instead of asking again.
  await shopper.tap(LOCATE);
  await shopper.see('Location Permission Restricted');
  await shopper.tap('OK');
  await shopper.see(shopper.field('ZIP Code or City, State'));
  // So far no search may have been sent, as there is neither a location nor a typed place.
  assert.deepEqual(await sandbox.journal('/stores'), []);

  await searchFor(shopper, 'Fargo');
  await shopper.see('No stores in this area');
  await shopper.tap('Show stores on a map');
  await shopper.see('No stores in the searched area');
  await shopper.tap('Show stores in a list');

  await sandbox.fail('GET /stores');
  await searchFor(shopper, '43215');
  await shopper.see(/There was a problem while searching for stores/);
  // Where a long text ends, beside the location button.
  await shopper.field('Search Store').tap({ position: { x: 295, y: 24 } });

  // Replaces the failed search. This time a suggestion starts the search, not the Enter key.
  await shopper.type('Search Store', 'Cleve');
  await shopper.tap(/^Choose Cleveland, OH/);
  await shopper.tap(shopper.text('1935 Prospect Avenue'));
  await shopper.see(page.getByLabel('Selected Orvane Auto Parts - Store 1221'));
});

journey(
  'the map is moved by keys, wheel, fingers and mouse, and its area is searched',
  async ({ shopper, sandbox, page }) => {
    await shopper.open('StoreLocator');
    await shopper.tap(LOCATE);
    await shopper.tap('Enable Location');
    await shopper.tap('Columbus, OH');
    await shopper.see('212 East Long Street');
    await shopper.tap('Show stores on a map');
    await shopper.see(page.getByLabel('Your location', { exact: true }));

    const pin = shopper.control(/^Store 1201/);
    // The card belongs to the pin in the middle, also after a look at the store's details.
    const other = shopper.control(/^Store 1202/);
    await other.press('Enter');
    const address = shopper.text('1180 North High Street');
    // Text that is wider than its box would be cut off.
    assert.ok(
      await address.evaluate((text) => text.scrollWidth <= text.clientWidth),
      'The address is cut off',
    );
    await shopper.tap(address);
    await shopper.see('Store Hours');
    await shopper.tap('Navigate to Stores Screen');
    // The trial tap waits until the pin has stopped moving, which `boundingBox` doesn't do.
    await other.tap({ trial: true });
    const { x = 0, width = 0 } = (await other.boundingBox()) ?? {};
    // Compares the pin's centre: one that is 40 wide has to start at 175. Without a box the centre
    // is 0, which fails here.
    assert.equal(Math.round(x + width / 2), 195);

    await pin.press('Enter');
    await shopper.tap('Select Store');
    await shopper.see('Your Store');

    const map = page.getByRole('application', { name: 'Map' });
    // Waits for the map to rest, empties the journal so that its first entry is this search, and
    // returns the query's parameters, all as strings. The response is awaited together with the
    // tap, since a quick one could otherwise be missed. If nothing was journalled, the empty URL
    // throws.
    const searchArea = async () => {
      await shopper.see(map.and(page.locator('[aria-busy=false]')));
      await sandbox.clearJournal();
      await Promise.all([page.waitForResponse(/\/stores\?/), shopper.tap('Search this area')]);
      const [search] = await sandbox.journal('/stores');
      return Object.fromEntries(new URL(search?.url ?? '').searchParams);
    };
    for (const key of ['+', '+', '+', 'ArrowLeft']) await map.press(key);
    await shopper.seeNo('Your Store');
    assert.equal((await searchArea()).radius, '1.5');
    await shopper.see(pin);
    assert.equal(await map.getByRole('button', { name: /^Store/ }).count(), 1);

    // The wheel acts where the mouse is, so it has to be over the map first.
    await page.mouse.move(195, 500);
    const restingPlace = await pin.getAttribute('style');
    await page.mouse.wheel(0, 480);
    // Matches only once the pin's style differs from the one noted before. Otherwise `searchArea`
    // could find the map at rest before the wheel has had any effect.
    await shopper.see(pin.and(page.locator(`:not([style="${restingPlace}"])`)));
    assert.equal((await searchArea()).radius, '7');

    // A pinch to sixteen times the spread zooms in four levels.
    const session = await page.context().newCDPSession(page);
    // The fingers start at 185 and 205, which is 20 apart, and end at 35 and 355, which is 320
    // apart.
    for (const [type, reach] of [
      ['touchStart', 10],
      ['touchMove', 160],
      ['touchEnd', 160],
    ] as const) {
      const touchPoints = [-reach, reach].map((offset, id) => ({ id, x: 195 + offset, y: 600 }));
      await session.send('Input.dispatchTouchEvent', { type, touchPoints });
    }
    // Each drag pulls the map up by 500, so the four together move the view far to the south.
    for (let drag = 0; drag < 4; drag++) {
      await page.mouse.move(100, 750);
      await page.mouse.down();
      await page.mouse.move(100, 250, { steps: 3 });
      await page.mouse.up();
    }
    await shopper.seeNo(pin);
    const { radius, location = '' } = await searchArea();
    assert.equal(radius, '1');
    // `parseFloat` stops at the first character that can't belong to a number, so it reads the
    // leading latitude. A missing location gives NaN, which fails the comparison.
    assert.ok(Number.parseFloat(location) < 39.95, `${location} lies south of the store`);
    await shopper.see('No stores in this area');
  },
);

journey("a store's hours follow its own time zone", async ({ shopper, page }) => {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setTimezoneOverride', { timezoneId: 'America/New_York' });
  const { hoursByDate } = await firstValueFrom(shopper.api.store.getStoreById('9201'));
  // Builds the moment from the first date in the store's own hours and Honolulu's offset: 06:00
  // there is 16:00 UTC, and 18:00 is 04:00 UTC on the next day. Judging by the phone's zone would
  // take the first for late morning.
  const setHonoluluTime = (time: string) => page.clock.setFixedTime(`${hoursByDate[0]?.date}T${time}-10:00`);

  // Late morning in New York, and then close to midnight.
  for (const [time, status] of [
    ['06:00', 'Closed'],
    ['18:00', 'Open'],
  ] as const) {
    await setHonoluluTime(time);
    await shopper.open('StoreDetails', { storeId: '9201' });
    await shopper.see(page.getByLabel(`Store is currently ${status}`));
  }
});

journey('the store tray switches location on and changes the store', async ({ shopper }) => {
  await shopper.hasStore('1202');
  await shopper.open();
  // Finds the row by the address of store 1202, so it works only until the store is changed.
  const openTray = async () => {
    await shopper.tap('Hi, Guest');
    await shopper.tap(/^1180 North High Street/);
  };
  await openTray();
  await shopper.tap('Enable Location Services');
  await shopper.tap('Enable Location');
  await shopper.tap('Columbus, OH');

  await openTray();
  await shopper.tap(/East Long Street - 1201/);
  // The tray has to be gone before the menu behind it is opened again.
  await shopper.seeNo('Select Your Store');
  await shopper.tap('Hi, Guest');
  await shopper.see(/^212 East Long Street/);
  // The change has to be saved, not just shown.
  assert.equal(await firstValueFrom(shopper.api.store.getDefaultStoreId()), '1201');
});
