import { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import { UserType } from '@client/contract/customer/userEnums';
import { firstValueFrom } from 'rxjs';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import type { SearchPreferences } from '../catalog/searchPreferences';
import { AnalyticsService } from './AnalyticsService';
import { getReport, startAnalytics } from './analyticsFixture';

beforeEach(startAnalytics);

it('identifies the user and their store to Firebase', () => {
  const guest = { userId: '8', type: UserType.GUEST };
  AnalyticsService.setIsFirebaseDataCollectionEnabled(false);
  AnalyticsService.setFirebaseCommonData(guest);
  AnalyticsService.setFirebaseDefaultParams({ defaultStoreId: '1' });
  expect(recordedCalls).toEqual([]);

  AnalyticsService.setIsFirebaseDataCollectionEnabled(true);
  AnalyticsService.setFirebaseCommonData(guest);
  AnalyticsService.setFirebaseDefaultParams({ defaultStoreId: '1' });
  expect(recordedCalls.map(({ values }) => values[0])).toEqual([
    '8',
    { user_type: 'guest', vl_loyalty_no: null },
    { primary_store_number: '1' },
  ]);
});

it('sends a value for the one event that needs it', async () => {
  const event = { category: 'home screen', action: 'promotion card', label: 'Brakes', value: 2 };
  const parameters = {
    screen_title: 'Home',
    event_category: 'home screen',
    event_action: 'promotion card',
    event_label: 'Brakes',
    event_value: 2,
  };
  const { data } = await getReport(() => AnalyticsService.trackGAEvent(event));
  expect(data['F GAEvent']).toEqual(parameters);
  expect(data['T GA Event']).toEqual(
    expect.objectContaining({ ...parameters, store_id: '8968', user_id: '7' }),
  );
  expect(data['L GA Event']).toEqual({ type: 'event', name: 'GA Event', ...event });

  const other = await getReport(() =>
    AnalyticsService.trackGAEvent({ ...event, action: 'tile' }, 'Products'),
  );
  expect(other.data['F GAEvent']).not.toHaveProperty('event_value');
  expect(other.data['T GA Event']).toMatchObject({ screen_title: 'Products' });
});

it('reports what was chosen and shared', async () => {
  const chosen = { contentType: 'Tile', itemId: 'Brakes' };
  let { data } = await getReport(() => AnalyticsService.trackSelectContent(chosen));
  expect(data['F select_content']).toEqual({ content_type: 'tile', item_id: 'brakes' });
  expect(data['L select_content']).toMatchObject(chosen);

  ({ data } = await getReport(() => AnalyticsService.trackShare('Order details', 'A1', 'Mail')));
  const shared = { content_type: 'Order details', item_id: 'A1', method: 'link', event_detail: 'Mail' };
  expect(data['F share']).toEqual(shared);
});

it('reports a new customer, whose id may not be known yet', async () => {
  await firstValueFrom(UserStateRepositoryImpl.clearUserProfile());
  let { data } = await getReport(() => AnalyticsService.trackRegistrationCompletion('a@b.c'));
  expect(data['K Registration Complete']).toMatchObject({
    store_id: '8968',
    screen_title: 'Home',
    event_name: 'registration_complete',
    enh_action: 'register',
    user_id: '',
  });

  ({ data } = await getReport(() => AnalyticsService.trackVelmoraSignUp(VelmoraFlowType.LINK)));
  expect(data['F join_group']).toEqual({ group_id: 'velmora linked user' });
  ({ data } = await getReport(() => AnalyticsService.trackVelmoraSignUp(VelmoraFlowType.JOIN)));
  expect(data['F join_group']).toEqual({ group_id: 'velmora new member' });
  expect(data['K Velmora Sign Up']).toMatchObject({ event_name: 'velmora_sign_up', enh_action: 'register' });
});

it.each<[SearchPreferences, string]>([
  [{ searchPhrase: 'Oil Filter', brand: { name: 'Pro', term: 'pro' } }, 'Oil Filter'],
  [{ searchCategory: { name: 'Brakes', groupId: 'C1' } }, 'C1'],
  [{ searchPhrase: '', brand: { name: 'Pro', term: 'x' } }, 'Pro'],
  [{ interchangePartNumber: 'P7' }, 'P7'],
  [{ productIds: ['1', '2'] }, '1,2'],
  [{ upc: '0123' }, '0123'],
  [{}, ''],
])('reports the search %j as "%s"', async (preferences, searchTerm) => {
  const { data } = await getReport(() => AnalyticsService.trackSearch(preferences));
  expect(data['F search']).toEqual({ search_term: searchTerm.toLowerCase() });
  expect(data['L search']).toMatchObject({ searchTerm });
});

it('reports where a store was looked for', async () => {
  const geocodeLocation = { lat: 35.7, lng: -78.6 };
  const search = async (searchPhrase?: string) => {
    const { data } = await getReport(() =>
      AnalyticsService.trackStoreSearch({ searchPhrase, geocodeLocation, radius: 50 }),
    );
    return data['K Store Finder Search'];
  };
  const event = { event_name: 'store_finder_search', enh_action: 'search', radius: 50 };
  expect(await search('27601')).toMatchObject({ ...event, location: '27601' });
  expect(await search('')).toMatchObject({ ...event, location: '35.7,-78.6' });
});

it('reports vehicles, edited ones with their id', async () => {
  const vehicle = { id: '5', year: '2014', make: 'Honda', model: 'Accord', engine: '2.4L' };
  const fields = {
    event_name: 'add_vehicle',
    enh_action: 'add',
    vehicle_year: '2014',
    vehicle_make: 'Honda',
    vehicle_model: 'Accord',
    vehicle_engine: '2.4L',
  };
  let { data } = await getReport(() => AnalyticsService.trackAddVehicle(vehicle));
  expect(data['K Add Vehicle']).toMatchObject(fields);
  expect(data['K Add Vehicle']).not.toHaveProperty('vehicle_id');
  ({ data } = await getReport(() => AnalyticsService.trackUpdateVehicle(vehicle)));
  expect(data['K Update Vehicle']).toMatchObject({ ...fields, vehicle_id: '5' });
});

it('reports the link that opened the app without its secrets', async () => {
  let { data } = await getReport(() => AnalyticsService.trackAppLaunch('https://shop/x?krypto=abc&utm=1'));
  const url = 'https://shop/x?krypto=<redacted>&utm=1';
  expect(data['T App_Launch']).toMatchObject({
    event_name: 'app_launch',
    app_package: 'vur.odadizovo',
    current_url: url,
    referring_url: url,
    // The hash of "ann@example.com".
    hash_customeremail: '85e20fa15f500fa17c1b6975c6647445094c26d9',
  });
  expect(data['L app_launch']).toMatchObject({ url });

  await firstValueFrom(UserStateRepositoryImpl.clearUserProfile());
  ({ data } = await getReport(() => AnalyticsService.trackAppLaunch(null)));
  expect(data['T App_Launch']).toMatchObject({ current_url: '' });
  expect(data['T App_Launch']).not.toHaveProperty('hash_customeremail');
});
