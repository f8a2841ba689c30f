import type {
  RecommendationRequest,
  RecommendationWithOldPrice,
} from '@client/contract/catalog/recommendation';
import { UserType } from '@client/contract/customer/userEnums';
import { catchError, defer, map, type Observable, of, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { getSearchString } from '@/core/catalog/searchFilters';
import type { SearchPreferences } from '@/core/catalog/searchPreferences';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { LocationService } from '@/core/device/LocationService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { readStore } from '@/core/store/readStore';
import { getTrackingId } from '@/core/store/recommendations';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { RecommendationMode, type RecommendationParams, RecommendationScreen } from './RecommendationParams';

type Recommendations = Observable<RecommendationWithOldPrice[]>;

const searchScreens = [RecommendationScreen.PLP, RecommendationScreen.PLP_NO_RESULTS];

/** Asks the recommendation engine, through the commerce API, what to offer, and reports what the shopper does. */
class RecommendationServiceImpl {
  isEnabled(): Observable<boolean> {
    return LaunchDarklyService.retrieveFlag$(LaunchDarklyFlags.EnableProductRecommendations, true);
  }

  buildUrlParameter(screen: RecommendationScreen, searchPreferences: SearchPreferences = {}): string {
    const page =
      buildConfig('CERTONA_APP_MODE') === RecommendationMode.PRODUCTION ? screen : `${screen}-QADEV`;
    const search = searchScreens.includes(screen) && getSearchString(searchPreferences);
    return search ? `${page}/${search}` : page;
  }

  buildEventParameter({
    event,
    isRecommendation,
    isOnPageEvent,
  }: Pick<RecommendationParams, 'event' | 'isRecommendation' | 'isOnPageEvent'>): string | undefined {
    if (!event || !isRecommendation) return event;
    return isOnPageEvent ? `${event}r` : `${event}_r`;
  }

  /** Sends one request for each subscription. A failure is logged, then passed on. */
  loadRecommendations(params: RecommendationParams): Recommendations {
    return loadRegion().pipe(
      switchMap((region) => APIClient.recommendations.getRecommendations(this.buildRequest(params, region))),
      map(({ recommendations }) => recommendations),
      tap({
        error: (error) =>
          logger.error('Error collecting recommendation data or loading recommendations', error),
      }),
    );
  }

  loadRecommendationsIfEnabled(params: RecommendationParams): Recommendations {
    return this.isEnabled().pipe(
      switchMap((isEnabled) => (isEnabled ? this.loadRecommendations(params) : of([]))),
    );
  }

  /** Reports a view or an event once subscribed. A failure is logged and ends the stream like a success. */
  trackEvent(params: RecommendationParams): Recommendations {
    return this.loadRecommendationsIfEnabled({ ...params, spots: [] }).pipe(catchError(ignoreLoggedError));
  }

  private buildRequest(params: RecommendationParams, region: string | undefined): RecommendationRequest {
    const appId = buildConfig('CERTONA_APP_ID');
    if (!appId) throw new Error('Certona app id is not specified');
    const profile = UserStateRepositoryImpl.userProfile$.value;
    return {
      appId,
      spots: params.spots ?? [],
      trackingId: readStore(getTrackingId) ?? '',
      url: this.buildUrlParameter(params.screen, params.searchPreferences),
      vehicleId: params.vehicleId,
      event: this.buildEventParameter(params),
      customerId: profile?.type === UserType.REGISTERED ? profile.userId : undefined,
      excludedItemIds: params.excludedItemIds,
      productIds: params.productIds,
      quantities: params.quantities,
      grandTotal: params.grandTotal,
      transactionId: params.transactionId,
      prices: params.prices,
      region,
    };
  }
}

/** The US state that the shopper is in, if their location is available. */
function loadRegion(): Observable<string | undefined> {
  return defer(() => LocationService.checkEnabled()).pipe(
    switchMap((isEnabled) => (isEnabled ? LocationService.getCurrentLocation() : of(undefined))),
    switchMap((position) => {
      if (!position) return of(undefined);
      const latlng = `${position.coords.latitude},${position.coords.longitude}`;
      return GooglePlacesService.getCurrentCountryCode(latlng).pipe(
        switchMap((country) =>
          country === 'US' ? GooglePlacesService.getCurrentStateCode(latlng) : of(undefined),
        ),
      );
    }),
    // A failed geocoding yields an empty text, which the API would refuse.
    map((state) => state || undefined),
  );
}

export const RecommendationService = new RecommendationServiceImpl();
