/*
 * Lists the sandbox's stores, grouped by city. What the stores of a city share, such as the time
 * zone and the area code, is stated once on the city, while a store adds its own address and
 * whatever sets it apart. A store's hours are not written out but refer by name to a pattern in
 * storeHours.ts, which computes them for a given day. Entries are plain data, so an optional
 * property that is left out means the ordinary case.
 */
import type { StoreBanner } from '@client/contract/vehicles/store';
import type { HoursPattern } from './storeHours';

/**
 * An entry with just an id, an address and a ZIP code is an ordinary store. The optional
 * properties mark exceptions, and most of them occur in Columbus.
 */
interface ListedStore {
  /**
   * Unique across all cities, not just within one. Each city has its own run of numbers, such as
   * 1221 to 1223 for Cleveland, so a new store can continue the run.
   */
  id: string;
  /** Defaults to the retailer's own. */
  banner?: StoreBanner;
  /**
   * Street and number only. The city and state come from the enclosing entry.
   */
  address: string;
  /**
   * A string, because Trenton's codes start with a zero that a number would lose: 08610 would
   * become 8610. The first three digits also matter, since same-day delivery goes by them: a store
   * in 43215 covers the codes starting with 432, among them the problem cases in sameDayZips.ts.
   * Not unique, as 43215 occurs in two cities.
   */
  zip: string;
  /** Defaults to the usual hours. */
  hours?: HoursPattern;
  /**
   * Set for a single store, 1207, which is the one to look at for a store without a number.
   */
  hasNoPhone?: boolean;
  /**
   * The store stays in the list with its full address, so code that reads the list has to check
   * this flag itself.
   */
  isClosedForGood?: boolean;
  /** Not available in the web shop. */
  isOffline?: boolean;
}

/**
 * One city with the values that hold for all of its stores.
 */
interface City {
  /**
   * Distinct for each entry, unlike the state.
   */
  name: string;
  /**
   * The two-letter abbreviation. It doesn't identify a city: OH occurs three times.
   */
  state: string;
  /**
   * An IANA name, as the timeZone option in storeHours.ts expects; an unknown name makes the
   * formatting throw a RangeError. It also decides which day is today: at 04:00 UTC on July 1 it
   * is midnight on July 1 in New York, but still 18:00 on June 30 in Honolulu. Tucson has Phoenix
   * time, which unlike Denver's has no daylight saving.
   */
  timezone: string;
  /**
   * Three digits, kept as text like the ZIP code. Columbus and Test Town share 614.
   */
  areaCode: string;
  /**
   * In decimal degrees, positive to the north.
   */
  latitude: number;
  /**
   * In decimal degrees, negative to the west, so a missing minus sign would move a city to the
   * other side of the globe.
   */
  longitude: number;
  /** The first one is in the centre, each further one about two miles farther out. */
  stores: ListedStore[];
}

/**
 * Columbus gathers the special cases: its stores use every hours pattern and every flag. Only 1204
 * has 'closedNow' and only 1205 has 'closedToday', while storeHours.test.ts expects closed stores
 * and stores closed all day at any time, so keep one of each. The 'workshop' hours go with the
 * banner 'BX IND' throughout. Test Town lies at 0, 0, thousands of miles from the other cities,
 * but shares the ZIP code 43215 with store 1201, so a comparison by ZIP code matches both.
 */
