/*
 * Drives sign-in, sign-up and password reset through the screens, and checks what each outcome
 * shows and where it leads. Two helpers fill in the repeated forms, while the journeys vary what
 * surrounds them: a cart, a guarded screen, a blocked account or a reset. Journeys that handle a
 * new password or a code start `watchSecrets` before typing one, and later pass the typed values
 * to the function it returned.
 */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { firstValueFrom } from 'rxjs';
import { seededPassword } from '../sandbox/seed/people';
import { journey } from './harness';
import type { Shopper } from './shopper';
import { watchSecrets } from './watchSecrets';

const newPassword = 'Fresh-9-Start';

/**
 * Returns right after the tap, without waiting for an answer, so the caller's next step has to
 * wait for the outcome. The default password is the one of the seeded people; passing 'wrong'
 * makes the attempt fail.
 */
async function signIn(shopper: Shopper, name: string, password = seededPassword) {
  await shopper.type(/^Email/, `${name}@example.com`);
  await shopper.type(/^Password/, password);
  await shopper.tap('Sign In');
}

/**
 * Waits for the heading first, so that nothing is typed before the form is there. Without its `^`,
 * the first pattern would match the confirmation field as well.
 */
async function savePassword(shopper: Shopper) {
  await shopper.see('Create a New Password');
  await shopper.type(/^Password/, newPassword);
  await shopper.type(/^Confirm Password/, newPassword);
  await shopper.tap('Save Password & Sign In');
}

journey('a guest signs up, and keeps the cart', async (tools) => {
  const { shopper, sandbox } = tools;
  await shopper.hasInCart('KGD-35', { quantity: 2 });
  const expectHidden = await watchSecrets(tools);
  await shopper.open('SignUp');
  await shopper.type(/^First Name/, 'Noor');
  await shopper.type(/^Last Name/, 'Vale');
  await shopper.type(/^Email/, 'vip@example.com');
  await shopper.type(/^Password/, newPassword);
  await shopper.see('This email address is already connected to an account.');
  await shopper.type(/^Mobile Number/, '6145550177');
  // The other fields are filled in by now, so the address that is already taken is what keeps the
  // button disabled.
  assert.ok(await shopper.control('Sign Up').isDisabled());

  await shopper.type(/^Email/, 'noor@example.com');
  // Takes the focus out of the Email field, as filling in the password did after the first
  // address.
  await shopper.field(/^Last Name/).focus();
  await shopper.seeNo('This email address is already connected to an account.');
  // The failure is used up by the first tap. The second one sends the form without retyping, so
  // the fields have to survive the error.
  await sandbox.fail('POST /user');
  await shopper.tap('Sign Up');
  await shopper.see('Oops, something went wrong!');
  await shopper.tap('Sign Up');
  await shopper.reach('VelmoraPrompt');
  await expectHidden(newPassword);

  // Shows that the account exists with the password that was typed, and makes the cart read next
  // the account's.
  await firstValueFrom(
    shopper.api.auth.loginRegisteredUser({ email: 'noor@example.com', password: newPassword }),
  );
  const { partialOrderItems } = await firstValueFrom(shopper.api.cart.getPartialOrderItems());
  // One entry of two pieces, as the guest left it. A cart that was merged twice would give [4] or
  // [2, 2].
  assert.deepEqual(
    partialOrderItems.map(({ quantity }) => quantity),
    [2],
  );
});

journey('a member signs in on the way to a guarded screen, and keeps the cart', async ({ shopper, page }) => {
  await shopper.hasInCart('KGD-35', { quantity: 2 });
  // A guest gets the sign-in form here. The destination has to outlast the rejected attempt below.
  await shopper.open('AddressBook', {});
  await signIn(shopper, 'club', 'wrong');
  await shopper.see('Either the User ID or Password is incorrect. Please try again.');
  // At its right edge, beside the button that clears the field.
  await shopper.control('Show Password').tap({ position: { x: 13, y: 7 } });
  // The revealed password is found by its characters, set apart by spaces.
  await shopper.see(shopper.field('w r o n g'));
  // `signIn` looks for a field whose name starts with Password, whereas the revealed one was just
  // found by its content.
  await shopper.tap('Hide Password');
  await signIn(shopper, 'club');
  await shopper.reach('AddressBook');
  await shopper.tap('Go back');
  await shopper.see(shopper.inFront(page.getByLabel('2 items in cart')).last());
});

