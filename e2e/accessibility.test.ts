import assert from 'node:assert/strict';
import { watchAccessibility } from './accessibility';
import { journey } from './harness';

journey('the audit reports a screen that was only passed through, and nothing covered', async ({ page }) => {
  const other = await page.context().newPage();
  const expectAccessible = await watchAccessibility(other);
  const tiny = 'display: block; width: 9px; height: 9px';
  const body = `<!doctype html><html lang="en"><title>Audit</title>
    <main inert><img id="covered"></main>
    <main><img id="nameless"><button onclick="nameless.remove()" style="padding: 20px">Next</button>
      <p><a href="#1" aria-label="One" style="${tiny}"></a><a href="#2" aria-label="Two" style="${tiny}"></a></main>`;
  await other.route('**/planted', (route) => route.fulfill({ contentType: 'text/html', body }));
  await other.goto('/planted');
  await other.getByRole('button').tap();
  await assert.rejects(expectAccessible, ({ message }: Error) => {
    assert.match(message, /\(image-alt\)\n<img id="nameless">/);
    assert.match(message, /\(target-size\)\n.* One\n/);
    assert.doesNotMatch(message, /covered/);
    return true;
  });
});

journey('the focus moves to a new screen, and back to where it was', async ({ shopper, page }) => {
  await shopper.open('VehicleGarage');
  await shopper.tap('Add Vehicle');
  const focused = page.locator(':focus');
  await shopper.see(focused.getByRole('heading', { name: 'Add a Vehicle', level: 1 }));
  await shopper.see(page.getByRole('heading', { name: 'Select Vehicle Type', level: 2 }));
  await shopper.tap('Go back');
  await shopper.see(focused.and(shopper.control('Add Vehicle')));
});

journey('the current tab and the error of a field are announced', async ({ shopper, page }) => {
  await shopper.open();
  assert.equal(await shopper.control('Orvane').getAttribute('aria-current'), 'true');

  await shopper.open('VehicleSearchByVin');
  const field = shopper.inFront(page.getByRole('textbox'));
  await field.fill('1HG');
  await field.blur();
  const error = await page.getByRole('alert').getAttribute('id');
  assert.ok(error);
  assert.equal(await field.getAttribute('aria-describedby'), error);
  assert.equal(await field.getAttribute('aria-invalid'), 'true');
});
