import assert from 'node:assert/strict';
import { firstValueFrom as get } from 'rxjs';
import { journey } from './harness';

journey(
  'quantities change once per burst, revert on failure, and lines are saved and removed',
  async ({ shopper, sandbox, page }) => {
    await shopper.isSignedIn('club');
    await shopper.hasInCart('QB22', { quantity: 2 });
    await shopper.hasInCart('PIC4');
    await shopper.open('CartCheckout');
    const blade = page.getByTestId('Cart Item QB22');
    const cleaner = page.getByTestId('Cart Item PIC4');
    const quantities = async () =>
      (await get(shopper.api.cart.getPartialOrderItems())).partialOrderItems
        .map(({ quantity }) => quantity)
        .sort();

    const plus = blade.getByLabel('Increase Quantity');
    await plus.tap({ trial: true });
    const changed = page.waitForResponse((response) => response.request().method() === 'PATCH');
    for (let taps = 0; taps < 3; taps += 1) await plus.evaluate((button: HTMLElement) => button.click());
    await changed;
    assert.deepEqual(await quantities(), [1, 5]);
    // 5 x $24.99 + $7.99.
    await shopper.see('$132.94');

    await sandbox.fail('PATCH /cart/items/*', { status: 400 });
    await shopper.tap(blade.getByLabel('Quantity 5'));
    await page.keyboard.press('End');
    await page.keyboard.press('Backspace');
    await page.keyboard.type('7');
    await shopper.see(blade.getByLabel('Quantity 7'));
    await page.keyboard.press('Enter');
    await shopper.see(blade.getByLabel('Quantity 5'));

    await shopper.tap(cleaner.getByRole('button', { name: 'Save for Later' }));
    await shopper.see('Saved for Later (1 Item)');
    await shopper.seeNo(cleaner);
    await shopper.tap(blade.getByLabel('Remove Item'));
    await shopper.see('Are you sure you want to remove this item from your cart?');
    await shopper.tap('Remove');
    await shopper.see('Your Cart is Empty');
    await shopper.control('Move to Cart').dblclick();
    await shopper.see(cleaner);
    await shopper.seeNo('Saved for Later (1 Item)');
    assert.deepEqual(await quantities(), [1]);
  },
);

journey('codes and a reward are refused, typed, picked and removed', async ({ shopper, sandbox, page }) => {
  await shopper.isSignedIn('vip');
  await shopper.hasInCart('QB22', { quantity: 4 });
  await shopper.open('CartCheckout');
  const enter = async (code: string) => {
    await shopper.type('Promo Code Input', code);
    await page.keyboard.press('Enter');
  };
  await enter('SPRING30');
  await shopper.see('Invalid promo code!');
  await enter('SAVES15');
  // 15 % of 4 x $24.99.
  await shopper.see('(-$14.99)');
  await shopper.see('Promo Code Applied');
  await shopper.tap('Remove Promo Card');
  await shopper.seeNo('Promo Code Applied');

  await shopper.tap('Promo Code Tray Open');
  await shopper.tap('Apply STOP20');
  await shopper.see('No parts in cart apply');
  await shopper.tap('Promo Code Tray Open');
  await shopper.tap('Remove STOP20');
  await shopper.seeNo('No parts in cart apply');

  await shopper.tap('Select a Velmora Reward');
  await shopper.tap(/^\$10\.00 Exp/);
  await shopper.tap('Apply Velmora Rewards');
  await shopper.see('(-$10.00)');
  await shopper.tap(/^\$10\.00 Exp/);
  await shopper.tap(/^\$5\.00 Exp/);
  await shopper.tap('Apply Velmora Rewards');
  await shopper.see('(-$5.00)');
  await sandbox.fail('DELETE /cart/promotion/*');
  const refused = page.waitForResponse((response) => response.request().method() === 'DELETE');
  await shopper.tap('Remove Promo Card');
  await refused;
  await shopper.tap('Remove Promo Card');
  await shopper.see('Select a Velmora Reward');
  await shopper.seeNo('(-$5.00)');
});

journey(
  'a message that is longer than the screen can be closed',
  { screen: 'small', textSize: 150 },
  async ({ shopper }) => {
    for (const partNumber of ['QB22', 'PIC4', 'KGD-35', 'SMD1211']) await shopper.hasInCart(partNumber);
    await shopper.open('CartCheckout');
    await shopper.tap('Share');
    await shopper.see(/^Copied to the clipboard/);
    await shopper.tap('OK');
    await shopper.seeNo(/^Copied to the clipboard/);
  },
);
