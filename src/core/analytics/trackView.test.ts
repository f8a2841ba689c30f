import type { Deal } from '@client/contract/content/deal';
import { fakeProduct } from '@test/fakes';
import { expectLogged } from '@test/log';
import { logger } from '../api/logger';
import { LaunchDarklyService } from '../flags/LaunchDarklyService';
import { AnalyticsService } from './AnalyticsService';
import { getReport, startAnalytics } from './analyticsFixture';
import { CampaignDataService } from './CampaignDataService';
import { brakePads } from './samplesFixture';
import { isSimpleTrackViewEventScreenName } from './trackView';

const flagText = jest.spyOn(LaunchDarklyService, 'getFlagStringForTrackingIfAny');

beforeEach(startAnalytics);

const view = (screen: string) => getReport(() => AnalyticsService.trackView({ screen }));

it('reports the evaluated flag with the first view only, and the campaign with the first that Firebase gets', async () => {
  flagText.mockResolvedValue('new-cart - true');
  AnalyticsService.setIsFirebaseDataCollectionEnabled(false);
  CampaignDataService.setFirebaseCampaignData({ gclid: 'g1' });
  expect((await view('Info')).sequence).toEqual(['T Info', 'L Info']);

  AnalyticsService.setIsFirebaseDataCollectionEnabled(true);
  const { data } = await view('Info');
  const names = { screen_class: 'Info', screen_name: 'Info' };
  expect(data['F logScreenView']).toEqual({ ...names, gclid: 'g1' });
  expect(data['L Info']).toEqual({ type: 'screen', name: 'Info' });
  expect((await view('Info')).data['F logScreenView']).toEqual(names);
  expect(flagText).toHaveBeenCalledTimes(1);
});

it('sends special screens with the campaign that opened them', async () => {
  const campaignData = { utm_source: 'mail' };
  const { data } = await getReport(() => AnalyticsService.trackView({ screen: 'summer-sale', campaignData }));
  expect(data['T summer-sale']).toMatchObject({ store_id: '8968', utm_source: 'mail' });
});

it("sends what a product's page shows", async () => {
  const price = { id: '1', unitPrice: 9, regularRetail: 12 };
  const report = (payload: () => { product: typeof brakePads; price: typeof price } | undefined) =>
    getReport(() => AnalyticsService.trackView({ screen: 'ProductDetails', payload }));
  expect((await report(() => ({ product: brakePads, price }))).data['T ProductDetails']).toMatchObject({
    product_id: ['1'],
    product_name: ['Brake Pads'],
    product_brand: ['Pro'],
    product_category: ['Brakes'],
    product_price: [9],
    regular_price: [12],
    core_charge: [],
    enh_action: 'detail',
  });
  expect((await report(() => undefined)).data['T ProductDetails']).toMatchObject({ product_id: [] });
});

it('sends a list of products field by field', async () => {
  const product = fakeProduct({ ...brakePads, reviewAverageScore: 4.5 });
  const prices = [
    { id: '1', unitPrice: 9, regularRetail: 12, corePrice: 5 },
    { id: '1', unitPrice: 9, regularRetail: 9 },
    undefined,
  ];
  const products = prices.map((price) => ({ product, price }));
  const { data } = await getReport(() =>
    AnalyticsService.trackView({
      screen: 'Products',
      payload: () => ({ products, searchType: 'Category' }),
    }),
  );
  expect(data['T Products']).toMatchObject({
    product_position: [0, 1, 2],
    product_price: [9, 9, null],
    regular_price: [12, 9, null],
    core_charge: [5, 0, 0],
    on_sale: [true, false, false],
    part_number: ['P1', 'P1', 'P1'],
    average_rating: [4.5, 4.5, 4.5],
    waranty_details: ['1 year', '1 year', '1 year'],
    is_fitted: [false, false, false],
    product_list: 'Category',
    enh_action: 'list',
  });
});

it("calls the members' coupons like all others", async () => {
  const page = { deals: [{ id: 'offer-1' } as Deal], remarks: [] };
  const { data } = await getReport(() =>
    AnalyticsService.trackView({ screen: 'VelmoraCouponsAndDeals', payload: () => page }),
  );
  expect(data['F logScreenView']).toMatchObject({ screen_name: 'CouponsAndDeals' });
  expect(data['T CouponsAndDeals']).toMatchObject(page);
});

it.each([
  ['RemoteMaintenance', true],
  ['CartCheckout', true],
  ['Products', false],
  ['Home', false],
  ['summer-sale', false],
])('knows whether the app itself reports %s: %s', (screen, isSimple) => {
  expect(isSimpleTrackViewEventScreenName(screen)).toBe(isSimple);
});

it('sends nothing of the first view when the flag can not be read', async () => {
  jest.resetModules();
  jest.doMock('../api/logger', () => ({ logger }));
  const { LaunchDarklyService: flags } = await import('../flags/LaunchDarklyService');
  const fixture = await import('./analyticsFixture');
  const restarted = await import('./AnalyticsService');
  await fixture.startAnalytics();
  const failure = new Error('No flags');
  jest.spyOn(flags, 'getFlagStringForTrackingIfAny').mockRejectedValue(failure);

  const open = () => restarted.AnalyticsService.trackView({ screen: 'Info' });
  expect((await fixture.getReport(open)).sequence).toEqual([]);
  expectLogged('error', 'Could not track the view of Info', { error: failure });
  expect((await fixture.getReport(open)).sequence).toEqual(['F logScreenView', 'T Info', 'L Info']);
});
