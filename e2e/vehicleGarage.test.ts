import assert from 'node:assert/strict';
import { specLinkOf } from '../sandbox/seed/specLinks';
import { journey } from './harness';
import type { Shopper } from './shopper';

async function openDetails(shopper: Shopper) {
  await shopper.open('VehicleGarage');
  await shopper.tap('Vehicle Info');
}

journey('a vehicle becomes the default one, is edited and removed', async ({ shopper, page }) => {
  await shopper.hasVehicle('2014 Honda Accord 2.4L');
  await shopper.hasVehicle('2015 Toyota Camry');
  await shopper.open('VehicleGarage');
  const vehicles = page.getByLabel(/^Vehicle \d/);
  await vehicles.last().waitFor();
  assert.deepEqual(await vehicles.allInnerTexts(), ['2015 Toyota Camry', '2014 Honda Accord']);
  await vehicles.last().tap();
  await page.waitForFunction(() => /Selected2014 Honda Accord/.test(document.body.textContent));

  await page.getByRole('button', { name: 'Vehicle Info' }).first().tap();
  await page.getByTestId('engine').tap();
  await shopper.tap(shopper.text(/^3\.5L/));
  await shopper.tap('Okay');
  await page
    .getByTestId('Vehicle Engine')
    .getByText(/^3\.5L/)
    .waitFor();

  await shopper.tap('Delete Button');
  await shopper.tap('Delete');
  await shopper.reach('VehicleGarage');
  await page.getByText('2014 Honda Accord').last().waitFor({ state: 'detached' });
  assert.deepEqual(await vehicles.allInnerTexts(), ['2015 Toyota Camry']);
});

journey('what is known of a vehicle is cleared, changed and completed', async ({ shopper, page }) => {
  const accord = await shopper.hasVehicle();
  await openDetails(shopper);
  // A look at its engine changes nothing.
  await page.getByTestId('engine').tap();
  await shopper.tap(accord.engine);
  await shopper.tap('Okay');
  await shopper.tap('Clear Submodel');
  await shopper.see('Empty Value');
  await shopper.choose('Submodel', 'LX');
  await shopper.see('LX');
  await openDetails(shopper);
  await shopper.see('LX');

  // A product prompts for the attributes that its fitment needs.
  await shopper.open('VehicleDetailsPrompt', {
    fitmentVehicle: accord,
    fitmentVehicleSpecLink: specLinkOf(accord.id) ?? assert.fail(),
    missingVehicleAttributes: ['submodel'],
  });
  await shopper.choose('Submodel', 'EX');
  await shopper.tap('Update');
  await shopper.reach('Home');
  await openDetails(shopper);
  await shopper.see('EX');
});

journey('a vehicle survives every failure to save what is known of it', async ({ shopper, sandbox }) => {
  await shopper.hasVehicle('2014 Honda Accord 2.4L');
  const body = { name: 'GarageError', message: 'Not now' };
  for (const breakTheSave of [
    () => sandbox.fail('DELETE /user/vehicles/*', { body }),
    () => sandbox.cut('DELETE /user/vehicles/*', { midBody: true }),
    // The addition is sent once, and bringing the old vehicle back is tried three times.
    () => sandbox.fail('POST /user/vehicles', { body, times: 3 }),
    () => sandbox.cut('POST /user/vehicles', { midBody: true, times: 3 }),
  ]) {
    await openDetails(shopper);
    await shopper.see(shopper.control('Clear Submodel'));
    await breakTheSave();
    await shopper.tap('Clear Submodel');
    await shopper.see(/Could not clear selected vehicle attribute/);
    await sandbox.clearRules();
  }
  await openDetails(shopper);
  await shopper.see('EX-L');
});
