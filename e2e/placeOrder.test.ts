import assert from 'node:assert/strict';
import { firstValueFrom as get } from 'rxjs';
import { typeAddress, typeCard } from './checkoutForms';
import { type Journey, journey } from './harness';
import type { Shopper } from './shopper';

const flags = { 'enable-stored-payments': true };
/** After any other failure, the app spends seconds looking for the order. */
const refusal = { status: 400, body: { message: 'Refused' } };

type Way = 'pickup' | 'shipping' | 'same-day delivery';

/** `homeZipCode` is that of a default address which no store delivers to. */
async function findAndAdd(shopper: Shopper, way: Way, homeZipCode?: string) {
  await shopper.hasStore('1201');
  await shopper.open();
  await shopper.tap('Search Parts');
  await shopper.type('Search for Parts', 'QB22');
  await shopper.field('Search for Parts').press('Enter');
  await shopper.reach('ProductDetails');
  await shopper.see(/^SAME DAY In Stock at/);
  if (way === 'shipping') await shopper.tap(shopper.text('Standard Delivery free on orders $35+'));
  await shopper.tap('Add to Cart');
  await shopper.tap('View in Cart');
  if (way !== 'same-day delivery') return;
  await shopper.tap('Change Store Pickup & Curbside');
  if (homeZipCode) {
    await shopper.tap(homeZipCode);
    await shopper.type('ZIP Code', '43215');
    await shopper.tap('Update');
  } else {
    await shopper.see(/Free Delivery to/);
    await shopper.tap('Same Day Home Delivery');
    await shopper.tap('Change');
  }
  await shopper.see('Delivering to 43215');
}

async function applyCode({ shopper }: Journey) {
  await shopper.type('Promo Code Input', 'SAVES15');
  await shopper.field('Promo Code Input').press('Enter');
  await shopper.see('Promo Code Applied');
}

/** Waits for each row of the order summary: its label, followed by its amount. */
async function seeSummary({ shopper, page }: Journey, rows: Record<string, string>) {
  for (const [label, amount] of Object.entries(rows))
    await shopper.see(shopper.inFront(page.getByText(`${label}${amount}`, { exact: true })).first());
}

/** Presses three times before the screen can disable the button. */
async function orderHastily(shopper: Shopper, total: string) {
  const button = shopper.control(`Place Order Now for ${total} (1)`);
  await button.tap({ trial: true });
  await button.evaluate((element: HTMLElement) => {
    for (let presses = 0; presses < 3; presses += 1) element.click();
  });
}

async function expectOneOrder({ shopper, sandbox }: Journey) {
  await shopper.see('Thank You for Your Order');
  const requests = await sandbox.journal('/user/orders');
  assert.equal(requests.filter(({ method }) => method === 'POST').length, 1);
}

// QB22 costs $24.99, and the code takes off 15%, $3.75. Ohio taxes the remaining $21.24 at 5.75%.
for (const [way, screen, charges, total] of [
  ['pickup', 'phone', {}, '$22.46'],
  ['shipping', 'tablet', { Shipping: '$5.99' }, '$28.45'],
  ['same-day delivery', 'phone', { 'Same Day Home Delivery': 'Free' }, '$22.46'],
] as const) {
  journey(`a guest with a code orders for ${way}`, { screen }, async (walk) => {
    const { shopper } = walk;
    await findAndAdd(shopper, way);
    await applyCode(walk);
    if (way !== 'pickup') {
      await shopper.see('Please Enter a Delivery Address Above');
      await shopper.tap('Add New Address');
      await typeAddress(shopper, 'Shipping');
      await shopper.tap('Save');
      await shopper.reach('CartCheckout');
    }
    await seeSummary(walk, { Subtotal: '$24.99', 'Total Savings': '-$3.75', ...charges });
    await seeSummary(walk, { [way === 'pickup' ? 'Estimated Tax' : 'Tax']: '$1.22', 'Order Total': total });

    await shopper.tap('Add a Credit or Debit Card');
    await typeCard(shopper);
    if (way === 'pickup') await typeAddress(shopper, 'Billing');
    await shopper.tap('Add Card');
    await shopper.seeNo('Enter Payment Card');
    await orderHastily(shopper, total);
    await expectOneOrder(walk);
  });
}

