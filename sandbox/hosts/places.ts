/*
 * Answers autocomplete, place details and geocoding requests from the seeded areas and streets. A
 * suggestion is written out as one line of text, which the client sends back as the place id; the
 * details route then parses that text into an address again. The order in which write puts its
 * parts is therefore what the patterns in find rely on. Geocoding parses free text the same way,
 * or picks the nearest area when it gets coordinates. Nothing is stored between requests.
 */
import type { FastifyInstance } from 'fastify';
import { type Area, areas, streets } from '../seed/places';

interface Address {
  area: Area;
  number?: string;
  street?: string;
}
type Query = { Querystring: Record<string, string | undefined> };

/** Simulates the map service's web API for addresses in the seeded cities. */
export function places(host: FastifyInstance) {
  // Sending a reply from the hook ends the request before its route runs. The refusal keeps HTTP
  // status 200, so a client has to look at the status field in the body.
  host.addHook('preHandler', async ({ query }, reply) => {
    if (!(query as Query['Querystring']).key) {
      return reply.send({ status: 'REQUEST_DENIED', error_message: 'You must use an API key.', results: [] });
    }
  });

  host.get<Query>('/place/autocomplete/json', ({ query: { input = '', location } }) => ({
    predictions: suggest(input, location)
      .slice(0, 5)
      .map((address) => {
        const description = write(address);
        // The description is enough to find the place again, so it doubles as the id.
        return { description, place_id: description, types: typesOf(address) };
      }),
  }));

  host.get<Query>('/place/details/json', ({ query: { place_id = '' } }) => {
    const address = find(place_id);
    return address ? { result: toResult(address) } : { status: 'NOT_FOUND' };
  });

  host.get<Query>('/geocode/json', ({ query: { address: text = '', latlng } }) => {
    // Without coordinates, byDistance returns the areas in seed order, so calling it anyway would
    // let the first area win over the address text.
    const [nearest] = latlng ? byDistance(latlng) : [];
    const address = nearest ? { area: nearest } : find(text);
    return { results: address ? [toResult(address)] : [] };
  });
}

/** Suggests addresses for partial input, the nearest first. */
function suggest(input: string, location?: string): Address[] {
  const text = input.trim().toLowerCase();
  if (!text) return [];
  const near = byDistance(location);
  // Keeps the first area of a city that has several ZIP codes, which is the nearest one when a
  // location is given.
  const cities = near.filter((area, index) => near.findIndex(({ city }) => city === area.city) === index);
  // "12 main st, col" gives number 12, street "main st" and city "col". A bare "43215" counts as
  // street text, because a number must be followed by a space.
  const [, number, street = '', city = ''] = /^(?:(\d+)\s+)?([^,]*),?\s*([^,]*)/.exec(text) ?? [];

  // The order matters, as the caller keeps only the first five. An empty city matches all cities,
  // while an empty street is excluded because it would match every street name.
  return [
    ...near.filter(({ zip }) => zip.toLowerCase().startsWith(text)).map((area) => ({ area })),
    ...cities
      .filter((area) => !number && writeCity(area).toLowerCase().startsWith(text))
      .map((area) => ({ area })),
    ...streets
      .filter((name) => street && name.toLowerCase().startsWith(street))
      .flatMap((name) =>
        cities
          .filter((area) => area.city.toLowerCase().startsWith(city))
          .map((area) => ({ area, number, street: name })),
      ),
  ];
}

/** Parses a free-form address. The ZIP code takes precedence over the city name. */
function find(text: string): Address | undefined {
  // The code must stand at the end, with at most one word for the country after it, so the house
  // number in "12345 Main St, Columbus" isn't taken for a ZIP code. In "OH 43215-1234, USA" it
  // finds 43215.
  const [, zip] = /\b(\d{5}|[A-Z]\d[A-Z] \d[A-Z]\d)(?:-\d{4})?(?:, \w+)?$/i.exec(text.trim()) ?? [];
  const area =
    areas().find((known) => known.zip === zip) ??
    areas().find((known) => zip?.startsWith(known.zip.slice(0, 3))) ??
    areas().find(({ city }) => text.toLowerCase().includes(city.toLowerCase()));
  const [, number, street] = /^(\d+)\s+([^,]+),/.exec(text.trim()) ?? [];
  // An unknown ZIP code borrows the city and coordinates of an area with the same first three
  // characters but is kept in the result. The spread makes a copy, so the seeded area stays
  // unchanged.
  return area && { area: { ...area, zip: zip ?? area.zip }, number, street };
}

function byDistance(latlng?: string) {
  const [latitude = 0, longitude = 0] = latlng?.split(',').map(Number) ?? [];
  const distance = (area: Area) => Math.hypot(area.latitude - latitude, area.longitude - longitude);
  // Sorting works in place, hence the copy. Distances are in plain degrees, which serve only to
  // rank the areas.
  return latlng ? [...areas()].sort((one, other) => distance(one) - distance(other)) : areas();
}

const writeCity = ({ city, state }: Area) => `${city}, ${state}`;

function write({ area, number, street }: Address) {
  const streetLine = [number, street].filter(Boolean).join(' ');
  return [streetLine, `${writeCity(area)} ${area.zip}`, area.country === 'US' ? 'USA' : 'Canada']
    .filter(Boolean)
    .join(', ');
}

const typesOf = ({ number, street }: Address) => [
  number ? 'street_address' : street ? 'route' : 'locality',
  'geocode',
];

function toResult(address: Address) {
  const { area, number, street } = address;
  const components = {
    street_number: number,
    route: street,
    locality: area.city,
    administrative_area_level_1: area.state,
    country: area.country,
    postal_code: area.zip,
  };
  return {
    address_components: Object.entries(components).flatMap(([type, name]) =>
      name ? [{ long_name: name, short_name: name, types: [type] }] : [],
    ),
    formatted_address: write(address),
    vicinity: area.city,
    geometry: { location: { lat: area.latitude, lng: area.longitude } },
    place_id: write(address),
    types: typesOf(address),
  };
}
