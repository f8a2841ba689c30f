/*
 * Checks which screen a link opens, by following it through AppActionService in a started app. A
 * recording dispatch takes the place of real navigation and fills `opened`, which the tests then
 * compare with the expected screens. Links that need data get their responses from the app's fake
 * server, set up before the link is followed. A link that the app has no screen for must leave
 * `opened` empty and put its URL into the store as `redirectUrl`.
 */
import { UserType } from '@client/contract/customer/userEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { firstValueFrom } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { NavigationService } from '../navigation/NavigationService';
import { startApp } from '../thunks/thunkFixture';
import { AppActionService } from './AppActionService';

const shop = 'https://www.orv-shop.example';
/**
 * What `filterValue=brand_uFilter:Acme` in a link has to become.
 */
const facet = { key: 'brand_uFilter', value: 'Acme', id: 'Acme' };
/**
 * The path runs from the root down: 10 is the root and appears in neither id, 20 becomes `topId`
 * and 30 becomes `subId`.
 */
const category = { topId: '20', subId: '30', value: '10|Parts>20|Brakes>30|Pads' };

let app: Awaited<ReturnType<typeof startApp>>;
/**
 * The navigation actions in the order of their dispatch, emptied before each test.
 */
let opened: { type: string; name?: string; params?: Record<string, unknown> }[];

/**
 * firstValueFrom rejects when nothing is emitted before completion, so each followed link also has
 * to emit a value.
 */
const follow = (url: string, isDeepLink?: boolean) =>
  firstValueFrom(AppActionService.createAndExecute(url, isDeepLink));

beforeEach(async () => {
  opened = [];
  jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  // Clears the recorded calls but keeps the mocked return value, so that a test can count its own
  // analytics events.
  jest.clearAllMocks();
  app = await startApp();
  // Has to follow startApp, so that the recorder is the dispatch in use when a test follows its
  // link.
  NavigationService.setDispatch(({ type, payload }) => {
    const { name, params } = payload as { name: string; params?: Record<string, unknown> };
    opened.push({ type, name, params });
  });
});

