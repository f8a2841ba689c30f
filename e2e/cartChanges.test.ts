import assert from 'node:assert/strict';
import { firstValueFrom as get } from 'rxjs';
import { typeAddress, typeCard } from './checkoutForms';
import { journey } from './harness';

// QB22 costs $24.99, and Ohio taxes it at 5.75%. The code takes off 15%.

journey(
  'an order waits for a code that is still on its way',
  { flags: { 'enable-stored-payments': true } },
  async ({ shopper, sandbox, page }) => {
    await shopper.isSignedIn();
    await shopper.hasInCart('QB22', { pickupAt: '1201' });
    await shopper.open('CartCheckout');
    await shopper.type('CVV/CVC', '123');
    await shopper.see('Place Order Now for $26.43 (1)');
    await sandbox.delay('POST /cart/promotion', 60_000);
    await shopper.type('Promo Code Input', 'SAVES15');
    await shopper.field('Promo Code Input').press('Enter');
    await shopper.see(page.getByRole('button', { name: 'Place Order Now', exact: true, disabled: true }));
    await sandbox.clearRules();
    await shopper.tap('Place Order Now for $22.46 (1)');
    await shopper.tap('Not Now');
    await shopper.see('Thank You for Your Order');
  },
);

journey('a new quantity counts even if the shopper leaves at once', async ({ shopper, page }) => {
  await shopper.hasInCart('QB22', { pickupAt: '1201' });
  await shopper.open('CartCheckout');
  await shopper.tap('Increase Quantity');
  await shopper.tap('Go back');
  await shopper.see(shopper.inFront(page.getByLabel('2 items in cart')).last());
  const { partialOrderItems } = await get(shopper.api.cart.getPartialOrderItems());
  assert.deepEqual(
    partialOrderItems.map(({ quantity }) => quantity),
    [2],
  );
});

journey(
  'a shopper with a payment can leave while its deletion fails',
  { screen: 'small', textSize: 150 },
  async ({ shopper, sandbox }) => {
    await shopper.hasInCart('QB22', { pickupAt: '1201' });
    await shopper.open('CartCheckout');
    await shopper.tap('Add a Credit or Debit Card');
    await typeCard(shopper);
    await typeAddress(shopper, 'Billing');
    await shopper.tap('Add Card');
    await shopper.seeNo('Enter Payment Card');

    await sandbox.fail('DELETE /cart/paymentInstruction', { times: 'always' });
    await shopper.tap('Increase Quantity');
    await shopper.tap('Proceed');
    await shopper.see(/^Oops, something went wrong!/);
    await shopper.tap('Go back');
    await shopper.tap('Go Back');
    await shopper.reach('Home');
  },
);
