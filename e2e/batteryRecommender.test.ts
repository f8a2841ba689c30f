import assert from 'node:assert/strict';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { Page } from 'playwright-core';
import { firstValueFrom } from 'rxjs';
import { productNumbered } from '../sandbox/seed/products';
import { journey } from './harness';
import type { Shopper } from './shopper';

const link = 'https://www.orv-shop.example/s/battery-finder';
const sorry = "Sorry, we don't have recommendations for this vehicle.";

const card = (page: Page, number: number) =>
  page.getByRole('group', { name: `Battery Recommendation ${number}` });

/** Picks the last answer to each question of step 1. */
async function answerQuestions(shopper: Shopper, page: Page) {
  await shopper.see('Step 1 of 2');
  for (const question of await page.getByRole('radiogroup').all()) {
    await question.getByRole('radio').last().tap();
  }
}

journey(
  'a battery goes from the link to the cart, with changed answers and another store',
  { flags: { 'enable-firebase-event-data-collection': true } },
  async ({ shopper, sandbox, page, analytics }) => {
    await shopper.hasVehicle();
    await shopper.hasStore('1201');
    await shopper.isAt('1201');
    await shopper.follow(link);
    await shopper.tap(/2014 Honda Accord/);
    await answerQuestions(shopper, page);
    await shopper.type('Enter Zip', '60606');
    await shopper.tap('Continue');
    await shopper.tap(/^Winch or snow plow/);

    // Step 1 keeps its answers; step 2 starts over.
    await shopper.tap('Go back');
    await shopper.tap('20-40 minutes');
    await shopper.tap('Continue');
    await shopper.tap(/^Premium audio/);
    await shopper.tap('View Results');
    await shopper.see('Feeds your electronics while the engine rests');
    await analytics.sent('view_item_list', { item_list_id: 'battery recommender results' });

    // With start-stop, the server's second recommendation is a battery that the shop doesn't sell.
    await shopper.tap('Go back');
    await shopper.tap(/^Start-stop/);
    await shopper.tap('View Results');
    await shopper.see('Made for vehicles with start-stop');
    await shopper.see(/^2 recommendations/);
    const { url } = (await sandbox.journal('/recommendations/batteries')).at(-1) ?? assert.fail();
    const { vehicleId, ...answers } = Object.fromEntries(new URL(url).searchParams);
    assert.deepEqual(answers, {
      zip: '60606',
      batteryAge: '0',
      startStop: 'true',
      infotainmentOrElectronicPlugins: 'false',
      premiumAudioOrPackage: 'true',
      winchOrSnowPlow: 'false',
      averageCommuteMinutes: '20-40',
      averageCommuteMiles: '45+',
      primarilyStopAndGo: 'false',
      longPeriodsNoDriving: 'false',
      dailyStops: '9+',
    });

    const testId = await card(page, 2)
      .getByTestId(/^Product Card /)
      .getAttribute('data-testid');
    const battery = productNumbered(testId?.replace('Product Card ', '') ?? '');
    await shopper.tap(card(page, 2).getByText('212 East Long Street'));
    await shopper.see('Select Your Store');
    await shopper.tap('Pick up at 1180 North High Street');
    await shopper.seeNo('Select Your Store');
    await shopper.see(card(page, 1).getByText('1180 North High Street'));
    await shopper.tap(card(page, 2).getByRole('button', { name: 'Add to Cart' }));

    await shopper.see('Would you like to make this your store?');
    await shopper.tap('YES!');
    await shopper.reach('CartCheckout');
    const { partialOrderItems } = await firstValueFrom(shopper.api.cart.getPartialOrderItems());
    assert.deepEqual(
      partialOrderItems.map(({ productId, quantity, fulfillment }) => [
        productId,
        quantity,
        fulfillment.mode === FulfillmentMode.StorePickup && fulfillment.options.storeId,
      ]),
      [[battery.id, 1, '1202']],
    );
    assert.equal(await firstValueFrom(shopper.api.store.getDefaultStoreId()), '1202');
  },
);

journey(
  'a first vehicle is added on the way, a failure starts over, and "Cancel" leaves from any step',
  async ({ shopper, sandbox, page }) => {
    await shopper.isAt('1201');
    await shopper.follow(link);
    for (const choice of ['Car', '2014', 'Letter T', 'Toyota', 'Camry', /^2\.5L/, 'Okay'])
      await shopper.tap(choice);
    await answerQuestions(shopper, page);
    await shopper.tap('Continue');
    await sandbox.fail('/recommendations/batteries', { status: 400 });
    await shopper.tap('View Results');
    await shopper.see(/There was an error loading battery recommendations/);
    await shopper.reach('BatteryRecommenderSelectVehicle');
    const { url } = (await sandbox.journal('/recommendations/batteries')).at(-1) ?? assert.fail();
    assert.equal(new URL(url).searchParams.get('zip'), '43215', 'The ZIP code comes from the location');

    await shopper.tap(/2014 Toyota Camry/);
    await answerQuestions(shopper, page);
    await shopper.tap('Continue');
    await shopper.tap('View Results');
    await shopper.see('Your Top Recommendation');

    // Another run goes on in the steps that are open.
    await shopper.tap('View All Batteries');
    await shopper.tap('Build Your Recommender');
    await shopper.tap(/2014 Toyota Camry/);
    await shopper.see('Step 1 of 2');
    await shopper.tap('Cancel');
    await shopper.reach('Home');
  },
);

journey(
  'from the card in a list, a truck is sent to its store, or to its own search',
  async ({ shopper }) => {
    await shopper.hasVehicle('2014 Freightliner');
    await shopper.hasVehicle();
    await shopper.hasStore('1207');
    await shopper.follow('https://www.orv-shop.example/web/SearchResults?searchTerm=battery');
    await shopper.see('2014 Accord');
    await shopper.tap('Build Your Recommender');
    await shopper.tap(/2014 Freightliner/);
    await shopper.see(sorry);
    // This store has no phone.
    await shopper.tap('call');
    await shopper.reach('StoreDetails');
    await shopper.tap('Go back');
    await shopper.tap(/2014 Freightliner/);
    await shopper.tap('View All Batteries for Your Vehicle');
    await shopper.reach('Products');
    await shopper.see(/^2014 .*Cascadia/);
    await shopper.tap('Go back');
    await shopper.reach('Home');
  },
);
