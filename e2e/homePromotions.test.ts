import assert from 'node:assert/strict';
import { journey } from './harness';
import { scrollHome } from './scrollHome';

const tile = (label: string) => ({ label, action: '/o/wash-wax', image: '/sandbox-images/scenes/oil.svg' });

journey(
  'the banner and every carousel lead where they say',
  { flags: { 'enable-firebase-event-data-collection': true } },
  async ({ shopper, analytics, page }) => {
    await shopper.open();
    await analytics.sent('view_promo', { site_module: 'promotion banner', promotion_name: 'brake weekend' });

    const visit = async (
      target: Parameters<typeof shopper.tap>[0],
      screen: Parameters<typeof shopper.reach>[0],
      text: RegExp,
    ) => {
      await shopper.tap(target);
      await shopper.reach(screen);
      await shopper.see(text);
      await page.goBack();
      await shopper.reach('Home');
    };

    await visit(shopper.text('STOP20'), 'Products', /Rotor/);
    await analytics.sent('link_click', {
      click_text: 'brake weekend',
      click_url: '/c2/brake-drums-rotors/16462',
    });
    await visit(shopper.text('all coupons'), 'CouponsAndDeals', /Coupons/);

    await visit(/^Brake Job Builder/, 'SelfServedBundleBuilderOverviewScreen', /Brake/);
    await analytics.sent('GA Event', {
      event_action: 'Tap projects & recommenders',
      event_label: 'brake job builder',
    });

    await scrollHome(page);
    await visit(/^See Clearly/, 'Products', /Wiper/);
    // Home was covered in between, and this event is sent only from there.
    await analytics.sent('GA Event', { event_action: 'Tap bundles & offers', event_label: 'see clearly' });
    await analytics.sent('select_content', {
      content_type: 'bundles & offers carousel',
      item_id: 'see clearly',
    });

    await visit('Truck Accessories', 'DynamicPage', /Truck/);
    await analytics.sent('GA Event', {
      event_action: 'project advice',
      event_label: 'WEB_O_TRUCK_ACCESSORIES',
    });

    await shopper.tap('Exterior');
    await shopper.seeNo('Floor Mats');
    await visit('Car Covers', 'Products', /Car Cover/);
    await analytics.sent('GA Event', { event_action: 'accessories section', event_label: 'car covers' });

    await visit('Sundrake', 'Products', /Sundrake/);
    await analytics.sent('select_content', { content_type: 'performance brands', item_id: 'sundrake' });

    assert.equal(analytics.events('view_promo').length, 1);
    assert.equal(analytics.events('link_click').length, 1);
  },
);

journey(
  'incomplete flag records take neither a press nor the screen down',
  {
    flags: {
      'configure-search-most-used-category-suggestions': {
        mostUsedCategorySuggestions: [{ name: 'No Address', image: '/oil.png' }, { image: '/oil.png' }],
      },
      'configure-home-promo-banner': {
        banner: { bodyText: 'No title here', action: '/o/wash-wax', image: 7 },
      },
      'configure-home-bundle-builders-carousel': {},
      'configure-home-offers-carousel': { slides: [null, { bodyText: 'Only a body', cardSize: 'huge' }] },
      'configure-home-project-advice': { slides: [{ label: 'Only a Label' }, { label: { en: 'No text' } }] },
      'configure-home-accessories': {
        accessories: [
          { name: 'No Types', image: '/oil.png' },
          { image: '/oil.png', types: ['interior'] },
        ],
      },
      'configure-home-performance-brands': { logos: [] },
    },
  },
  async ({ shopper, analytics, page }) => {
    await shopper.open();
    await scrollHome(page);
    await shopper.see('Only a body');
    await shopper.tap('No Address');
    await shopper.tap('Only a Label');
    await shopper.see('Accessories');
    await shopper.tap('Open link');
    await analytics.sent('GA Event', { event_action: 'accessories section', event_label: '' });
    for (const text of ['No Types', 'Projects & Recommenders', 'Performance Brands'])
      await shopper.seeNo(text);

    await shopper.tap(shopper.text('No title here'));
    await shopper.reach('DynamicPage');
  },
);

journey('changed flags show at once, and the banner on return', async ({ shopper, sandbox, page }) => {
  await page.clock.install();
  await shopper.open();
  await shopper.see('Brake Weekend');
  await scrollHome(page);
  await shopper.see('Performance Brands');
  await sandbox.setFlags({
    'configure-home-promo-banner': { banner: { titleText: 'Battery Week' } },
    'configure-home-bundle-builders-carousel': { builders: [] },
    'configure-home-offers-carousel': {
      slides: [{ titleText: 'Winter Bundle', action: '/o/wiper-blades' }],
    },
    'configure-home-project-advice': { slides: [tile('Spring Cleaning')] },
    'configure-home-accessories': {
      accessories: [{ name: 'Sun Shades', url: '/o/wash-wax', image: '/shade.png', types: ['interior'] }],
    },
    'configure-home-performance-brands': { slides: [] },
  });
  // Until the app next polls the flag service.
  await page.clock.fastForward('06:00');
  for (const text of ['Winter Bundle', 'Spring Cleaning', 'Sun Shades', 'Brake Weekend'])
    await shopper.see(text);
  await shopper.seeNo('Performance Brands');

  await shopper.tap('Spring Cleaning');
  await shopper.reach('DynamicPage');
  await page.goBack();
  await shopper.see('Battery Week');
  await shopper.see('Brake Job Builder');
});