describe('a link to the website', () => {
  // An expected `undefined` means that the screen gets no params, while `{}` accepts any object.
  // Some rows differ by a detail: a slash at the end of /o/velmora/bonus-points turns the coupons
  // screen into a dynamic page, and the 99 in `12345-P?x=/99` must not replace the product 12345.
  // For the oil filters, 5W-30 becomes lower case and 15w-40 is dropped, while `123 OR 456`
  // becomes two product ids and an empty phrase.
  it.each([
    ['/', 'NAVIGATE', 'Home', { campaignData: {} }],
    [`${shop}?utm_source=mail`, 'NAVIGATE', 'Home', { campaignData: { utm_source: 'mail' } }],
    ['/s/battery-finder', 'NAVIGATE', 'BatteryRecommenderSelectVehicle', { campaignData: {} }],
    ['/o/orvane-auto-parts-coupons-and-deals', 'PUSH', 'CouponsAndDeals', undefined],
    ['/o/velmora/bonus-points', 'PUSH', 'CouponsAndDeals', { pageToken: 'W1Z' }],
    ['/o/velmora/bonus-points/', 'PUSH', 'DynamicPage', { pageId: 'WEB_O_VELMORA_BONUS_POINTS' }],
    ['/o/rebates-sweepstakes', 'NAVIGATE', 'RebatesAndSweepstakes', undefined],
    ['/web/GiftCardsBalanceView', 'NAVIGATE', 'GiftCardsBalanceCheck', undefined],
    ['/web/StoreLocatorView?zip=1', 'NAVIGATE', 'StoreLocator', undefined],
    ['/o/shop-all', 'NAVIGATE', 'ProductCategories', undefined],
    ['/o/summer-sale', 'PUSH', 'DynamicPage', { pageId: 'WEB_O_SUMMER_SALE' }],
    ['/r/how-to/oil?x=1', 'PUSH', 'AdvicePage', { pagePath: '/r/how-to/oil?x=1' }],
    ['/web/VelmoraRewards#gas-rewards', 'NAVIGATE', 'Velmora', { expandedSection: 'gas-rewards' }],
    ['/web/VelmoraRewards#rewards', 'NAVIGATE', 'Velmora', {}],
    ['/web/UserRegistrationForm', 'NAVIGATE', 'Login', undefined],
    ['/p/pads/12345-P?x=/99', 'PUSH', 'ProductDetails', { productId: '12345' }],
    [
      '/web/GuestOrderDetailsView?krypto=k%2B',
      'NAVIGATE',
      'OrderDetails',
      { krypto: 'k+', isLegacyLink: true },
    ],
    [
      '/web/GuestOrderDetailsView?krypto=k&isLegacyLink=FALSE',
      'NAVIGATE',
      'OrderDetails',
      { krypto: 'k', isLegacyLink: false },
    ],
    [
      '/web/GuestOrderDetailsView?krypto=&transactionId=7&validationMap=v',
      'NAVIGATE',
      'OrderDetails',
      { orderId: '7', validationMap: 'v' },
    ],
    [
      '%22/projects/oil-change?weights=0w-20,5W-30,10w-30,15w-40&brands=A,b&brands=C%22',
      'NAVIGATE',
      'OilBundleBuilderSelectVehicle',
      { urlSelectedOilFilters: { weights: ['0w-20', '5w-30', '10w-30'], brands: ['a,b', 'c"'], types: [] } },
    ],
    [
      '/web/SearchResults?searchTerm=123+OR+456',
      'NAVIGATE',
      'Products',
      { searchPreferences: { searchPhrase: '', productIds: ['123', '456'] } },
    ],
    [
      `/web/PartSearchCmd?searchTerm=123&filterValue=brand_uFilter:Acme&filterValue=variant_categoryPath:${category.value}`,
      'NAVIGATE',
      'Products',
      {
        searchPreferences: { searchPhrase: '123' },
        refinementPreferences: { activeFacetFilters: [facet], activeCategoryFilters: [category] },
      },
    ],
    [
      '//www.orv-shop.example//c3/brakes/502/extra?filterValue=brand_uFilter:Acme',
      'PUSH',
      'Products',
      {
        searchPreferences: { searchCategory: { name: 'brakes', groupId: '502' } },
        refinementPreferences: { activeFacetFilters: [facet] },
      },
    ],
  ])('%s opens its screen', async (url, type, name, params) => {
    await follow(url);
    // The lengths of the arrays have to match too, so a link that navigates twice fails here.
    expect(opened).toMatchObject([{ type, name, params }]);
  });

  // The same URL opens Login in the table above, where no profile is stored.
  it('opens the home screen for a signed-in user who is sent to sign in', async () => {
    const profile = { userId: 'ann', type: UserType.REGISTERED };
    await firstValueFrom(UserStateRepositoryImpl.writeUserProfile(profile));
    await follow('/web/UserRegistrationForm');
    expect(opened).toMatchObject([{ name: 'Home' }]);
  });

  // The link holds only `acme`. The name comes from the listed brand whose URL ends in that word,
  // despite the extra slash and the query in the link.
  it('finds the brand that it names', async () => {
    app.respond({ 'GET /products/brands': { brands: [{ name: 'Acme Tools', url: `${shop}/brands/acme` }] } });
    await follow('/brands/acme/?clickid=1');
    expect(opened).toMatchObject([
      {
        name: 'Products',
        params: {
          campaignData: { clickid: '1' },
          searchPreferences: { brand: { name: 'Acme Tools', term: 'acme' } },
        },
      },
    ]);
  });

  // A project with a single step opens that step at index 0, and one with two steps opens the
  // overview. The value of `flow` ends up as the last part of the requested path, here
  // brakes/quick.
  it.each([
    ['/projects/brakes', [{}], 'SelfServedBundleBuilderStep', { bundle: [[]], bundleStepIndex: 0 }],
    ['/projects/brakes/', [{}, {}], 'SelfServedBundleBuilderOverviewScreen', {}],
  ])('opens the project %s with the steps %j', async (path, steps, name, params) => {
    app.respond({ 'GET /selfServiceBuilders/brakes/quick': { steps } });
    await follow(`${path}?flow=quick`);
    expect(opened).toMatchObject([
      { type: 'PUSH', name, params: { ...params, bundleConfig: { id: 'brakes', steps } } },
    ]);
  });

  // Both links are followed in one test, so `opened` holds two entries in order. The second link
  // has an empty key and leads to the start of the reset.
  it('opens the form for a new password, or the start when its key no longer counts', async () => {
    app.respond({ 'POST /user/passwordResetKey/decode': { email: 'ann@example.com' } });
    await follow('/web/ResetPasswordAction?resetKey=abc');
    await follow('/web/ResetPasswordAction?resetKey=');
    expect(opened).toMatchObject([
      { name: 'PasswordResetByEmailFillInForm', params: { email: 'ann@example.com', resetKey: 'abc' } },
      { name: 'PasswordReset' },
    ]);
  });

  // The channel is compared by its exact case: `PLA` asks for the default prices although a store
  // is given, while `pla` asks for those of store 8968. Without a channel and a store, no prices
  // are requested.
  it.each([
    ['&c3ch=PLA&store=8968', 'default'],
    ['&c3ch=pla&store=8968', '8968'],
    ['', undefined],
  ])('of an advertisement brings the prices of its store: "%s"', async (query, referralStore) => {
    // Forgets the requests made so far, so that the ones found below were caused by the link.
    app.server.requests.length = 0;
    await follow(`/p/pads/12345-P?x=1${query}`);
    const prices = app.server.requests.filter(({ url }) => url === '/user/pricingState');
    expect(prices.map(({ data }) => data)).toEqual(
      referralStore ? [expect.objectContaining({ referralStore })] : [],
    );
    expect(opened).toMatchObject([{ name: 'ProductDetails' }]);
  });

  // These links do match a handler, but its action fails, for instance because the product has no
  // number, the search has no term or the brand is not listed. Fallback then logs the warning
  // expected below and runs the replacement, which ends at the home screen.
  it.each([
    '/p/some-part/abc?x=/12',
    '/web/SearchResults',
    '/brands/unknown',
    '/projects/unknown',
    '/projects/..%2f..',
    '/web/GuestOrderDetailsView?transactionId=7',
  ])('that can not be followed opens the home screen: %s', async (url) => {
    app.respond({ 'GET /products/brands': { brands: [] } });
    app.server.refuseNext('GET /selfServiceBuilders/unknown', ErrorNames.NOT_FOUND, 404);
    await follow(url);
    // Unlike toMatchObject, toEqual allows no further params, so the failed link must leave
    // nothing behind on the home screen.
    expect(opened).toEqual([{ type: 'NAVIGATE', name: 'Home', params: { campaignData: {} } }]);
    expectLogged('warn', 'Error executing an app action');
  });
});

