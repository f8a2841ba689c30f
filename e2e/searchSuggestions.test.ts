import assert from 'node:assert/strict';
import { journey } from './harness';

journey(
  'a search is suggested, remembered across a restart, and forgotten',
  async ({ shopper, page, analytics }) => {
    await shopper.open();
    await shopper.tap('Search Parts');
    await shopper.see(shopper.field('Search for Parts').and(page.locator(':focus')));
    await page.keyboard.type('brake p');
    await shopper.tap('Choose brake pads');
    await shopper.reach('Products');
    await analytics.sent('GA Event', {
      event_action: 'search card - autosuggest',
      event_label: 'brake pads',
    });

    // The list's header leads to the field again.
    await shopper.tap('brake pads');
    await shopper.type('Search for Parts', ' floor mats ');
    await shopper.field('Search for Parts').press('Enter');
    await shopper.see(shopper.control('floor mats'));

    await shopper.open('Search');
    await shopper.see('Recent Searches');
    assert.deepEqual(await page.getByTestId('Suggestion Text').allInnerTexts(), ['floor mats', 'brake pads']);
    await shopper.tap('Choose brake pads');
    await shopper.see('Suggestions');
    await shopper.tap('Clear search');
    await shopper.tap('Remove from search history');
    await shopper.seeNo('brake pads');
    await shopper.tap('Clear All');
    await shopper.see('Categories');
  },
);

journey(
  'a popular category leads to the category tree, and the list leads back to it',
  {
    screen: 'small',
    textSize: 150,
    flags: {
      'configure-search-most-used-category-suggestions': {
        mostUsedCategorySuggestions: [{ name: 'Shop All', url: '/o/shop-all?rrec=true', image: '/all.png' }],
      },
    },
  },
  async ({ shopper, analytics }) => {
    await shopper.open('Search');
    await shopper.tap('Choose Shop All');
    await shopper.tap('Filters');
    await shopper.tap('Oil Filters');
    await shopper.reach('Products');
    await analytics.sent('GA Event', { event_action: 'category list menu', event_label: 'Oil Filters' });
    await shopper.see(/\d+ Results?/i);
    await shopper.tap('Go back');
    await shopper.reach('ProductCategories');
    await shopper.see('Air Filters');
  },
);
