import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey } from './harness';
import type { Shopper } from './shopper';

/** Confirms the vehicle that was saved, and returns the names of those in the garage. */
async function confirm({ shopper, page }: { shopper: Shopper; page: Page }, message: string) {
  await shopper.see(message);
  await shopper.tap('Okay');
  await shopper.reach('VehicleGarage');
  const vehicles = page.getByLabel(/^Vehicle \d/);
  await vehicles.getByText(message.split(' ')[1] ?? '').waitFor();
  return vehicles.allInnerTexts();
}

async function searchByPlate(shopper: Shopper, state: string, plate: string) {
  await shopper.tap('License Plate');
  await shopper.choose('State', state);
  await shopper.type('Enter License Plate', plate);
  await shopper.tap('Search');
}

journey('the first vehicle is chosen step by step', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await shopper.tap('Add Vehicle');
  await shopper.tap('Car');
  await shopper.tap('2013');
  // The shopper picked the wrong year.
  await shopper.see('Select Make');
  await shopper.tap('2013');
  await shopper.tap('2014');
  await shopper.tap('Letter T');
  await shopper.tap('Toyota');
  await shopper.tap('Camry');
  await shopper.tap(/^2\.5L/);
  assert.deepEqual(await confirm({ shopper, page }, '2014 Camry Added'), ['2014 Toyota Camry']);
});

journey('more vehicles are added by their VINs, scanned and typed', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await shopper.tap('Add Vehicle');
  await shopper.tap('Enter VIN');
  await shopper.type('Code', 'I1HGCR2F84EA012344,2014');
  await shopper.tap('Scan');
  await shopper.tap('Search');
  assert.deepEqual(await confirm({ shopper, page }, '2014 Accord Added'), ['2014 Honda Accord']);

  await shopper.tap('Add Vehicle');
  await shopper.tap('Enter VIN');
  await shopper.tap('Enter VIN Manually');
  await shopper.type('Enter VIN', '4T1BF1FK6F');
  await shopper.tap('Search');
  assert.deepEqual(await confirm({ shopper, page }, '2015 Camry Added'), [
    '2015 Toyota Camry',
    '2014 Honda Accord',
  ]);
});

journey('vehicles are found by their license plates, or not', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await shopper.tap('Add Vehicle');
  await searchByPlate(shopper, 'New York', 'ABC-1234');
  await shopper.see('New York ABC-1234');
  await shopper.tap('Try Again');
  await searchByPlate(shopper, 'New York', 'HWB-5632');
  await shopper.tap('Okay');
  await shopper.reach('VehicleGarage');

  await shopper.tap('Add Vehicle');
  await searchByPlate(shopper, 'Ohio', 'GMT-2155');
  await shopper.see('Vehicles Found with the License Plate:');
  await shopper.tap(shopper.text('Select'));
  await shopper.see(/Added$/);
  await shopper.tap('Okay');
  await shopper.reach('VehicleGarage');
  await page.waitForFunction(() => document.querySelectorAll('[aria-label^="Vehicle 2"]').length === 2);
});
