import assert from 'node:assert/strict';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { firstValueFrom as get } from 'rxjs';
import { getStoreId } from '@/features/fulfillment/common/fulfillmentUtils';
import { journey } from './harness';

journey(
  'an oil bundle reaches the cart as last chosen, at the price of its review',
  { flags: { 'enable-firebase-event-data-collection': true } },
  async ({ shopper, page, analytics }) => {
    const card = (partNumber: string) => shopper.inFront(page.getByTestId(`Product Card ${partNumber}`));
    const add = (partNumber: string, name = 'Add to Bundle') =>
      shopper.tap(card(partNumber).getByRole('button', { name }));
    await shopper.hasVehicle('2015 Toyota Camry');
    await shopper.hasVehicle('2014 Honda Accord 2.4L');
    await shopper.hasStore('1201');
    await shopper.follow('/s/oil-change-bundle');

    // The shopper picked the wrong vehicle.
    await shopper.tap(/Toyota Camry/);
    await shopper.see('Select Oil Weights');
    await shopper.tap('Vehicle Step');
    await shopper.tap(/Honda Accord/);
    await shopper.tap('Oil Weights 5W30');
    await shopper.tap('Oil Brands Osterby');
    await shopper.tap('View Results Button');

    // The oil weight was wrong too. Going back keeps the brand.
    await shopper.see('Select Oil');
    await shopper.tap('Go back');
    await shopper.tap('Oil Weights 0W20');
    await shopper.tap('Oil Weights 5W30');
    await shopper.tap('View Results Button');
    await add('OHM-0W20');
    await shopper.see('Select Oil Filter');
    await shopper.see('$44.99');
    await shopper.tap('Oil Step');
    await add('OFS-0W20');
    await add('OL1210');

    await add('PIC3', 'Select Free Gift');
    await shopper.tap(card('KTW-4').getByRole('radio', { name: 'Shipping' }));
    for (const addon of ['KTW-4', 'MAD1', 'QWF2', 'PTC1']) await add(addon);
    await shopper.tap('Continue');

    // An add-on removed in the review stays removed, whichever way the shopper goes back.
    await shopper.tap(/^Remove Item .*Fuel Injector Cleaner/);
    await page.keyboard.press('Escape');
    await shopper.tap('Continue');
    await shopper.tap(/^Remove Item .*Tire Shine Spray/);
    await page.goBack();
    await shopper.tap('Continue');
    await shopper.tap(/^Remove Item .*Glass Cleaner/);
    await shopper.tap('Add-ons Step');
    await add('PIC3', 'Select Free Gift');
    await shopper.tap('Continue');
    await shopper.see('Review Your Project');
    await shopper.see('$51.97');

    await shopper.tap('Oil Filter Wrench');
    await shopper.see(page.getByRole('dialog', { name: 'Product Details' }));
    await analytics.sent('select_item', { item_list_id: 'bundle review' });
    await page.keyboard.press('Escape');
    await shopper.tap('Add to Cart');
    await shopper.reach('CartCheckout');

    const { orderItems, orderPrice } = await get(shopper.api.cart.getLightCart());
    const lines = orderItems.map(({ partNumber, quantity, fulfillment }) => [
      partNumber,
      quantity,
      fulfillment.mode === FulfillmentMode.StorePickup ? fulfillment.options.storeId : fulfillment.mode,
    ]);
    assert.deepEqual(lines.sort(), [
      ['KTW-4', 1, FulfillmentMode.HomeShipping],
      ['OFS-0W20', 1, '1201'],
      ['OL1210', 1, '1201'],
      ['PIC3', 1, '1201'],
      ['QWF2', 1, '1201'],
    ]);
    assert.equal((orderPrice.subTotal + orderPrice.totalAdjustment).toFixed(2), '51.97');
  },
);

