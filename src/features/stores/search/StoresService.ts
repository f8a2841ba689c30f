import type { GeoSearchResponse, Store } from '@client/contract/vehicles/store';
import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { catchError, combineLatest, defer, map, type Observable, of, switchMap, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { shared } from '@/core/streams/shared';
import { ToastService } from '@/core/toasts/ToastService';
import { getStoreById } from '../info/useStore';

/** What started a search. */
export enum LocationSearchType {
  FROM_LOCATON_COORDINATES,
  ON_SEARCH_SUBMIT,
  FOR_REGION,
}

export interface GeocodeLocation {
  lat: number;
  lng: number;
}

export interface StoreSearchRequest {
  /** The place as typed; empty for a search by coordinates. */
  searchPhrase: string;
  /** The centre of the search. Without it the phrase is geocoded. */
  geocodeLocation?: GeocodeLocation;
  /** In miles, at least 1; 100 when omitted. */
  radius?: number;
  /** At most 50; 10 when omitted. */
  count?: number;
}

export interface LocationSearch {
  request: StoreSearchRequest;
  type: LocationSearchType;
}

export interface PickupStores {
  suggestedStore: Store | undefined;
  stores: Store[];
}

const SEARCH_FAILURE = 'There was a problem while searching for stores';
const PICKUP_STORE_COUNT = 25;
const testStoresCenter: GeocodeLocation = { lat: 0, lng: 0 };
const noStores: GeoSearchResponse = { stores: [] };

export const toGeocodeLocation = ({ latitude, longitude }: Coordinates): GeocodeLocation => ({
  lat: latitude,
  lng: longitude,
});

/** Searches for stores around a point or a typed place. */
class StoresServiceImpl {
  /** Emits no stores without a request, or when the place is unknown. */
  fetchNearestStoresWithDefaultValue(request?: StoreSearchRequest): Observable<GeoSearchResponse> {
    if (!request) return of(noStores);
    return defer(() => isTestStoresSearch(request)).pipe(
      switchMap((useTestStores) => {
        if (useTestStores) return searchAround(testStoresCenter, request, true);
        if (request.searchPhrase || request.geocodeLocation) AnalyticsService.trackStoreSearch(request);
        return findCenter(request).pipe(
          switchMap((center) => (center ? searchAround(center, request, false) : of(noStores))),
        );
      }),
    );
  }

  /**
   * The stores offered for pickup: the results of the shopper's own search, or else the suggested store, the default
   * store and those near the device. Failures leave their stores out. The position is read only when
   * `search$` emits.
   */
  loadStores(
    defaultStoreId$: Observable<string | null | undefined>,
    suggestedStoreId$: Observable<string | null | undefined>,
    search$: Observable<LocationSearch | undefined>,
    position: { readonly value: { coords: Coordinates } | null | undefined },
    setLoading: (isLoading: boolean) => void,
    radius: number,
  ): Observable<PickupStores> {
    const loadStore = (storeId$: typeof defaultStoreId$, failure: string) =>
      storeId$.pipe(
        tap(() => setLoading(true)),
        switchMap((storeId) =>
          getStoreById(storeId ?? undefined).pipe(
            catchError((error) => {
              logger.error(failure, error);
              return of(undefined);
            }),
          ),
        ),
      );
    const found$ = search$.pipe(
      tap(() => setLoading(true)),
      switchMap((search) => {
        const { searchPhrase, geocodeLocation } = search?.request ?? {
          searchPhrase: '',
          geocodeLocation: position.value ? toGeocodeLocation(position.value.coords) : undefined,
        };
        const request = { searchPhrase, geocodeLocation, radius, count: PICKUP_STORE_COUNT };
        return this.fetchNearestStoresWithDefaultValue(request).pipe(
          catchError((error) => {
            logger.error('Error loading stores', error);
            // The default store still shows without a search of the shopper's own.
            if (search) ToastService.showErrorToast(SEARCH_FAILURE);
            return of(noStores);
          }),
          map(({ stores }) => ({ userInitiatedSearch: !!search, stores })),
        );
      }),
    );
    return combineLatest([
      loadStore(defaultStoreId$, 'Error loading default store in FulfillmentTray'),
      loadStore(suggestedStoreId$, 'Error loading suggested store in FulfillmentTray'),
      found$,
    ]).pipe(
      map(([defaultStore, suggestedStore, { userInitiatedSearch, stores }]) => ({
        suggestedStore,
        stores: userInitiatedSearch ? stores : uniqueStores([suggestedStore, defaultStore, ...stores]),
      })),
      tap(() => setLoading(false)),
      shared(),
    );
  }
}

const isTestStoresSearch = ({ searchPhrase }: StoreSearchRequest): Observable<boolean> =>
  searchPhrase.toLocaleLowerCase() === 'test'
    ? LaunchDarklyService.retrieveFlag$(LaunchDarklyFlags.EnableTestStoresSearch, false)
    : of(false);

function findCenter({
  searchPhrase,
  geocodeLocation,
}: StoreSearchRequest): Observable<GeocodeLocation | undefined> {
  // Some stores lack one of their coordinates, and callers search around stores.
  if (typeof geocodeLocation?.lat === 'number' && typeof geocodeLocation.lng === 'number')
    return of(geocodeLocation);
  return searchPhrase ? GooglePlacesService.getAddressCoordinates(searchPhrase) : of(undefined);
}

const searchAround = (
  center: GeocodeLocation,
  { radius, count }: StoreSearchRequest,
  useTestStores: boolean,
) =>
  APIClient.store.getNearestStores({
    coordinates: { latitude: center.lat, longitude: center.lng },
    radius,
    count,
    isB2CEnabled: true,
    isOnlineEnabled: true,
    useTestStores,
  });

/** Logs and shows that a search has failed: the empty list alone would read as its result. */
export function reportSearchFailure(error: unknown, logMessage = SEARCH_FAILURE): void {
  logger.error(logMessage, error);
  ToastService.showErrorToast(SEARCH_FAILURE);
}

const uniqueStores = (stores: (Store | undefined)[]) =>
  stores
    .filter((store) => store !== undefined)
    .filter((store, index, all) => all.findIndex(({ id }) => id === store.id) === index);

export const StoresService = new StoresServiceImpl();
