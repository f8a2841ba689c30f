import { journey } from './harness';
import { scrollHome } from './scrollHome';

const orderEvent = (label: string) => ({ event_action: 'order status card', event_label: label });

journey(
  'a Club member follows a shipped order and closes it',
  async ({ shopper, sandbox, analytics, page }) => {
    await shopper.isSignedIn('club');
    await shopper.open();
    await shopper.see('Your order has been shipped.');
    await shopper.see('Home Shipping (2 items)');
    await shopper.see(shopper.control('Club member, $76.00 to reach VIP'));
    await shopper.see('You have 0 Velmora Rewards');
    await shopper.seeNo(/Gas Rewards$/);

    await shopper.tap(shopper.text('111026711'));
    await shopper.reach('OrderDetails');
    // The card's buttons work during a slow reload.
    await sandbox.delay('GET /user/orders/111026711', 60_000, { times: 'always' });
    await page.goBack();
    await shopper.see(shopper.inFront(page.getByLabel('Updating order')));
    await shopper.tap('Close Card');
    await shopper.seeNo('111026711');
    await analytics.sent('GA Event', orderEvent('close'));
  },
);

journey(
  'a VIP member goes from order to order, and from their card to the dashboard',
  async ({ shopper, analytics, page }) => {
    await shopper.isSignedIn('vip');
    await shopper.open();
    const number = shopper.text(/^1110266\d\d$/);
    const first = await number.innerText();
    await shopper.tap('Close Card');
    await shopper.seeNo(first);
    const second = await number.innerText();
    // The dismissal survives a restart.
    await shopper.open();
    await shopper.see(second);

    await shopper.tap('Redeem $0.15/gallon Gas Rewards');
    await shopper.reach('Velmora');
    await analytics.sent('GA Event', { event_action: 'velmora user card' });
    await page.goBack();
    await shopper.tap('You have 5 Velmora Rewards');
    await shopper.see('Show Barcode');
    await analytics.sent('GA Event', { event_label: 'You have 5 Velmora Rewards' });
  },
);

journey(
  'an Elite member sees their pickup while the loyalty service is down, and their card once it is back',
  { screen: 'small', textSize: 150 },
  async ({ shopper, sandbox, analytics, page }) => {
    await shopper.isSignedIn('elite');
    await sandbox.fail('GET /velmora/profile', { times: 'always' });
    await shopper.open();
    await shopper.see('Store Pickup/Curbside (7 items)');
    await scrollHome(page);
    await shopper.see('Velmora Account Error!');
    await shopper.tap(shopper.inFront(page.getByLabel('Call Store')).first());
    await analytics.sent('GA Event', orderEvent('call'));

    await sandbox.clearRules();
    await shopper.tap(shopper.text('111026811'));
    await shopper.reach('OrderDetails');
    await page.goBack();
    await shopper.see(shopper.control('Elite member'));
    await shopper.see('Redeem $0.25/gallon Gas Rewards');
  },
);
