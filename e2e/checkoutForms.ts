import type { Shopper } from './shopper';

/** Fills in the card form, for a guest before the billing address. */
export async function typeCard(
  shopper: Pick<Shopper, 'type'>,
  { cardNumber = '4111111111111111', cvv = '123' } = {},
) {
  await shopper.type('Credit Card Number', cardNumber);
  await shopper.type('Expiry Date', `12${(new Date().getFullYear() + 2) % 100}`);
  await shopper.type('Card Verification Value', cvv);
}

/** Fills in an address in Ohio, and how to reach a guest; a member's account has that already. */
export async function typeAddress(
  shopper: Shopper,
  kind: 'Shipping' | 'Billing',
  { lastName = 'Lee', city = 'Columbus', isMember = false } = {},
) {
  await shopper.type('Enter your First Name', 'Ann');
  await shopper.type('Enter your Last Name', lastName);
  if (!isMember) {
    await shopper.type('Enter your Email Address', 'ann@example.com');
    await shopper.type('Enter your mobile number', '6142987650');
  }
  await shopper.type(`Enter ${kind} Address`, '9 Elm St');
  await shopper.type('City', city);
  // Same-day delivery fixes it.
  if (await shopper.field(/^ZIP/i).isEditable()) await shopper.type(/^ZIP/i, '43215');
  await shopper.choose(/State/, /^(Ohio|OH)/);
}
