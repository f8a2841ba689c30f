import { RecommendationSpot } from '@client/contract/catalog/recommendationEnums';
import { expectLogged } from '@test/log';
import { serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { firstValueFrom, lastValueFrom, of } from 'rxjs';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { LocationService } from '@/core/device/LocationService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { generateTrackingId, getTrackingId } from '@/core/store/recommendations';
import type { Position } from '@/platform/device/geolocation';
import { RecommendationEvent, RecommendationMode, RecommendationScreen } from './RecommendationParams';
import { RecommendationService } from './RecommendationService';

let mockSettings: Record<string, string | undefined> = {};
jest.mock('@/platform/runtime/buildConfig', () => {
  const actual = jest.requireActual('@/platform/runtime/buildConfig');
  return {
    ...actual,
    buildConfig: (key: string) => (key.startsWith('CERTONA') ? mockSettings[key] : actual.buildConfig(key)),
  };
});

const { PLP, PLP_NO_RESULTS, PDP } = RecommendationScreen;
const params = { screen: PDP, spots: [RecommendationSpot.CustomersAlsoLiked], productIds: ['1'] };
const serve = () => serveApi({ 'POST /recommendations/products': { data: { recommendations: ['one'] } } });

beforeEach(() => {
  mockSettings = { CERTONA_APP_ID: 'app', CERTONA_APP_MODE: 'production' };
  setFlag(LaunchDarklyFlags.EnableProductRecommendations, true);
  jest.spyOn(LocationService, 'checkEnabled').mockResolvedValue(false);
  startStore();
});

test.each([
  [PLP, undefined, 'APPSEARCH'],
  [PLP_NO_RESULTS, { searchPhrase: 'brake pads', upc: '7' }, 'APPNOSEARCH/brake pads'],
  [PLP, { searchPhrase: '', searchCategory: { name: 'Pads', groupId: '30' } }, 'APPSEARCH/30'],
  [PLP, { brand: { name: 'Pro Stop', term: 'pro-stop' } }, 'APPSEARCH/Pro Stop'],
  [PLP, { productIds: ['1', '2'] }, 'APPSEARCH/1,2'],
  [PLP, { productIds: [], upc: '7' }, 'APPSEARCH/7'],
  [PDP, { searchPhrase: 'pads' }, 'APPPRODUCT'],
])('%s with %j is the page %s', (page, search, url) => {
  expect(RecommendationService.buildUrlParameter(page, search)).toBe(url);
});

test.each([RecommendationMode.TEST, undefined])('the mode %s marks the page as a test', (mode) => {
  mockSettings.CERTONA_APP_MODE = mode;
  expect(RecommendationService.buildUrlParameter(PLP, { upc: '7' })).toBe('APPSEARCH-QADEV/7');
});

test.each([
  [{ isRecommendation: true }, undefined],
  [{ event: RecommendationEvent.CART, isOnPageEvent: true }, 'viewcart'],
  [{ event: RecommendationEvent.PRODUCT, isRecommendation: true }, 'product_r'],
  [{ event: RecommendationEvent.ADD_TO_CART, isRecommendation: true, isOnPageEvent: true }, 'addtocart_opr'],
])('%j is the event %s', (event, value) => {
  expect(RecommendationService.buildEventParameter(event)).toBe(value);
});

test('a request names the customer only once signed in, and tracking asks for no spots', async () => {
  const store = startStore();
  store.dispatch(generateTrackingId());
  const requests = serve();
  expect(await firstValueFrom(RecommendationService.loadRecommendationsIfEnabled(params))).toEqual(['one']);
  await signIn();
  await firstValueFrom(RecommendationService.trackEvent(params));

  const common = {
    appId: 'app',
    url: 'APPPRODUCT',
    productIds: ['1'],
    trackingId: getTrackingId(store.getState()),
  };
  expect(requests.map(({ data }) => data)).toEqual([
    { ...common, spots: ['product3_rr'] },
    { ...common, spots: [], customerId: 'ann' },
  ]);
});

test.each([
  ['US', 'OH', 'OH'],
  ['US', '', undefined],
  ['CA', 'ON', undefined],
])('in %s, state "%s", the region is %s', async (country, state, region) => {
  jest.spyOn(LocationService, 'checkEnabled').mockResolvedValue(true);
  jest
    .spyOn(LocationService, 'getCurrentLocation')
    .mockResolvedValue({ coords: { latitude: 40, longitude: -83 } } as Position);
  const getCountry = jest.spyOn(GooglePlacesService, 'getCurrentCountryCode').mockReturnValue(of(country));
  jest.spyOn(GooglePlacesService, 'getCurrentStateCode').mockReturnValue(of(state));
  const requests = serve();
  await firstValueFrom(RecommendationService.loadRecommendations(params));
  expect(getCountry).toHaveBeenLastCalledWith('40,-83');
  expect((requests[0]?.data as { region?: string } | undefined)?.region).toBe(region);
});

test('nothing is sent with the flag off, or without an app id', async () => {
  const requests = serve();
  setFlag(LaunchDarklyFlags.EnableProductRecommendations, false);
  expect(await firstValueFrom(RecommendationService.trackEvent(params))).toEqual([]);

  mockSettings = {};
  const error = new Error('Certona app id is not specified');
  await expect(firstValueFrom(RecommendationService.loadRecommendations(params))).rejects.toThrow(error);
  expectLogged('error', 'Error collecting recommendation data or loading recommendations', { error });
  expect(requests).toEqual([]);
});

test('an event that cannot be reported is no failure', async () => {
  serveApi({ 'POST /recommendations/products': { status: 400, data: {} } });
  expect(await lastValueFrom(RecommendationService.trackEvent(params), { defaultValue: 'ended' })).toBe(
    'ended',
  );
});
