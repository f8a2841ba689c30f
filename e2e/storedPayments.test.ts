/*
 * Takes a member through deleting, editing and adding a card on one screen. The order matters: the
 * form for a new card appears only after the expired card has made room. At the end, the API
 * confirms what was stored, and both typed numbers are checked for leaks.
 */
import assert from 'node:assert/strict';
import { firstValueFrom } from 'rxjs';
import { journey } from './harness';
import { expectSecretsKept } from './paymentSecrets';
import type { Shopper } from './shopper';

const storedCards = async ({ api }: Shopper) => (await firstValueFrom(api.wallet.getCards())).cards;

journey('a member deletes, edits and adds stored cards', async ({ shopper, ...observers }) => {
  await shopper.isSignedIn('vip');
  await shopper.open('StoredPayments');
  await shopper.see('1/3 (Default)');
  await shopper.seeNo('Save Card');

  // The last card has expired: its button deletes it, which makes room.
  await shopper.tap('Edit Card');
  await shopper.see('Add new Credit or Debit card');
  await shopper.tap('Credit card ending in 0 0 0 5');
  await shopper.see('2/3 (Default)');

  await shopper.tap('Edit Card');
  await shopper.see('Edit Payment Card');
  await shopper.type('Card Nickname (Optional)', 'Garage card');
  await shopper.tap('Update Card');
  await shopper.see('Garage card');

  await shopper.type('Credit Card Number', '4000 0000 0000 0127');
  // Types a 5 and the last two digits of the year after next, for example 532 in 2030, so the card
  // stays valid whenever the test runs.
  await shopper.type('Expiry Date', `5${(new Date().getFullYear() + 2) % 100}`);
  await shopper.type('Card Verification Value', '739');
  await shopper.type('Card Nickname (Optional)', 'Spare');
  await shopper.choose('Address', /^250 Civic Center Drive/);
  await shopper.tap('Save Card');
  await shopper.see(/^Oops, something went wrong!/);

  // All fields except the rejected number keep their values.
  await shopper.type('Credit Card Number', '6011 1111 1111 1117');
  await shopper.tap('Save Card');
  await shopper.see('1117');
  await shopper.seeNo('Add new Credit or Debit card');

  // Editing leaves the default where it was, and the new card doesn't take it over.
  assert.deepEqual(
    (await storedCards(shopper)).map(({ nickName, isDefault }) => [nickName, isDefault]),
    [
      ['Everyday card', false],
      ['Garage card', true],
      ['Spare', false],
    ],
  );
  // The rejected number has to be kept as secret as the stored one.
  await expectSecretsKept(observers, { cardNumber: '4000000000000127' });
  await expectSecretsKept(observers, { cardNumber: '6011111111111117', cvv: '739' });
});