journey('whoever signs up on the way to a guarded screen gets there', async ({ shopper, page }) => {
  const seeWhole = async (target: Locator) =>
    page.waitForFunction(
      (element) => element && element.getBoundingClientRect().bottom < innerHeight,
      await target.elementHandle(),
    );
  // The parameter leads to the sign-up form instead of the sign-in form.
  await shopper.open('AddressBook', { authNavigationType: 'sign-up' });
  await shopper.type(/^First Name/, 'Noor');
  await shopper.type(/^Last Name/, 'Vale');
  await shopper.type(/^Email/, 'noor@example.com');
  await shopper.type(/^Password/, newPassword);
  // As much as a phone's keyboard leaves of the screen, which rises once the field has the focus.
  await page.setViewportSize({ width: 390, height: 460 });
  // Waits until the element's lower edge is above the window's, here less than 460 from the top,
  // so the hint isn't left behind the keyboard.
  await seeWhole(shopper.text(/^Don't use more than 3/));
  await shopper.type(/^Mobile Number/, '6145550177');
  await shopper.type(/^Street Address/, '5 Oak St');
  await seeWhole(shopper.control(/^Choose 5 Oak St/));
  await shopper.tap(/^Choose 5 Oak Street, Columbus/);
  await shopper.tap('Sign Up');
  await shopper.see('Join Velmora?');
  await shopper.tap('Not Now');
  // Only 'St' was typed, so the full word shows that the chosen suggestion was saved with the new
  // account.
  await shopper.see('5 Oak Street');
});

journey('whoever signs in without a membership gets to a guarded screen too', async ({ shopper }) => {
  await shopper.open('StoredPayments');
  await signIn(shopper, 'nonmember');
  await shopper.see('Join Velmora?');
  // Declining must lead on to the screen that was asked for, not back to the start.
  await shopper.tap('Not Now');
  await shopper.see('Add new Credit or Debit card');
});

journey('each blocked account shows what to do', { screen: 'small', textSize: 150 }, async ({ shopper }) => {
  await shopper.open('Login');
  // The accounts follow each other on the same form, so each attempt also has to replace the
  // message of the one before.
  await signIn(shopper, 'expired');
  await shopper.see('Password Has Expired');
  await signIn(shopper, 'lockedforgood');
  await shopper.see(/^To unlock your account please contact/);
  await signIn(shopper, 'lockednophone');
  await shopper.tap('here');
  await shopper.see(/no phone number associated with your account/);
  await signIn(shopper, 'disabled');
  await shopper.see(/^If you don't have a phone number/);
  await signIn(shopper, 'locked');
  await shopper.tap('here');
  // Only the last two digits may be readable: (•••) •••-••42 matches, but a number that shows a
  // third digit doesn't.
  await shopper.see(/^\(•••\) •••-••\d\d$/);
  await shopper.tap('Cancel Button');
  await shopper.reach('Login');
  await signIn(shopper, 'waits', 'wrong');
  await shopper.see(/Please wait \d+ seconds before logging in again/);
  // `isDisabled` answers at once, so the message has to be awaited before it.
  assert.ok(await shopper.control('Sign In').isDisabled());
});

journey('a password is reset by link', async (tools) => {
  const { shopper } = tools;
  // Builds the link's key from the address instead of reading a mail. This encoding has no `+`,
  // `/` or `=`, so the key fits into a query unescaped.
  const resetKey = Buffer.from('nonmember@example.com').toString('base64url');
  const expectHidden = await watchSecrets(tools);
  await shopper.open('Login');
  await shopper.type(/^Email/, 'nonmember@example.com');
  await shopper.tap('Forgot Password?');
  await shopper.see('Has your email changed?');
  await shopper.tap('Continue by Email');
  await shopper.see('Check Your Email');
  await shopper.follow(`https://www.orv-shop.example/web/ResetPasswordAction?resetKey=${resetKey}`);
  await savePassword(shopper);
  await shopper.reach('VelmoraPrompt');
  // The key opens the password form without a password, so it has to stay hidden too.
  await expectHidden(newPassword, resetKey);
});

journey('a password is reset by code', async (tools) => {
  const { shopper } = tools;
  const expectHidden = await watchSecrets(tools);
  await shopper.open('PasswordReset', { email: 'vip@example.com' });
  await shopper.tap('Reset by Text or Call');
  await shopper.tap('Text Message');
  await shopper.type('Verification Code', '654987');
  await shopper.tap('Verify');
  await shopper.see(/The verification code you've entered isn't correct/);
  await shopper.tap('Resend code');
  await shopper.see('Code has been re-sent.');
  await shopper.type('Verification Code', '123456');
  await shopper.tap('Verify');
  await savePassword(shopper);
  await shopper.see(shopper.control(/Hi, Mara/));
  // The rejected code is checked along with the accepted one.
  await expectHidden(newPassword, '654987', '123456');
});

journey('a guest who gives up after an accepted code keeps the cart', async ({ shopper, page }) => {
  // A locator is looked up anew at each use, so this one serves both the guest's cart and the
  // account's.
  const badge = shopper.inFront(page.getByLabel('2 items in cart')).last();
  await shopper.hasInCart('KGD-35', { quantity: 2 });
  await shopper.open();
  await shopper.see(badge);
  await shopper.open('PasswordReset', { email: 'club@example.com' });
  await shopper.tap('Reset by Text or Call');
  await shopper.tap('Phone Call');
  await shopper.type('Verification Code', '123456');
  await shopper.tap('Verify');
  await shopper.see('Create a New Password');
  await shopper.tap('Cancel Button');
  // The accepted code alone must not leave the shopper signed in once the new password is
  // cancelled.
  await shopper.see(shopper.control(/Hi, Guest/));

  // It has moved to the account.
  await shopper.open('Login');
  await signIn(shopper, 'club');
  await shopper.see(shopper.control(/Hi, Theo/));
  await shopper.see(badge);
});
