import { HttpError } from '@client/contract/errors/HttpError';
import { PrimaryHttpClient } from '@client/core/http/PrimaryHttpClient';
import { catchError, defer, map, type Observable, of } from 'rxjs';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { logger } from '../api/logger';
import { FieldName } from './FieldName';

const METRES_IN_MILE = 1609.344;

interface AddressComponent {
  long_name: string;
  short_name: string;
  types: string[];
}
type NameKind = 'long_name' | 'short_name';

interface Coordinates {
  lat: number;
  lng: number;
}

interface Place {
  address_components?: AddressComponent[];
  formatted_address?: string;
  vicinity?: string;
  geometry?: { location: Coordinates };
}

export interface PlacePrediction {
  description: string;
  place_id: string;
  types: string[];
}

interface PlaceDetails {
  result?: Place;
}

interface Geocoding {
  results?: Place[];
}

interface PredictionsRequest {
  searchPhrase: string;
  /** Shared by all searches until a place is chosen, which ends the session. */
  sessionToken: string;
  /** Ranks nearby places first: "latitude,longitude". */
  location?: string;
  /** In miles. */
  radius?: number;
}

/** An address in the forms' format; unknown parts are empty strings. */
export interface DetailedSuggestion {
  addressLine1: string;
  city: string;
  state: string;
  zipCode: string;
  geocodeLocation?: Coordinates;
}

/** The place service rejected a request; the message is the service's own. */
export class GooglePlacesError extends Error {
  override readonly name = 'GooglePlacesError';
}

const componentTypes: Partial<Record<FieldName, string>> = {
  [FieldName.CITY]: 'locality',
  [FieldName.STATE]: 'administrative_area_level_1',
  [FieldName.ZIP]: 'postal_code',
  [FieldName.COUNTRY]: 'country',
};

/**
 * Looks up addresses and coordinates. A failed search emits an empty result, so that screens can carry on;
 * only a rejection by the service itself is an error (`GooglePlacesError`), unless noted.
 */
class GooglePlacesServiceImpl {
  /** Null without a key. */
  private client: PrimaryHttpClient | null | undefined;

  /** Places in the United States and Canada that the user may mean. */
  getPlacesPredictions(request: PredictionsRequest): Observable<PlacePrediction[]> {
    const { searchPhrase, sessionToken, location, radius } = request;
    return this.callService<{ predictions?: PlacePrediction[] }>(
      'place/autocomplete/json',
      {
        input: searchPhrase,
        sessiontoken: sessionToken,
        origin: location,
        location,
        radius: radius ? radius * METRES_IN_MILE : undefined,
        components: 'country:us|country:ca',
      },
      'returning empty suggestions',
      'Error in GoogleAutocompleteService.getPlacesPredictions',
    ).pipe(map((body) => body?.predictions ?? []));
  }

  /** Emits the predictions that match one of the types. */
  getPlacesSuggestions({
    placeTypeFilter = 'all',
    ...request
  }: PredictionsRequest & { placeTypeFilter?: string[] | 'all' }): Observable<PlacePrediction[]> {
    const isWanted = ({ types }: PlacePrediction) =>
      placeTypeFilter === 'all' || types.some((type) => placeTypeFilter.includes(type));
    return this.getPlacesPredictions(request).pipe(map((predictions) => predictions.filter(isWanted)));
  }

  getDetailedPlaceData(
    { place_id }: PlacePrediction,
    sessionToken: string,
  ): Observable<PlaceDetails | undefined> {
    return this.callService<PlaceDetails>(
      'place/details/json',
      { place_id, sessiontoken: sessionToken },
      'returning blank detailed suggestions',
      'Error in GooglePlacesService.getDetailedSuggestion',
      'detailed',
    );
  }

  /** The address of a prediction that the user has chosen. */
  getDetailedSuggestion(prediction: PlacePrediction, sessionToken: string): Observable<DetailedSuggestion> {
    return this.getDetailedPlaceData(prediction, sessionToken).pipe(
      map((details) => {
        if (!details) return { addressLine1: '', city: '', state: '', zipCode: '' };
        return {
          addressLine1: this.getAddressLine(details) ?? prediction.description,
          city: this.getAddrComponentFor(details, FieldName.CITY) || details.result?.vicinity || '',
          state: this.getAddrComponentFor(details, FieldName.STATE, 'short_name'),
          zipCode: this.getAddrComponentFor(details, FieldName.ZIP),
          geocodeLocation: details.result?.geometry?.location,
        };
      }),
    );
  }

