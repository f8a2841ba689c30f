import type { InStoreService, Store } from '@client/contract/vehicles/store';
import { once } from './once';
import { datedHours, type HoursPattern, weeklyHours } from './storeHours';
import { cities } from './storeList';
import { storeServices } from './storeServices';
import { vary } from './vary';

/** A store's fixed data. Its dated hours are computed for each day. */
export interface SeededStore extends Omit<Store, 'hoursByDate' | 'distanceMiles'> {
  hoursPattern: HoursPattern;
  isClosedForGood: boolean;
}

/** All stores, including permanently closed ones. */
export const stores = once((): SeededStore[] =>
  cities.flatMap(({ name: city, state, timezone, areaCode, latitude, longitude, ...listed }) =>
    listed.stores.map((store, index) => {
      const { id, banner = 'ORV', address, zip, hours = 'usual' } = store;
      // Spread around the centre like sunflower seeds, so that no two are in the same direction.
      const angle = index * 2.4;
      const distance = index * 0.03;
      return {
        id,
        name: `${city} - ${address.replace(/^\d+ /, '')}`,
        banner,
        coordinates: {
          latitude: round(latitude + distance * Math.cos(angle), 5),
          longitude: round(longitude + distance * Math.sin(angle), 5),
        },
        address,
        city,
        state,
        zip,
        phone: store.hasNoPhone ? undefined : `+1${areaCode}55501${id.slice(2)}`,
        hours: weeklyHours(hours),
        hoursPattern: hours,
        timezone,
        inStoreServices: servicesOf(id),
        b2cEnabled: !store.isOffline,
        isClosedForGood: store.isClosedForGood ?? false,
      };
    }),
  ),
);

/** Each store lacks a few of the services. */
const servicesOf = (storeId: string): InStoreService[] =>
  storeServices.filter(({ service }) => vary(storeId + service, 4) > 0);

const storesById = once(() => new Map(stores().map((store) => [store.id, store])));

export const findStore = (id: string): SeededStore | undefined => storesById().get(id);

/** The stores that can be visited, the nearest first. */
export const storesNear = (latitude: number, longitude: number) =>
  stores()
    .filter(({ isClosedForGood }) => !isClosedForGood)
    .map((store) => ({ ...store, distanceMiles: distanceMiles({ latitude, longitude }, store.coordinates) }))
    .sort((one, other) => one.distanceMiles - other.distanceMiles);

/** Returns the store in the API's format, at a time in ms. */
export function readStore(store: SeededStore & { distanceMiles?: number }, time: number): Store {
  const { hoursPattern, isClosedForGood, ...record } = store;
  return { ...record, hoursByDate: datedHours(hoursPattern, store.timezone, time) };
}

function distanceMiles(from: Store['coordinates'], to: Store['coordinates']) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const halfSine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;
  const share =
    halfSine(to.latitude - from.latitude) +
    Math.cos(radians(from.latitude)) *
      Math.cos(radians(to.latitude)) *
      halfSine(to.longitude - from.longitude);
  return round(2 * 3958.8 * Math.asin(Math.sqrt(share)), 2);
}

const round = (number: number, decimals: number) => Number(number.toFixed(decimals));
