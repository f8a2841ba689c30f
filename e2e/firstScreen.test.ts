import assert from 'node:assert/strict';
import { commerceApiUrl } from '../sandbox/addresses';
import { journey } from './harness';

journey('the first screen asks the shop whether it is open', async ({ page, sandbox }) => {
  await page.goto('/');
  await page.getByText('The shop is open.').waitFor();
  const calls = await sandbox.journal('/serverStatus');
  assert.deepEqual(
    calls.map(({ method, url, status }) => [method, url, status]),
    [['GET', `${commerceApiUrl}/serverStatus`, 200]],
  );
});

journey('a shop that was out of reach is found again', async ({ page, sandbox }) => {
  await sandbox.rule({ path: '/serverStatus', action: { type: 'cut' } });
  await page.goto('/');
  await page.getByText('The shop can’t be reached.').waitFor();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await page.getByText('The shop is open.').waitFor();
});
