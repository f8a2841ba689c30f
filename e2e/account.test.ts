import assert from 'node:assert/strict';
import { seededPassword } from '../sandbox/seed/people';
import { journey } from './harness';
import { watchSecrets } from './watchSecrets';

journey("after signing out nothing of the member's is left", async ({ shopper, page }) => {
  const traces = () => shopper.inFront(page.getByLabel(/items? in cart|saved for later/)).last();
  await shopper.hasInCart('KGD-35');
  await shopper.open('Login');
  await shopper.type(/^Email/, 'vip@example.com');
  await shopper.type(/^Password/, seededPassword);
  await shopper.tap('Sign In');
  await shopper.see(traces());
  await shopper.tap(/Hi, Mara/);
  await shopper.see('2014 Accord');
  await shopper.tap('Profile');
  await shopper.tap(/^Sign Out/i);
  await shopper.see('You are signed out');
  await shopper.reach('Home');
  await shopper.see(shopper.control('Hi, Guest'));
  await shopper.seeNo(traces());
  await shopper.tap('Hi, Guest');
  await shopper.see(shopper.control('Sign Up'));
  await shopper.seeNo(/Mara|Accord/);
  const stored = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
  assert.doesNotMatch(stored, /Whitlock|Accord|vip@example/);
});

journey('a member edits the profile and changes the password, whose response gets lost', async (tools) => {
  const { shopper, sandbox, page } = tools;
  const emails = (checked: boolean) => page.getByRole('checkbox', { name: 'Receive Emails', checked });
  await shopper.isSignedIn();
  const expectHidden = await watchSecrets(tools);
  await shopper.open('UserProfile');
  await shopper.see('vip@example.com');
  const wantsEmails = await emails(true).isVisible();
  await sandbox.fail('PATCH /user');
  await shopper.tap('Receive Emails');
  await shopper.see(/Oops, something went wrong!/);
  await shopper.see(emails(wantsEmails));

  await shopper.type(/^First Name/, 'Mary-Jo');
  await shopper.tap('Save');
  await shopper.see('Profile updated');
  await shopper.reach('Home');

  await shopper.tap(/Hi, Mary-Jo/);
  await shopper.tap('Change Password');
  await shopper.type(/^Current Password/, 'Wrong-1');
  await shopper.type(/^New Password/, 'Fresh-9-Start');
  await shopper.tap('Save Password');
  await shopper.see(/Oops, something went wrong! ./);
  await shopper.type(/^Current Password/, seededPassword);
  await sandbox.cut('PUT /user/password/change', { midBody: true, times: 1 });
  await shopper.tap('Save Password');
  await shopper.see(/Your password may have been changed/);
  await shopper.type(/^Current Password/, 'Fresh-9-Start');
  await shopper.type(/^New Password/, 'Fresh-10-Start');
  await shopper.tap('Save Password');
  await shopper.see('Password successfully changed');
  await shopper.reach('Home');
  await expectHidden('Wrong-1', 'Fresh-9-Start', 'Fresh-10-Start', 'Sandbox1');
});

journey('a member picks a default address, then edits, deletes and adds one', async ({ shopper, page }) => {
  const cards = page.getByLabel(/^Select Address/);
  const edit = (index: number) => shopper.tap(page.getByRole('button', { name: 'Edit Address' }).nth(index));
  await shopper.isSignedIn();
  await shopper.open('AddressBook');
  await shopper.tap(/^Select Address.*250 Civic Center Drive/);
  await shopper.see(cards.first().getByText('250 Civic Center Drive'));
  await shopper.see('418 Northwest 6th Street');
  await shopper.seeNo('1 Wallet Way');

  await edit(0);
  await shopper.type(/^First Name/, 'M');
  await shopper.seeNo('Delete');
  await shopper.tap('Save');
  await shopper.see(cards.first().getByText('M Whitlock'));

  await edit(1);
  await shopper.tap('Delete');
  await shopper.see('Are you sure you want to delete this address?');
  await shopper.tap(page.getByRole('button', { name: 'Delete' }).last());
  await shopper.see(shopper.control('Add New Address'));
  await shopper.seeNo('77 East Gay Street, Apt 5');

  await shopper.tap('Add New Address');
  await shopper.type(/^First Name/, 'Ann');
  await shopper.type(/^Last Name/, 'Lee');
  await shopper.type(/^Mobile Number/, '6145550177');
  await shopper.type(/^Street Address(?! Line)/, '5 Oak St');
  await shopper.type(/^City/, 'Columbus');
  await shopper.choose(/^State/, 'Ohio');
  await shopper.type(/^ZIP Code/, '43215');
  await shopper.tap('Use as my primary address for Billing and Shipping');
  await shopper.tap('Confirm');
  await shopper.see(cards.first().getByText('5 Oak St'));
  await shopper.see('250 Civic Center Drive');
  assert.equal(await cards.count(), 3);
});
