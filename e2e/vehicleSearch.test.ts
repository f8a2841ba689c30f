import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey } from './harness';

// Screens that are covered stay in the page, so the last one found is the one in sight.
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().tap();

/** Confirms the vehicle that was saved, and tells which ones the garage then holds. */
async function confirm(page: Page, message: string) {
  await page.getByText(message).waitFor();
  await press(page, 'Okay');
  await page.waitForURL(({ pathname }) => pathname === '/VehicleGarage');
  const vehicles = page.getByLabel(/^Vehicle \d/);
  await vehicles.getByText(message.split(' ')[1] ?? '').waitFor();
  return vehicles.allInnerTexts();
}

async function searchByPlate(page: Page, state: string, plate: string) {
  await press(page, 'License Plate');
  await page.getByRole('combobox', { name: 'State' }).last().tap();
  await page.getByRole('radio', { name: state, exact: true }).tap();
  await page.getByPlaceholder('Enter License Plate').last().fill(plate);
  await press(page, 'Search');
}

journey('the first vehicle is chosen step by step', async ({ page }) => {
  await page.goto('/VehicleGarage');
  await press(page, 'Add Vehicle');
  await press(page, 'Car');
  await press(page, '2013');
  // The year was a slip.
  await page.getByText('Select Make').waitFor();
  await press(page, '2013');
  await press(page, '2014');
  await press(page, 'Letter T');
  await press(page, 'Toyota');
  await press(page, 'Camry');
  await press(page, /^2\.5L/);
  assert.deepEqual(await confirm(page, '2014 Camry Added'), ['2014 Toyota Camry']);
});

journey('more vehicles are added by their VINs, scanned and typed', async ({ page }) => {
  await page.goto('/VehicleGarage');
  await press(page, 'Add Vehicle');
  await press(page, 'Enter VIN');
  await page.getByRole('textbox', { name: 'Code' }).fill('I1HGCR2F84EA012344,2014');
  await press(page, 'Scan');
  await press(page, 'Search');
  assert.deepEqual(await confirm(page, '2014 Accord Added'), ['2014 Honda Accord']);

  await press(page, 'Add Vehicle');
  await press(page, 'Enter VIN');
  await press(page, 'Enter VIN Manually');
  await page.getByPlaceholder('Enter VIN').last().fill('4T1BF1FK6F');
  await press(page, 'Search');
  assert.deepEqual(await confirm(page, '2015 Camry Added'), ['2015 Toyota Camry', '2014 Honda Accord']);
});

journey('vehicles are found by their license plates, or not', async ({ page }) => {
  await page.goto('/VehicleGarage');
  await press(page, 'Add Vehicle');
  await searchByPlate(page, 'New York', 'ABC-1234');
  await page.getByText('New York ABC-1234').waitFor();
  await press(page, 'Try Again');
  await searchByPlate(page, 'New York', 'HWB-5632');
  await press(page, 'Okay');
  await page.waitForURL(({ pathname }) => pathname === '/VehicleGarage');

  await press(page, 'Add Vehicle');
  await searchByPlate(page, 'Ohio', 'GMT-2155');
  await page.getByText('Vehicles Found with the License Plate:').waitFor();
  await page.getByText('Select', { exact: true }).last().tap();
  await page.getByText(/Added$/).waitFor();
  await press(page, 'Okay');
  await page.waitForURL(({ pathname }) => pathname === '/VehicleGarage');
  await page.waitForFunction(() => document.querySelectorAll('[aria-label^="Vehicle 2"]').length === 2);
});
