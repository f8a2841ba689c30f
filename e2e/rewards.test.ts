import { seededPassword } from '../sandbox/seed/people';
import { journey } from './harness';
import { waitUntilIdle } from './requestRounds';

journey(
  'a member signs in, shows a barcode, applies a reward and combines two others',
  async ({ shopper, sandbox, analytics, page }) => {
    await shopper.hasInCart('KGD-35');
    await shopper.open('Velmora', { expandedSection: 'velmo-bucks' });
    await shopper.type(/^Email/, 'vip@example.com');
    await shopper.type(/^Password/, seededPassword);
    await shopper.tap('Sign In');
    await shopper.see('$15 Expiring Soon');
    await shopper.tap('Show Barcode');
    await shopper.see('Hide Barcode');
    // The barcode is still there when the phone is unlocked at the register.
    await Promise.all([page.waitForResponse(/pricingState/), shopper.leaveAndReturn(60)]);
    await waitUntilIdle(page);
    await shopper.see('Hide Barcode');
    await shopper.tap('Apply to Cart');
    await shopper.see('Applied');

    // The applied reward is not offered for combining.
    await shopper.tap(/^Combine Velmo Bucks/);
    await shopper.see('New Total');
    await shopper.seeNo('$20 Velmo Bucks');
    await shopper.tap(shopper.control(/^\$5 /));
    await shopper.tap(shopper.control(/^\$10 /));
    await shopper.see('$15.00');
    await sandbox.fail('POST /velmora/coupons/combine', { times: 1 });
    await shopper.tap('COMBINE');
    await shopper.see('Combining Velmo Bucks Error');
    await shopper.tap('OKAY');
    await shopper.tap('COMBINE');
    await shopper.see('You have a new $15 Velmo Bucks available for use.');
    await analytics.sent('GA Event', { event_label: '$5, $10' });
    await shopper.tap('OKAY');

    await shopper.reach('Velmora');
    await shopper.see('Applied');
    await shopper.seeNo('$15 Expiring Soon');
  },
);
