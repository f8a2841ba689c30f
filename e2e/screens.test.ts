import { journey } from './harness';

journey('a reload comes back to the open screen, and the way back leads home', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Find a Store' }).tap();
  await page.waitForURL('/StoreLocator');
  await page.reload();
  await page.getByRole('button', { name: 'Go back' }).tap();
  await page.getByTestId('home').waitFor();
});

journey('a guest opens the menu, changes his mind about signing in, and is home again', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Hi, Guest' }).tap();
  await page.getByRole('button', { name: 'Address Book' }).tap();
  await page.getByText('Account Needed').waitFor();
  await page.getByRole('button', { name: 'Sign Up' }).last().tap();
  await page.waitForURL('/SignUp');
  await page.getByRole('button', { name: 'Go back' }).last().tap();
  await page.waitForURL('/');
  await page.getByRole('button', { name: 'Hi, Guest' }).waitFor();
});
