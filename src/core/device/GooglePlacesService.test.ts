import { loggedMessages, loggedRecords } from '@test/log';
import axios, { AxiosError, type AxiosResponse } from 'axios';
import { firstValueFrom, type Observable } from 'rxjs';
import { logger } from '../api/logger';
import { FieldName } from './FieldName';
import { GooglePlacesError, GooglePlacesService } from './GooglePlacesService';

/** The web API's response, and the requests it received. */
let nextResponse: { status?: number; body?: unknown };
let requests: { url?: string; params: object }[];

axios.defaults.adapter = async (config) => {
  requests.push({ url: config.url, params: JSON.parse(JSON.stringify(config.params)) });
  const { status = 200, body = {} } = nextResponse;
  const response = { status, statusText: '', data: JSON.stringify(body), headers: {}, config };
  if (status === 200) return response as AxiosResponse;
  throw new AxiosError(`Status ${status}`, undefined, config, undefined, response as AxiosResponse);
};

beforeEach(() => {
  nextResponse = {};
  requests = [];
});

const component = (type: string, long_name: string, short_name = long_name) => ({
  types: [type, 'political'],
  long_name,
  short_name,
});
const geometry = { location: { lat: 38.5, lng: -77.25 } };
const city = [
  component('locality', 'Stafford'),
  component('administrative_area_level_1', 'Virginia', 'VA'),
  component('postal_code', '22554'),
  component('country', 'United States', 'US'),
];
const street = [component('street_number', '12'), component('route', 'Main Street', 'Main St')];

const prediction = { description: 'Main Street, Stafford', place_id: 'p1', types: ['route', 'geocode'] };
const search = { searchPhrase: 'Main', sessionToken: 's1' };

it('sends a search with what is known', async () => {
  nextResponse = { body: { predictions: [prediction, { ...prediction, types: ['establishment'] }] } };
  const suggest = (placeTypeFilter?: string[]) =>
    firstValueFrom(
      GooglePlacesService.getPlacesSuggestions({
        ...search,
        location: '38.5,-77.25',
        radius: 5,
        placeTypeFilter,
      }),
    );
  expect(await suggest()).toHaveLength(2);
  expect(await suggest(['geocode', 'locality'])).toEqual([prediction]);
  const params = {
    input: 'Main',
    sessiontoken: 's1',
    components: 'country:us|country:ca',
    language: 'en',
    key: 'sandbox',
  };
  expect(requests[0]).toEqual({
    url: 'place/autocomplete/json',
    params: { ...params, origin: '38.5,-77.25', location: '38.5,-77.25', radius: 8046.72 },
  });

  await firstValueFrom(GooglePlacesService.getPlacesPredictions({ ...search, radius: 0 }));
  expect(requests[2]?.params).toEqual(params);
});

it.each([
  [
    'a whole address',
    { address_components: [...street, ...city], geometry },
    {
      addressLine1: '12 Main Street',
      city: 'Stafford',
      state: 'VA',
      zipCode: '22554',
      geocodeLocation: geometry.location,
    },
  ],
  [
    'no street number and no city',
    { address_components: street.slice(1), vicinity: 'Near Stafford' },
    { addressLine1: prediction.description, city: 'Near Stafford', state: '', zipCode: '' },
  ],
])('makes an address of a place with %s', async (_, result, expected) => {
  nextResponse = { body: { result } };
  expect(await firstValueFrom(GooglePlacesService.getDetailedSuggestion(prediction, 's1'))).toEqual(expected);
  expect(requests[0]).toMatchObject({
    url: 'place/details/json',
    params: { place_id: 'p1', sessiontoken: 's1', language: 'en' },
  });
});

const here = '38.5,-77.25';
const geocoding: [string, () => Observable<unknown>, found: unknown, notFound: unknown][] = [
  ['ZIP code', () => GooglePlacesService.getCurrentZipCode(here), '22554', ''],
  ['state code', () => GooglePlacesService.getCurrentStateCode(here), 'VA', ''],
  ['country code', () => GooglePlacesService.getCurrentCountryCode(here), 'US', ''],
  ['address', () => GooglePlacesService.getCurrentAddress(here), 'Stafford, VA', undefined],
  ['coordinates', () => GooglePlacesService.getAddressCoordinates('Stafford'), geometry.location, undefined],
];

it.each(geocoding)('finds the %s', async (_, find, found, notFound) => {
  nextResponse = {
    body: { results: [{ address_components: city, formatted_address: 'Stafford, VA', geometry }] },
  };
  expect(await firstValueFrom(find())).toEqual(found);
  nextResponse = { body: { results: [] } };
  expect(await firstValueFrom(find())).toBe(notFound);
});

it('passes on what the service itself refuses, and nothing else', async () => {
  nextResponse = { body: { error_message: 'Over the limit' } };
  const failure = await firstValueFrom(GooglePlacesService.getCurrentZipCode(here)).catch((error) => error);
  expect(failure).toEqual(new GooglePlacesError('Over the limit'));

  nextResponse = { status: 500, body: 'secret' };
  expect(await firstValueFrom(GooglePlacesService.getCurrentZipCode(here))).toBe('');
  // Neither the key nor the place may get into the log.
  expect(loggedRecords()).toEqual([
    {
      logLevel: 'error',
      message: 'Error in GooglePlacesService.getCurrentZipCode',
      info: { name: 'AxiosError', message: 'Status 500', status: 500 },
    },
  ]);
});

it('does not take a place for unknown when the search for it has failed', async () => {
  nextResponse = { status: 500 };
  await expect(firstValueFrom(GooglePlacesService.getAddressCoordinates('Stafford'))).rejects.toThrow();
  expect(loggedMessages('error')).toEqual(['Error in GooglePlacesService.getGeocodeData']);
});

it('names the parts of an address as the forms do', () => {
  const details = { result: { address_components: city } };
  expect(GooglePlacesService.getAddrComponentFor(details, FieldName.COUNTRY, 'short_name')).toBe('US');
  expect(GooglePlacesService.getAddrComponentFor(details, FieldName.ADDRESS_2)).toBe('');
});

it('finds nothing without a key, and says so once', async () => {
  await jest.isolateModulesAsync(async () => {
    jest.doMock('@/platform/runtime/buildConfig', () => ({ buildConfig: () => undefined }));
    jest.doMock('../api/logger', () => ({ logger }));
    const { GooglePlacesService: keyless } = await import('./GooglePlacesService');
    for (const _ of [1, 2]) expect(await firstValueFrom(keyless.getPlacesPredictions(search))).toEqual([]);
  });
  expect(loggedMessages('error')).toEqual(['Missing GOOGLE_API_KEY']);
  const warning = 'No default Google Places client configured: returning empty suggestions';
  expect(loggedMessages('warn')).toEqual([warning, warning]);
});
