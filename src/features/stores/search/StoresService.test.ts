import { fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { setFlag } from '@test/setFlag';
import { BehaviorSubject, firstValueFrom, of, throwError } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import {
  type GeocodeLocation,
  type LocationSearch,
  LocationSearchType,
  type PickupStores,
  type StoreSearchRequest,
  StoresService,
} from './StoresService';

const failure = new Error('Down');
const found = ['near', 'default'].map((id) => fakeStore({ id }));
const getNearestStores = jest.fn();
const trackStoreSearch = jest.fn();

beforeEach(() => {
  getNearestStores.mockReset().mockReturnValue(of({ stores: found }));
  jest.spyOn(APIClient.store, 'getNearestStores').mockImplementation(getNearestStores);
  jest.spyOn(AnalyticsService, 'trackStoreSearch').mockImplementation(trackStoreSearch.mockReset());
  jest
    .spyOn(APIClient.store, 'getStoreById')
    .mockImplementation((id) => (id === 'broken' ? throwError(() => failure) : of(fakeStore({ id }))));
  jest
    .spyOn(GooglePlacesService, 'getAddressCoordinates')
    .mockImplementation((text) => of(text === 'Nowhere' ? undefined : { lat: 5, lng: 6 }));
});

const point = { lat: 0, lng: 2 };
const halfPoint = { lat: 1 } as GeocodeLocation;

it.each<[string, StoreSearchRequest | undefined, center: number[] | undefined, isTracked: boolean]>([
  ['no request', undefined, undefined, false],
  ['an empty request', { searchPhrase: '' }, undefined, false],
  ['a point', { searchPhrase: '', geocodeLocation: point }, [0, 2], true],
  ['a place with its point', { searchPhrase: 'Denver', geocodeLocation: point }, [0, 2], true],
  ['a place', { searchPhrase: 'Denver' }, [5, 6], true],
  ['an unknown place', { searchPhrase: 'Nowhere' }, undefined, true],
  ['half a point', { searchPhrase: '', geocodeLocation: halfPoint }, undefined, true],
  ['"test" without its flag', { searchPhrase: 'test' }, [5, 6], true],
])('searches for %s', async (_, request, center, isTracked) => {
  const result$ = StoresService.fetchNearestStoresWithDefaultValue(request);
  expect(trackStoreSearch).not.toHaveBeenCalled();
  expect((await firstValueFrom(result$)).stores).toEqual(center ? found : []);
  expect(getNearestStores.mock.calls.map(([{ coordinates }]) => Object.values(coordinates))).toEqual(
    center ? [center] : [],
  );
  expect(trackStoreSearch.mock.calls).toEqual(isTracked ? [[request]] : []);
});

it('finds the test stores at 0, 0 with the flag, and records nothing', async () => {
  setFlag(LaunchDarklyFlags.EnableTestStoresSearch, true);
  await firstValueFrom(
    StoresService.fetchNearestStoresWithDefaultValue({ searchPhrase: 'TEST', radius: 7, count: 3 }),
  );
  expect(getNearestStores).toHaveBeenCalledWith({
    coordinates: { latitude: 0, longitude: 0 },
    radius: 7,
    count: 3,
    isB2CEnabled: true,
    isOnlineEnabled: true,
    useTestStores: true,
  });
  expect(trackStoreSearch).not.toHaveBeenCalled();
});

describe('the stores offered for pickup', () => {
  const here = { coords: { latitude: 1, longitude: 2 } };
  function load(defaultId: string, suggestedId: string, position?: typeof here) {
    const search$ = new BehaviorSubject<LocationSearch | undefined>(undefined);
    const setLoading = jest.fn();
    const results: PickupStores[] = [];
    StoresService.loadStores(
      of(defaultId),
      of(suggestedId),
      search$,
      { value: position },
      setLoading,
      100,
    ).subscribe((result) => results.push(result));
    return { search$, setLoading, results, ids: () => results.at(-1)?.stores.map(({ id }) => id) };
  }

  it('begin with the suggested and the default store, until the shopper searches', () => {
    const { search$, setLoading, results, ids } = load('default', 'suggested', here);
    expect(ids()).toEqual(['suggested', 'default', 'near']);

    setLoading.mockClear();
    search$.next({
      type: LocationSearchType.ON_SEARCH_SUBMIT,
      request: { searchPhrase: 'Denver', radius: 1, count: 1 },
    });
    expect(ids()).toEqual(['near', 'default']);
    expect(results.at(-1)?.suggestedStore?.id).toBe('suggested');
    expect(getNearestStores).toHaveBeenLastCalledWith(expect.objectContaining({ radius: 100, count: 25 }));
    expect(setLoading.mock.calls).toEqual([[true], [false]]);
  });

  it('need no search without a position', () => {
    expect(load('default', 'default').ids()).toEqual(['default']);
    expect(getNearestStores).not.toHaveBeenCalled();
  });

  it('leave out what fails to load', () => {
    getNearestStores.mockReturnValue(throwError(() => failure));
    expect(load('broken', 'suggested', here).ids()).toEqual(['suggested']);
    expect(load('default', 'broken').ids()).toEqual(['default']);
    for (const what of ['stores', 'default store in FulfillmentTray', 'suggested store in FulfillmentTray'])
      expectLogged('error', `Error loading ${what}`, { error: failure });
  });
});
