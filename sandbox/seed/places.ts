import { once } from './once';
import { stores } from './stores';

/** The area of one ZIP code. */
export interface Area {
  city: string;
  state: string;
  country: 'US' | 'CA';
  zip: string;
  latitude: number;
  longitude: number;
}

/** Where the shop has no stores. */
const farAway: Area[] = [
  { city: 'Fargo', state: 'ND', country: 'US', zip: '58102', latitude: 46.8772, longitude: -96.7898 },
  { city: 'Toronto', state: 'ON', country: 'CA', zip: 'M5H 2N2', latitude: 43.6532, longitude: -79.3832 },
];

/** The part of the world that the map service knows: where the stores are, and a little more. */
export const areas = once((): Area[] => [
  ...stores()
    .filter(({ city }) => city !== 'Test Town')
    .map(({ city, state, zip, coordinates }) => ({
      city,
      state,
      country: 'US' as const,
      zip,
      ...coordinates,
    })),
  ...farAway,
]);

/** The streets that every city has. */
export const streets = [
  'Main Street',
  'Market Street',
  'Maple Avenue',
  'Oak Street',
  'Park Avenue',
  'Washington Street',
  'Lake Road',
  'Elm Street',
  'High Street',
  'Lincoln Avenue',
];
