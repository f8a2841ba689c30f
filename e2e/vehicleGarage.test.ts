import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { specLinkOf } from '../sandbox/seed/specLinks';
import { vehicleNamed } from '../sandbox/seed/vehicles';
import { journey } from './harness';

const accord = vehicleNamed('2014 Honda Accord 2.4L');
const accordVin = '1HGCR2F84EA012344';
const camryVin = '4T1BF1FK6FU034821';

// Screens that are covered stay in the page, so the last one found is the one in sight.
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const text = (page: Page, words: string | RegExp) => page.getByText(words).last();

async function addVehicle(page: Page, vin: string) {
  await page.goto('/VehicleSearchByVin');
  await page.getByRole('textbox').last().fill(vin);
  await button(page, 'Search').tap();
  await button(page, 'Okay').tap();
  await page.waitForURL(({ pathname }) => pathname === '/');
}

async function openDetails(page: Page) {
  await page.goto('/VehicleGarage');
  await button(page, 'Vehicle Info').tap();
}

async function choose(page: Page, attribute: string, value: string) {
  await page.getByRole('combobox', { name: attribute, exact: true }).tap();
  await page.getByRole('radio', { name: value, exact: true }).tap();
}

journey('a vehicle becomes the default one, is edited and removed', async ({ page }) => {
  await addVehicle(page, accordVin);
  await addVehicle(page, camryVin);
  await page.goto('/VehicleGarage');
  const vehicles = page.getByLabel(/^Vehicle \d/);
  await vehicles.last().waitFor();
  assert.deepEqual(await vehicles.allInnerTexts(), ['2015 Toyota Camry', '2014 Honda Accord']);
  await vehicles.last().tap();
  await page.waitForFunction(() => /Selected2014 Honda Accord/.test(document.body.textContent));

  await page.getByRole('button', { name: 'Vehicle Info' }).first().tap();
  await page.getByTestId('engine').tap();
  await text(page, /^3\.5L/).tap();
  await button(page, 'Okay').tap();
  await page
    .getByTestId('Vehicle Engine')
    .getByText(/^3\.5L/)
    .waitFor();

  await button(page, 'Delete Button').tap();
  await button(page, 'Delete').tap();
  await page.waitForURL('/VehicleGarage');
  await text(page, '2014 Honda Accord').waitFor({ state: 'detached' });
  assert.deepEqual(await vehicles.allInnerTexts(), ['2015 Toyota Camry']);
});

journey('what is known of a vehicle is cleared, changed and completed', async ({ page }) => {
  await addVehicle(page, accordVin);
  await openDetails(page);
  await button(page, 'Clear Submodel').tap();
  await page.getByText('Empty Value').waitFor();
  await choose(page, 'Submodel', 'LX');
  await page.getByText('LX', { exact: true }).waitFor();
  await openDetails(page);
  await page.getByText('LX', { exact: true }).waitFor();

  // A product asks for what it needs to know.
  const request = new URLSearchParams({
    fitmentVehicle: JSON.stringify(accord),
    fitmentVehicleSpecLink: JSON.stringify(specLinkOf(accord.id)),
    missingVehicleAttributes: JSON.stringify(['submodel']),
  });
  await page.goto(`/VehicleDetailsPrompt?${request}`);
  await choose(page, 'Submodel', 'EX');
  await button(page, 'Update').tap();
  await page.waitForURL(({ pathname }) => pathname === '/');
  await openDetails(page);
  await page.getByText('EX', { exact: true }).waitFor();
});

journey('a vehicle survives every failure to save what is known of it', async ({ page, sandbox }) => {
  await addVehicle(page, accordVin);
  const refusal = { type: 'fail', status: 500, body: { name: 'GarageError', message: 'Not now' } } as const;
  const path = '/user/vehicles*';
  for (const rule of [
    { method: 'DELETE', path, action: refusal },
    { method: 'DELETE', path, action: { type: 'cut', midBody: true } },
    { method: 'POST', path, action: refusal },
    { method: 'POST', path, action: { type: 'cut', midBody: true } },
  ] as const) {
    await openDetails(page);
    await button(page, 'Clear Submodel').waitFor();
    await sandbox.rule(rule);
    await button(page, 'Clear Submodel').tap();
    await text(page, /Could not clear selected vehicle attribute/).waitFor();
    await sandbox.clearRules();
  }
  await openDetails(page);
  await page.getByText('EX-L', { exact: true }).waitFor();
});
