import { journey } from './harness';

journey('an expired password leads to a new one', async ({ page }) => {
  await page.addInitScript(() => {
    const keep = (key: string, payload: object) => sessionStorage.setItem(key, JSON.stringify({ payload }));
    keep('UserState_UserProfile', { userId: '1', type: 'registered' });
    keep('UserState_IdentityTokens', { token: 'refused' });
    keep('UserState_UserCredentials', { email: 'expired@example.com', password: 'Sandbox1!' });
  });
  // It asks for what belongs to the user, so that he has to sign in again.
  await page.goto('/VehicleGarage');
  await page.getByRole('heading', { name: 'Password Has Expired' }).waitFor();
  await page.getByRole('button', { name: 'Close Warning' }).tap();
  await page.waitForURL('/PasswordReset');
});
