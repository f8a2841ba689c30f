import { typeAddress, typeCard } from './checkoutForms';
import { journey } from './harness';

journey("the README's tour ends with an order", async ({ shopper }) => {
  await shopper.wasNotAskedForLocation();
  await shopper.open();
  await shopper.tap('Enable Location');
  await shopper.tap('Columbus, OH');
  await shopper.see('212 East Long Street');

  await shopper.tap('Add a Vehicle to See Exact Fit Parts');
  for (const choice of ['Car', '2014', 'Letter H', 'Honda', 'Accord', /^2\.4L/, 'Okay'])
    await shopper.tap(choice);

  await shopper.tap('Search Parts');
  await shopper.type('Search for Parts', 'brake pads');
  await shopper.field('Search for Parts').press('Enter');
  await shopper.tap(shopper.text(/SMD1211/));
  await shopper.reach('ProductDetails');
  await shopper.see(/^SAME DAY In Stock at/);
  await shopper.tap('Add to Cart');
  await shopper.tap('View in Cart');

  await shopper.type('Promo Code Input', 'STOP20');
  await shopper.field('Promo Code Input').press('Enter');
  await shopper.see('Promo Code Applied');

  await shopper.tap('Add a Credit or Debit Card');
  await typeCard(shopper);
  await typeAddress(shopper, 'Billing');
  await shopper.tap('Add Card');
  await shopper.seeNo('Enter Payment Card');
  await shopper.tap(/^Place Order Now/);
  await shopper.see('Thank You for Your Order');
});
