import assert from 'node:assert/strict';
import { firstValueFrom } from 'rxjs';
import { typeAddress, typeCard } from './checkoutForms';
import { journey } from './harness';
import { expectSecretsKept } from './paymentSecrets';
import type { Shopper } from './shopper';

const cvv = '739';

const withWallet = { flags: { 'enable-stored-payments': true } };
const [refused, declined, good] = ['4000000000000127', '4000000000000002', '6011111111111117'];

async function openCardModal(shopper: Shopper, member: 'vip' | 'club') {
  await shopper.isSignedIn(member);
  await shopper.hasInCart('QB22');
  await shopper.open('CartCheckout');
  await shopper.tap('Edit Credit Card Information');
  await shopper.see('Enter Payment Card');
}

journey('a guest pays by card after the bank declined another', async ({ shopper, ...observers }) => {
  const orderWith = async (cardNumber: string) => {
    await shopper.tap('Add a Credit or Debit Card');
    await typeCard(shopper, { cardNumber, cvv });
    await typeAddress(shopper, 'Billing');
    await shopper.tap('Add Card');
    await shopper.seeNo('Enter Payment Card');
    await shopper.tap(/^Place Order/i);
  };
  await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
  await shopper.open('CartCheckout');
  await orderWith(declined);
  await shopper.see(/^Please double check the card number/);
  await orderWith(good);
  await shopper.reach('OrderConfirmation');
  for (const cardNumber of [declined, good]) await expectSecretsKept(observers, { cardNumber, cvv });
});

journey('a card whose response was lost pays only once', async ({ shopper, sandbox }) => {
  await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
  await shopper.open('CartCheckout');
  await shopper.tap('Add a Credit or Debit Card');
  await typeCard(shopper, { cardNumber: good, cvv });
  await typeAddress(shopper, 'Billing');
  await sandbox.cut('POST /cart/paymentInstruction', { midBody: true });
  await shopper.tap('Add Card');
  await shopper.see('Oops, something went wrong!');
  // The form still has the card and its address.
  await shopper.tap('Add a Credit or Debit Card');
  await shopper.tap('Add Card');
  await shopper.seeNo('Enter Payment Card');
  const calls = await sandbox.journal('/cart/paymentInstruction');
  assert.deepEqual(
    calls.slice(-3).map(({ method }) => method),
    ['POST', 'DELETE', 'POST'],
  );
  await shopper.tap(/^Place Order/i);
  await shopper.reach('OrderConfirmation');
});

journey(
  'a member saves a new card as the default, after the gateway refused another',
  withWallet,
  async ({ shopper, ...observers }) => {
    await openCardModal(shopper, 'club');
    await typeCard(shopper, { cardNumber: refused, cvv });
    await shopper.tap('Save Payment Card to Your Account');
    await shopper.type('Card Nickname (Optional)', 'Spare');
    await shopper.tap('Add Card');
    await shopper.see(/^Please double check the card number/);

    await shopper.type('Credit Card Number', good);
    await shopper.tap('Add Card');
    await shopper.seeNo('Enter Payment Card');
    await shopper.tap(/^Place Order/i);
    const updated = observers.page.waitForResponse((response) => response.request().method() === 'PATCH');
    await shopper.tap('YES!');
    await shopper.reach('OrderConfirmation');
    await updated;
    const { cards } = await firstValueFrom(shopper.api.wallet.getCards());
    assert.equal(cards.find(({ isDefault }) => isDefault)?.nickName, 'Spare');
    for (const cardNumber of [refused, good]) await expectSecretsKept(observers, { cardNumber, cvv });
  },
);

journey(
  'a stored card, chosen after typing a new one, pays with its security code',
  withWallet,
  async ({ shopper, ...observers }) => {
    await openCardModal(shopper, 'vip');
    await typeCard(shopper, { cardNumber: good, cvv });
    await shopper.tap('Credit card ending in 0 0 0 5');
    await shopper.seeNo('Enter Payment Card');
    await shopper.see(shopper.control(/^Pay with credit card ending in 0 0 0 5/));
    await shopper.type('Card Verification Value', '7391');
    await shopper.tap(/^Place Order/i);
    await shopper.tap('Not Now');
    await shopper.reach('OrderConfirmation');
    const payments = await observers.sandbox.journal('/cart/paymentInstruction');
    assert.match(JSON.stringify(payments.map(({ body }) => body)), /"Wallet Card"/);
    assert.deepEqual(await observers.sandbox.journal('/flex/v1/tokens'), []);
    await expectSecretsKept(observers, { cardNumber: good, cvv: '7391' });
  },
);
