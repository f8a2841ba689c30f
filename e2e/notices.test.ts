import { journey } from './harness';

journey('an expired password leads to a new one', async ({ shopper }) => {
  await shopper.hasExpiredSession('expired');
  // The garage needs the user's data, so the app tries to sign in again.
  await shopper.open('VehicleGarage');
  await shopper.see('Password Has Expired');
  await shopper.tap('Close Warning');
  await shopper.reach('PasswordReset');
});

journey('a tap just beside a small close button counts', async ({ shopper, page }) => {
  await shopper.hasExpiredSession('expired');
  await shopper.open('VehicleGarage');
  const close = shopper.control('Close Warning');
  // Waits for the dialog to stop moving.
  await close.tap({ trial: true });
  const { left, bottom } = await close.evaluate((button) => button.getBoundingClientRect().toJSON());
  await page.mouse.click(left - 10, bottom + 10);
  await shopper.reach('PasswordReset');
});