// The $10 reward leaves $11.24. The default address is in Florida, which taxes it at 6%.
for (const [way, size, charges, tax, total] of [
  ['pickup', { screen: 'small', textSize: 150 }, {}, '$0.65', '$11.89'],
  ['shipping', {}, { Shipping: '$5.99' }, '$0.67', '$17.90'],
  ['same-day delivery', {}, { 'Same Day Home Delivery': 'Free' }, '$0.65', '$11.89'],
] as const) {
  journey(`a member with a code and a reward orders for ${way}`, { flags, ...size }, async (walk) => {
    const { shopper } = walk;
    await shopper.isSignedIn();
    await findAndAdd(shopper, way, '32601');
    await applyCode(walk);
    await shopper.tap('Select a Velmora Reward');
    await shopper.tap(/^\$10\.00 Exp/);
    await shopper.tap('Apply Velmora Rewards');
    await seeSummary(walk, { Subtotal: '$24.99', 'Total Savings': '-$13.75', ...charges });
    await seeSummary(walk, { [way === 'pickup' ? 'Estimated Tax' : 'Tax']: tax, 'Order Total': total });

    await shopper.type('CVV/CVC', '123');
    await orderHastily(shopper, total);
    await shopper.tap('Not Now');
    await expectOneOrder(walk);
  });
}

journey('lost responses lead to no wrong payment and no second order', { flags }, async (walk) => {
  const { shopper, sandbox, page } = walk;
  // $24.99 plus 5.75% tax.
  const order = async () => {
    await shopper.type('CVV/CVC', '123');
    await orderHastily(shopper, '$26.43');
  };
  await shopper.isSignedIn();
  await shopper.hasInCart('QB22', { pickupAt: '1201' });
  await shopper.open('CartCheckout');

  await shopper.tap('Add a Gift Card');
  await shopper.type('Enter your Gift Card Number', '6006490000000050');
  await shopper.type('Enter your Gift Card PIN', '1234567');
  await sandbox.cut('POST /cart/paymentInstruction', { midBody: true });
  const relocked = page.waitForResponse(/recalculateLockAndGetCart/);
  await shopper.tap('Apply Gift Card');
  await shopper.see('Oops, something went wrong!');
  await relocked;
  assert.equal((await get(shopper.api.cart.getLightCart())).orderPrice.balanceDue, 26.43);

  for (const breakOrder of [
    () => sandbox.cut('POST /cart/paymentInstruction', { midBody: true }),
    () => sandbox.fail('POST /user/orders', refusal),
  ]) {
    await breakOrder();
    await order();
    await shopper.see('Oops, something went wrong!');
    await shopper.tap('Go to Order');
  }
  // This order is placed, and the app has to find out by itself.
  await sandbox.cut('POST /user/orders', { midBody: true });
  await order();
  await shopper.tap('Not Now');
  await shopper.see('Thank You for Your Order');
  const requests = await sandbox.journal('/user/orders');
  assert.equal(requests.filter(({ method }) => method === 'POST').length, 2);
});

journey(
  'a member orders with a stored card, after the card and a first attempt have failed',
  { flags },
  async ({ shopper, sandbox, page }) => {
    await shopper.isSignedIn();
    await shopper.hasInCart('QB22', { pickupAt: '1201' });
    await shopper.hasInCart('KGD-35', { pickupAt: '1202' });
    await sandbox.cut('GET /wallet/cards');
    await shopper.open('CartCheckout');
    await shopper.see('Please enter the CVV/CVC');
    await shopper.type('CVV/CVC', '123');
    await sandbox.fail('POST /user/orders', refusal);
    await shopper.tap(/^Place Order Now for \$.* \(2\)$/);
    await shopper.see('Oops, something went wrong!');
    await shopper.tap('Go to Order');

    await shopper.see('Please enter the CVV/CVC');
    await sandbox.clearJournal();
    await sandbox.delay('POST /user/orders', 60_000);
    await shopper.type('CVV/CVC', '123');
    await shopper.tap(/^Place Order Now for/);
    const addPerson = { name: 'Authorize another person to pick up this order', disabled: true };
    await shopper.see(page.getByRole('button', addPerson));
    await sandbox.clearRules();
    await shopper.tap('Not Now');
    await shopper.reach('OrderConfirmation');
    assert.equal((await sandbox.journal('/user/orders')).length, 1);
  },
);
