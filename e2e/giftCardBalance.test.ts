import { journey } from './harness';
import { expectSecretsKept } from './paymentSecrets';

journey('a gift card shows its balance, but not for a wrong PIN', async ({ shopper, ...observers }) => {
  await shopper.open('GiftCardsBalanceCheck');
  await shopper.type('Enter your Gift Card Number', '6006-4900-0000-0050');
  await shopper.tap('Gift card details');
  await shopper.see(/the perfect gift/);
  await shopper.tap('Go back');
  await shopper.reach('GiftCardsBalanceCheck');

  await shopper.type('Enter your Gift Card PIN', '7777777');
  await shopper.tap('Check Balance');
  await shopper.see('There was an issue with your gift card.');
  await shopper.see('$---.--');

  await shopper.type('Enter your Gift Card PIN', '1234567');
  await shopper.tap('Check Balance');
  await shopper.see('$50.00');
  await expectSecretsKept(observers, { giftCardNumber: '6006490000000050', pin: '1234567' });

  await shopper.tap('Shop Now');
  await shopper.reach('Home');
});