export const cities: City[] = [
  {
    name: 'Columbus',
    state: 'OH',
    timezone: 'America/New_York',
    areaCode: '614',
    latitude: 39.9612,
    longitude: -82.9988,
    stores: [
      { id: '1201', address: '212 East Long Street', zip: '43215' },
      { id: '1202', address: '1180 North High Street', zip: '43201', hours: 'alwaysOpen' },
      { id: '1203', address: '955 Parsons Avenue', zip: '43206', hours: 'closingSoon' },
      { id: '1204', address: '1840 West Broad Street', zip: '43223', hours: 'closedNow' },
      { id: '1205', address: '2675 Cleveland Avenue', zip: '43211', hours: 'closedToday' },
      { id: '1206', banner: 'BX Corp', address: '3020 East Main Street', zip: '43209' },
      { id: '1207', address: '4411 Indianola Avenue', zip: '43214', hasNoPhone: true },
      { id: '1208', banner: 'BX IND', address: '3777 South High Street', zip: '43207', hours: 'workshop' },
      { id: '1209', address: '5150 Sawmill Road', zip: '43017', isClosedForGood: true },
      { id: '1210', address: '6275 Cleveland Avenue', zip: '43231', isOffline: true },
    ],
  },
  {
    name: 'Cleveland',
    state: 'OH',
    timezone: 'America/New_York',
    areaCode: '216',
    latitude: 41.4993,
    longitude: -81.6944,
    stores: [
      { id: '1221', address: '1935 Prospect Avenue', zip: '44115' },
      { id: '1222', address: '4160 Pearl Road', zip: '44109' },
      { id: '1223', banner: 'BX Corp', address: '11520 Lorain Avenue', zip: '44111' },
    ],
  },
  {
    name: 'Rochester',
    state: 'NY',
    timezone: 'America/New_York',
    areaCode: '585',
    latitude: 43.1566,
    longitude: -77.6088,
    stores: [
      { id: '2301', address: '640 Monroe Avenue', zip: '14607' },
      { id: '2302', address: '1325 Lyell Avenue', zip: '14606' },
      { id: '2303', address: '2100 East Ridge Road', zip: '14622' },
      { id: '2304', banner: 'BX IND', address: '875 Jefferson Road', zip: '14623', hours: 'workshop' },
    ],
  },
  {
    name: 'Trenton',
    state: 'NJ',
    timezone: 'America/New_York',
    areaCode: '609',
    latitude: 40.2206,
    longitude: -74.7597,
    stores: [
      { id: '7218', address: '1421 South Broad Street', zip: '08610' },
      { id: '7219', address: '902 Brunswick Avenue', zip: '08638' },
      { id: '7220', address: '1750 Nottingham Way', zip: '08619' },
    ],
  },
  {
    name: 'Charlotte',
    state: 'NC',
    timezone: 'America/New_York',
    areaCode: '704',
    latitude: 35.2271,
    longitude: -80.8431,
    stores: [
      { id: '2411', address: '1408 Central Avenue', zip: '28205' },
      { id: '2412', address: '3520 South Boulevard', zip: '28209' },
      { id: '2413', address: '2817 Beatties Ford Road', zip: '28216' },
      { id: '2414', banner: 'BX Corp', address: '5801 Albemarle Road', zip: '28212' },
    ],
  },
  {
    name: 'Madison',
    state: 'WI',
    timezone: 'America/Chicago',
    areaCode: '608',
    latitude: 43.0731,
    longitude: -89.4012,
    stores: [
      { id: '3101', address: '1602 East Washington Avenue', zip: '53703' },
      { id: '3102', address: '2420 South Park Street', zip: '53713' },
      { id: '3103', address: '6340 Odana Road', zip: '53719' },
      { id: '3104', banner: 'BX Corp', address: '3715 East Washington Avenue', zip: '53704' },
    ],
  },
  {
    name: 'Des Moines',
    state: 'IA',
    timezone: 'America/Chicago',
    areaCode: '515',
    latitude: 41.5868,
    longitude: -93.625,
    stores: [
      { id: '3211', address: '1115 Grand Avenue', zip: '50309' },
      { id: '3212', address: '2540 Euclid Avenue', zip: '50310' },
      { id: '3213', address: '4805 Southeast 14th Street', zip: '50320' },
      { id: '3214', banner: 'BX IND', address: '7201 Hickman Road', zip: '50322', hours: 'workshop' },
    ],
  },
  {
    name: 'Austin',
    state: 'TX',
    timezone: 'America/Chicago',
    areaCode: '512',
    latitude: 30.2672,
    longitude: -97.7431,
    stores: [
      { id: '4401', address: '1212 South Lamar Boulevard', zip: '78704' },
      { id: '4402', address: '2005 East 7th Street', zip: '78702' },
      { id: '4403', address: '5310 Burnet Road', zip: '78756' },
      { id: '4404', banner: 'BX Corp', address: '6815 South Congress Avenue', zip: '78745' },
      { id: '4405', address: '9070 Research Boulevard', zip: '78758' },
    ],
  },
  {
    name: 'Denver',
    state: 'CO',
    timezone: 'America/Denver',
    areaCode: '303',
    latitude: 39.7392,
    longitude: -104.9903,
    stores: [
      { id: '5501', address: '845 East Colfax Avenue', zip: '80218' },
      { id: '5502', address: '1690 South Broadway', zip: '80210', hours: 'alwaysOpen' },
      { id: '5503', address: '3245 Federal Boulevard', zip: '80211', hours: 'closingSoon' },
      { id: '5504', banner: 'BX Corp', address: '4890 Leetsdale Drive', zip: '80246' },
      { id: '5505', address: '7350 Washington Street', zip: '80229' },
    ],
  },
  {
    name: 'Salt Lake City',
    state: 'UT',
    timezone: 'America/Denver',
    areaCode: '801',
    latitude: 40.7608,
    longitude: -111.891,
    stores: [
      { id: '5611', address: '754 South State Street', zip: '84111' },
      { id: '5612', address: '2180 South Redwood Road', zip: '84119' },
      { id: '5613', address: '3975 South 700 East', zip: '84107' },
    ],
  },
  {
    name: 'Tucson',
    state: 'AZ',
    timezone: 'America/Phoenix',
    areaCode: '520',
    latitude: 32.2226,
    longitude: -110.9747,
    stores: [
      { id: '6601', address: '1010 East Speedway Boulevard', zip: '85719' },
      { id: '6602', address: '3350 South 6th Avenue', zip: '85713' },
      { id: '6603', banner: 'BX Corp', address: '4725 East Grant Road', zip: '85712' },
    ],
  },
  {
    name: 'Sacramento',
    state: 'CA',
    timezone: 'America/Los_Angeles',
    areaCode: '916',
    latitude: 38.5816,
    longitude: -121.4944,
    stores: [
      { id: '8101', address: '1631 Broadway', zip: '95818' },
      { id: '8102', address: '2490 Del Paso Boulevard', zip: '95815' },
      { id: '8103', address: '5075 Stockton Boulevard', zip: '95820' },
      { id: '8104', banner: 'BX IND', address: '8201 Folsom Boulevard', zip: '95826', hours: 'workshop' },
    ],
  },
  {
    name: 'Portland',
    state: 'OR',
    timezone: 'America/Los_Angeles',
    areaCode: '503',
    latitude: 45.5152,
    longitude: -122.6784,
    stores: [
      { id: '8211', address: '1720 Southeast Hawthorne Boulevard', zip: '97214' },
      { id: '8212', address: '3905 Northeast Sandy Boulevard', zip: '97232' },
      { id: '8213', address: '7434 North Lombard Street', zip: '97203' },
      { id: '8214', banner: 'BX Corp', address: '8640 Southeast Powell Boulevard', zip: '97266' },
    ],
  },
  {
    name: 'Tacoma',
    state: 'WA',
    timezone: 'America/Los_Angeles',
    areaCode: '253',
    latitude: 47.2529,
    longitude: -122.4443,
    stores: [
      { id: '8321', address: '1305 South 11th Street', zip: '98405' },
      { id: '8322', address: '5640 South Tacoma Way', zip: '98409' },
      { id: '8323', address: '7212 Pacific Avenue', zip: '98408' },
    ],
  },
  {
    name: 'Anchorage',
    state: 'AK',
    timezone: 'America/Anchorage',
    areaCode: '907',
    latitude: 61.2176,
    longitude: -149.8997,
    stores: [
      { id: '9101', address: '1345 Gambell Street', zip: '99501' },
      { id: '9102', address: '3520 Spenard Road', zip: '99503' },
    ],
  },
  {
    name: 'Honolulu',
    state: 'HI',
    timezone: 'Pacific/Honolulu',
    areaCode: '808',
    latitude: 21.3069,
    longitude: -157.8583,
    stores: [
      { id: '9201', address: '1228 Kapiolani Boulevard', zip: '96814' },
      { id: '9202', address: '1610 North King Street', zip: '96817' },
    ],
  },
  {
    // Where a search for "test" leads, once its flag is on.
    name: 'Test Town',
    state: 'OH',
    timezone: 'America/New_York',
    areaCode: '614',
    latitude: 0,
    longitude: 0,
    stores: [
      { id: '9901', address: '1 Test Street', zip: '43215', hours: 'alwaysOpen' },
      { id: '9902', banner: 'BX Corp', address: '2 Test Street', zip: '43215' },
      { id: '9903', address: '3 Test Street', zip: '43215' },
    ],
  },
];