  getGeocodeData(address: string): Observable<Geocoding | undefined> {
    return this.callService<Geocoding>(
      'geocode/json',
      { address },
      'not finding the coordinates for the given location',
      'Error in GooglePlacesService.getGeocodeData',
    );
  }

  /** `latlng` is "latitude,longitude", here and below. */
  getReverseGeocodeData(latlng: string): Observable<Geocoding | undefined> {
    return this.callService<Geocoding>(
      'geocode/json',
      { latlng },
      'returning empty detailed places suggestions',
      'Error in GooglePlacesService.getCurrentZipCode',
    );
  }

  getCurrentZipCode(latlng: string): Observable<string | undefined> {
    return this.getAddressComponent(latlng, 'postal_code');
  }

  getCurrentStateCode(latlng: string): Observable<string | undefined> {
    return this.getAddressComponent(latlng, 'administrative_area_level_1');
  }

  getCurrentCountryCode(latlng: string): Observable<string | undefined> {
    return this.getAddressComponent(latlng, 'country');
  }

  /** Emits "" for an unknown place, and undefined if its address has no such component. */
  getAddressComponent(latlng: string, type: string): Observable<string | undefined> {
    return this.getReverseGeocodeData(latlng).pipe(
      map((body) => {
        const place = body?.results?.[0];
        return place ? findComponent(place, type)?.short_name : '';
      }),
    );
  }

  getCurrentAddress(latlng: string): Observable<string | undefined> {
    return this.getReverseGeocodeData(latlng).pipe(map((body) => body?.results?.[0]?.formatted_address));
  }

  /** Emits undefined for an unknown place. It is the one search whose failure is an error: nothing else finds the place. */
  getAddressCoordinates(address: string): Observable<Coordinates | undefined> {
    return this.getGeocodeData(address).pipe(
      map((body) => {
        if (!body) throw new Error('The place could not be looked up');
        return body.results?.[0]?.geometry?.location;
      }),
    );
  }

  /** Number and street, when both are known. */
  getAddressLine({ result = {} }: PlaceDetails, nameKind: NameKind = 'long_name'): string | undefined {
    const number = findComponent(result, 'street_number')?.[nameKind];
    const street = findComponent(result, 'route')?.[nameKind];
    return number && street ? `${number} ${street}` : undefined;
  }

  getAddrComponentFor(
    { result = {} }: PlaceDetails,
    field: FieldName,
    nameKind: NameKind = 'long_name',
  ): string {
    return findComponent(result, componentTypes[field])?.[nameKind] ?? '';
  }

  private callService<Body extends object>(
    url: string,
    params: object,
    reasonWithoutClient: string,
    failureText: string,
    clientKind = 'default',
  ): Observable<Body | undefined> {
    return defer(() => {
      if (this.client === undefined) this.client = this.configureClient();
      if (!this.client) {
        logger.warn(`No ${clientKind} Google Places client configured: ${reasonWithoutClient}`);
        return of(undefined);
      }
      // Without it, an iPhone gets cities in its own language, which no address form accepts.
      const allParams = { ...params, language: 'en', key: buildConfig('GOOGLE_API_KEY') };
      return this.client
        .request<Body & { error_message?: string }>({
          method: 'GET',
          url,
          params: allParams,
          expectJson: true,
        })
        .pipe(
          map(({ data }) => {
            if (data.error_message) throw new GooglePlacesError(data.error_message);
            return data;
          }),
          catchError((failure) => {
            if (failure instanceof GooglePlacesError) throw failure;
            logger.error(failureText, describeFailure(failure));
            return of(undefined);
          }),
        );
    });
  }

  private configureClient(): PrimaryHttpClient | null {
    if (buildConfig('GOOGLE_API_KEY'))
      return new PrimaryHttpClient({ baseURL: buildConfig('GOOGLE_MAPS_URL') ?? '' });
    logger.error('Missing GOOGLE_API_KEY');
    return null;
  }
}

const findComponent = ({ address_components = [] }: Place, type = '') =>
  address_components.find(({ types }) => types.includes(type));

/** Log no more than this: the request contains the API key and the user's location. */
function describeFailure(failure: Error) {
  if (!(failure instanceof HttpError)) return { name: failure.name, message: failure.message };
  const { name, message } = failure.metadata;
  return { name, message, status: failure.response?.status };
}

export const GooglePlacesService = new GooglePlacesServiceImpl();
