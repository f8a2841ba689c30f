import assert from 'node:assert/strict';
import { commerceApiUrl } from '../sandbox/addresses';
import { journey } from './harness';

journey('the first screen asks the shop whether it is open', async ({ shopper, sandbox }) => {
  await shopper.open();
  await shopper.see('The shop is open.');
  const calls = await sandbox.journal('/serverStatus');
  assert.deepEqual(
    calls.map(({ method, url, status }) => [method, url, status]),
    [['GET', `${commerceApiUrl}/serverStatus`, 200]],
  );
});

journey('a shop that was out of reach is found again', async ({ shopper, sandbox }) => {
  await sandbox.cut('/serverStatus');
  await shopper.open();
  await shopper.see('The shop can’t be reached.');
  await shopper.tap('Try again');
  await shopper.see('The shop is open.');
});