journey(
  "a link's filters outlast adding the first vehicle, and Cancel leaves the whole builder",
  { screen: 'small', textSize: 150 },
  async ({ shopper, analytics }) => {
    await shopper.follow('/projects/oil-change?weights=5w30&brands=marrowby');
    await shopper.reach('VehicleWizard');
    await shopper.tap('Go back');
    await shopper.see('Your Garage is Empty');
    await shopper.tap('Add Vehicle');
    for (const choice of ['Car', '2014', 'Letter T', 'Toyota', 'Camry', /^2\.5L/, 'Okay'])
      await shopper.tap(choice);

    await shopper.tap('View Results Button');
    await analytics.sent('GA Event', { event_action: 'Refine', event_label: 'Marrowby' });
    await shopper.see(/Full Synthetic Motor Oil 5W30/);
    await shopper.tap('Cancel');
    await shopper.reach('Home');
    await analytics.sent('GA Event', { event_action: 'Exit', event_label: 'cancel' });
  },
);

journey(
  'the product steps recover from failed loads, follow new prices, and keep the store of each item',
  async ({ shopper, sandbox, page }) => {
    const card = (partNumber: string) => shopper.inFront(page.getByTestId(`Product Card ${partNumber}`));
    const press = (partNumber: string, name: string) =>
      shopper.tap(card(partNumber).getByRole('button', { name, exact: true }));
    async function switchStore(partNumber: string) {
      await shopper.tap(card(partNumber).getByRole('link', { name: /212 East Long Street/ }));
      await shopper.tap(page.getByRole('dialog').getByText(/1180 North High Street/));
      await shopper.see(card(partNumber).getByText(/1180 North High Street/));
    }
    async function searchOils() {
      await shopper.tap(/Honda Accord/);
      await shopper.tap('Oil Weights 0W20');
      await shopper.tap('Oil Brands Osterby');
      await shopper.tap('View Results Button');
    }
    await shopper.hasVehicle('2014 Honda Accord 2.4L');
    await shopper.hasStore('1201');
    await shopper.isAt('1201');
    await shopper.follow('/s/oil-change-bundle');

    await sandbox.fail('GET /bundles/oil', { times: 1 });
    await searchOils();
    await shopper.see(/There was an error loading the oil bundles/);
    await shopper.reach('OilBundleBuilderSelectVehicle');

    await sandbox.fail('GET /products', { times: 1 });
    await searchOils();
    await shopper.see('Sorry, there are no available oils for the selected criteria.');
    await shopper.tap('Clear Osterby Filter');
    await shopper.see(card('MFS-0W20'));

    // The app comes back with new prices. The sandbox's offers cost the same everywhere, so the journey supplies them.
    const offers = await get(
      shopper.api.oilBundleBuilder.getOilBundles({ viscosities: ['0W20'], withViscosities: true }),
    );
    const oilBundleOffers = offers.map((offer) => ({ ...offer, price: '500' }));
    await sandbox.fail('GET /bundles/oil', { status: 200, body: { oilBundleOffers } });
    await shopper.api.auth.pricingState.setReferralStore('9101');
    await shopper.leaveAndReturn();
    await shopper.see(card('MFS-0W20').getByText('$500.00'));

    await switchStore('MFS-0W20');
    await press('MFS-0W20', 'Add to Bundle');
    await shopper.tap(/not now/i);
    await press('CL1210', 'Add to Bundle');

    await press('PIC3', 'Select Free Gift');
    await switchStore('KTW-4');
    await shopper.see(card('PIC3').getByText(/212 East Long Street/));
    await press('QWF2', 'Add to Bundle');
    await shopper.tap(/not now/i);
    await shopper.see(card('QWF2').getByText('Remove'));
    await shopper.tap('Continue');
    await shopper.see('Review Your Project');
    await shopper.see(/^\$5\d\d\.\d\d$/);
    await shopper.tap('Add to Cart');
    await shopper.reach('CartCheckout');

    const { orderItems } = await get(shopper.api.cart.getLightCart());
    const stores = orderItems.map(({ partNumber, fulfillment }) => [partNumber, getStoreId(fulfillment)]);
    assert.deepEqual(Object.fromEntries(stores), {
      'MFS-0W20': '1202',
      CL1210: '1201',
      PIC3: '1201',
      QWF2: '1202',
    });
    assert.equal(await get(shopper.api.store.getDefaultStoreId()), '1201');
  },
);