describe('any other link', () => {
  it.each([
    'https://evil.example/p/pads/12345-P',
    'https://www.orv-shop.example@evil.example/',
    'https://www.orv-shop.example.evil.example/',
    '//evil.example/',
    '/\\evil.example/',
    'https:/evil.example/',
    'javascript:alert(1)',
    'javascript://www.orv-shop.example/%0Aalert(1)',
    'https://%/',
    '/c5/brakes/502',
    '/brands/',
  ])('waits for the user to agree: %s', async (url) => {
    // Resolves without waiting for the user's answer. The URL is stored exactly as it came.
    await follow(url);
    expect(opened).toEqual([]);
    expect(app.getState().appLifecycle.redirectUrl).toBe(url);
  });

  it('does nothing when it is empty', async () => {
    await follow('');
    expect(app.getState().appLifecycle.redirectUrl).toBeUndefined();
  });
});

// Only links marked as deep links count. The first has `utm_source` twice, and its first value,
// `a`, is kept.
it('counts links from outside, and remembers their campaign', async () => {
  await follow('/?clickid=7&utm_source=a&utm_source=b', true);
  expect(AnalyticsService.trackGAEvent).toHaveBeenCalledWith(
    { category: 'external link to app', action: 'unknown', label: '/' },
    'Home',
  );
  expect(app.getState().marketingCampaign).toEqual({
    firebaseCampaignData: { clickid: '7', utm_source: 'a' },
    tealiumCampaignData: { clickid: '7', utm_source: 'a' },
  });

  // Without the mark, the link is neither tracked nor allowed to replace the campaign, so the
  // click id stays 7.
  await follow('/?clickid=8');
  expect(AnalyticsService.trackGAEvent).toHaveBeenCalledTimes(1);
  expect(app.getState().marketingCampaign.tealiumCampaignData?.clickid).toBe('7');

  // A new outside link replaces the campaign as a whole. This one has no `clickid`, so the Tealium
  // data is cleared rather than left at 7.
  await follow('/?gclid=9', true);
  expect(app.getState().marketingCampaign).toEqual({
    firebaseCampaignData: { gclid: '9' },
    tealiumCampaignData: undefined,
  });
});
