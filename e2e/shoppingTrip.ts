import type { Locator, Page } from 'playwright-core';
import { waitUntilIdle } from './requestRounds';
import type { Shopper } from './shopper';

/** The two shoppers whose requests are counted. Both have a part in the cart. */
export const preparations = {
  async guest(shopper: Shopper) {
    await shopper.hasInCart('QB22');
  },
  async member(shopper: Shopper) {
    await shopper.isSignedIn('vip');
    await shopper.hasVehicle();
    await shopper.hasStore();
    await shopper.hasInCart('QB22');
    await shopper.hasInCart('KGD-35', { pickupAt: '1201' });
  },
};

export interface Stop {
  screen: 'home' | 'list' | 'details' | 'cart';
  /** Leads up to the press, and is not measured. */
  approach?: () => Promise<unknown>;
  press: () => Promise<unknown>;
  /** What the shopper is waiting for. */
  content: Locator;
}

/** The way from the start of the app to the cart, through the screens that shoppers open most. */
export function planTrip(shopper: Shopper, page: Page): Stop[] {
  const firstCard = shopper.inFront(page.getByText(/#\s?[\w-]+$/)).first();
  return [
    { screen: 'home', press: () => shopper.open(), content: shopper.control('Search Parts') },
    {
      screen: 'list',
      async approach() {
        await shopper.tap('Search Parts');
        await shopper.type('Search for Parts', 'brake p');
        await shopper.see(shopper.control('Choose brake pads'));
        await waitUntilIdle(page);
      },
      press: () => shopper.tap('Choose brake pads'),
      content: firstCard,
    },
    {
      screen: 'details',
      press: () => shopper.tap(firstCard),
      content: shopper.text('How would you like to get this item?'),
    },
    { screen: 'cart', press: () => shopper.tap(/items? in cart/), content: shopper.text(/^Order Summary/) },
  ];
}
