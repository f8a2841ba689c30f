import assert from 'node:assert/strict';
import { journey } from './harness';

// Tests the helpers that other journeys rely on.

journey('a guest starts with what was prepared', async ({ shopper, sandbox }) => {
  await shopper.hasVehicle('2019 Subaru Forester');
  await shopper.hasStore('1202');
  await shopper.hasInCart('QB22', { quantity: 7 });
  await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
  await shopper.open();
  await shopper.see('8');
  await shopper.tap(/^Hi, Guest/);
  await shopper.see('2019 Forester');
  await shopper.see(/Columbus, OH/);
  assert.deepEqual(await sandbox.journal('/auth'), []);
});

journey('a customer starts signed in', { screen: 'tablet' }, async ({ shopper }) => {
  await shopper.isSignedIn('club');
  await shopper.hasVehicle('2019 Subaru Forester');
  await shopper.open('VehicleGarage');
  await shopper.see('2019 Subaru Forester');
  await shopper.see(shopper.control('Vehicle Info'));
  await shopper.tap('Go back');
  await shopper.see('Hi, Theo');
  await shopper.seeNo(shopper.control('Vehicle Info'));
});

journey('a tap on a picker is told what opens it', async ({ shopper }) => {
  await shopper.open('VehicleGarage');
  await shopper.tap('Add Vehicle');
  await shopper.tap('License Plate');
  await assert.rejects(shopper.tap('State'), { message: '"State" is a picker: use choose' });
  await shopper.choose('State', 'New York');
});

journey(
  'options set up the phone and the flags',
  { screen: 'small', textSize: 150, os: 'ios', flags: { 'enable-firebase-event-data-collection': true } },
  async ({ shopper, analytics, page }) => {
    await shopper.isAt({ latitude: 40, longitude: -83 });
    await shopper.open();
    const { data } = await analytics.sent('App_Launch', { screen_width: '320' });
    assert.match(String(data.webview_user_agent), /iOS/);

    await shopper.tap('Contact');
    await analytics.sent('GAEvent', { event_label: 'contact sub-menu' });
    assert.equal(analytics.events('GAEvent')[0]?.sdk, 'Firebase Analytics');

    const latitude = await page.evaluate(
      () =>
        new Promise((resolve) =>
          navigator.geolocation.getCurrentPosition(
            ({ coords }) => resolve(coords.latitude),
            ({ message }) => resolve(message),
            { maximumAge: 60_000, timeout: 5000 },
          ),
        ),
    );
    assert.equal(latitude, 40);

    const fontSize = () =>
      shopper
        .text('Your Garage is Empty')
        .evaluate((text) => Number.parseFloat(getComputedStyle(text).fontSize));
    await shopper.open('VehicleGarage');
    const enlarged = await fontSize();
    await page.evaluate(() => localStorage.removeItem('persist:app-lifecycle'));
    await page.reload();
    assert.ok(enlarged > 1.2 * (await fontSize()));
  },
);
