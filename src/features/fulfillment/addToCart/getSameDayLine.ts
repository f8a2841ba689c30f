import type { Store } from '@client/contract/vehicles/store';

export interface SameDayFacts {
  storePickable: boolean;
  fulfillmentStore?: Pick<Store, 'address'>;
  /** Undefined when the stock could not be loaded. */
  availableInStore?: boolean;
  nearestStoreWithAvailability?: Pick<Store, 'address'>;
  /** Where the item goes: "Cart", "Bundle". */
  destination: string;
}

export interface SameDayLine {
  /** `nearby`: the chosen store is out of stock and another has it. `none`: no store around has it. */
  stock: 'unavailable' | 'unknown' | 'here' | 'nearby' | 'none';
  /** The chosen store's address, or what to say in its place. */
  storeText: string;
  hasLinkingWord: boolean;
  /** Names the store that the item would come from instead. */
  nearbyText?: string;
  accessibilityLabel: string;
}

const ways = 'Store Pickup and Curbside, Home Delivery';

/** What the same-day box says about stock and store. */
export function getSameDayLine(facts: SameDayFacts): SameDayLine {
  const { storePickable, fulfillmentStore, availableInStore, nearestStoreWithAvailability, destination } =
    facts;
  if (!storePickable) {
    return {
      stock: 'unavailable',
      storeText: '',
      hasLinkingWord: false,
      accessibilityLabel: 'Same day unavailable',
    };
  }
  if (!fulfillmentStore) return withoutAddress('unknown', 'Please Select a Store');

  const { address } = fulfillmentStore;
  const atStore = { storeText: address, hasLinkingWord: true };
  if (availableInStore) {
    return { ...atStore, stock: 'here', accessibilityLabel: `Same Day, In stock at ${address}, ${ways}` };
  }
  if (availableInStore === undefined) {
    return { ...atStore, stock: 'unknown', accessibilityLabel: `Same Day, ${address}, ${ways}` };
  }
  if (!nearestStoreWithAvailability) return withoutAddress('none', 'Sorry, No Stores Nearby with Stock');

  const nearby = nearestStoreWithAvailability.address;
  return {
    ...atStore,
    stock: 'nearby',
    nearbyText: `Add to ${destination} at ${nearby}`,
    accessibilityLabel: `Same Day, Out of stock at ${address}, Add to ${destination} at\n${nearby}`,
  };
}

const withoutAddress = (stock: SameDayLine['stock'], storeText: string): SameDayLine => ({
  stock,
  storeText,
  hasLinkingWord: false,
  accessibilityLabel: `Same Day, ${storeText}, ${ways}`,
});
