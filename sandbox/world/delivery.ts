/*
 * Answers whether, when and at what cost a store can deliver on the same day. A ZIP code is first
 * resolved to an area, meaning a store, a cost and perhaps a seeded trouble, and the eligibility
 * check and the estimate both build on that area. The trouble then bends single parts of the
 * answer, such as the stock, the cut-off time or the window. Times come from the world's clock, so
 * they follow a replaced one.
 */
import { ProductAvailabilityStatus } from '@client/contract/catalog/availabilityEnums';
import type {
  DeliveryEstimate,
  DeliveryInfoRequest,
  DeliveryInfoRequestItem,
  DeliveryProduct,
  DeliveryWindow,
  EligibilityResponse,
} from '@client/contract/catalog/sameDayDelivery';
import { DeliveryMethod, VendorKey } from '@client/contract/catalog/sameDayDeliveryEnums';
import { findProduct } from '../seed/products';
import { type SameDayTrouble, sameDayTroubles } from '../seed/sameDayZips';
import { type SeededStore, stores } from '../seed/stores';
import type { World } from './createWorld';
import { toDollars } from './money';
import { stockOf } from './stock';

/** A ZIP code to which a store delivers the same day. */
interface DeliveryArea {
  /**
   * As the caller gave it, so it may be a ZIP+4 code.
   */
  zip: string;
  store: SeededStore;
  /** In cents, for the whole delivery. */
  cost: number;
  trouble?: SameDayTrouble;
}

const usualCost = 7_99;
const halfHour = 30 * 60 * 1000;

/** Finds the area of a ZIP or ZIP+4 code. Undefined when no store delivers there. */
export function findDeliveryArea(zip = ''): DeliveryArea | undefined {
  const area = zip.slice(0, 5);
  // Nearness is the numeric difference of the ZIP codes, not a distance in miles.
  const distanceOf = (store: SeededStore) => Math.abs(Number(store.zip) - Number(area));
  const [store] = stores()
    .filter(
      (store) => store.b2cEnabled && !store.isClosedForGood && store.zip.slice(0, 3) === area.slice(0, 3),
    )
    .sort((one, other) => distanceOf(one) - distanceOf(other));
  // For 43004, stores at 43001 and 43010 are 3 and 6 away, so the first one delivers for 799
  // cents. A store in the very same ZIP code delivers free.
  return store && { zip, store, cost: store.zip === area ? 0 : usualCost, trouble: sameDayTroubles[area] };
}

export function checkEligibility(
  world: World,
  { zip, items }: { zip?: string; items: DeliveryInfoRequestItem[] },
): EligibilityResponse {
  const area = findDeliveryArea(zip);
  // A missing ZIP code gives an empty product list, while one that no store serves lists each item
  // with an empty method.
  if (!zip || !area) {
    return {
      // Without a ZIP code, a product's eligibility is unknown.
      deliveryEligibleProducts: zip ? items.map((item) => ({ ...productOf(item), zip, method: {} })) : [],
      isZipCodeEligibleForSdd: false,
    };
  }
  const cutOff = nextWindow(world, area).expires;
  return {
    deliveryEligibleProducts: items.map((item) => deliverable(world, area, item)),
    cutOffTime: toTime(area.trouble === 'overForToday' ? cutOff - 4 * halfHour : cutOff),
    storeTimeZone: area.store.timezone,
    isZipCodeEligibleForSdd: true,
  };
}

/** Returns undefined when nobody can say when a delivery would arrive. */
export function estimateDelivery(
  world: World,
  { zip, items }: DeliveryInfoRequest,
): DeliveryEstimate | undefined {
  const area = findDeliveryArea(zip);
  // Unlike this trouble, 'noWindow' still yields an estimate, with items and cost but an empty
  // list of windows.
  if (!area || area.trouble === 'noEstimate') return undefined;
  return {
    items: items.map((item) => deliverable(world, area, item)),
    deliveryMethod: DeliveryMethod.SDD,
    deliveryWindows: area.trouble === 'noWindow' ? [] : [toDeliveryWindow(world, nextWindow(world, area))],
    vendor: VendorKey.Roadie,
    orvLocationId: area.store.id,
    totalShippingCost: toDollars(area.cost),
    storeTimeZone: area.store.timezone,
  };
}

/** Returns the window on offer. There is one at any time of day, and it is valid for 30 to 60 minutes. */
export function nextWindow(world: World, { zip, trouble }: DeliveryArea) {
  // Rounds up to a half hour after adding a whole one, so at least 30 minutes remain: 10:10 gives
  // 11:00, and 10:00 sharp gives 10:30. Calls within the same half hour get the same window id for
  // a ZIP code.
  const next = Math.ceil(world.now() / halfHour + 1) * halfHour;
  const expires = trouble === 'windowExpired' ? next - 4 * halfHour : next;
  return { windowId: `${zip}-${expires}`, expires };
}

/**
 * The delivery window opens when the offer expires and lasts three hours, such as 11:00 to 14:00.
 */
const toDeliveryWindow = (
  world: World,
  { windowId, expires }: ReturnType<typeof nextWindow>,
): DeliveryWindow => ({
  windowId,
  start: toTime(expires),
  end: toTime(expires + 6 * halfHour),
  expires: toTime(expires),
  isExpired: expires <= world.now(),
});

function deliverable(world: World, area: DeliveryArea, item: DeliveryInfoRequestItem): DeliveryProduct {
  const product = { ...productOf(item), zip: area.zip, method: {} };
  // The empty method is the same answer as for a ZIP code that no store serves.
  if (area.trouble === 'overForToday') return product;
  // An unknown product, or one that can't be picked up in a store, counts as out of stock here.
  const stock = findProduct(item.sku)?.isStorePickable ? stockOf(world, area.store.id, item.sku) : 0;
  // Caps the stock at one, but doesn't invent any: 0 stays 0.
  const availableQuantity = area.trouble === 'fewLeft' ? Math.min(stock, 1) : stock;
  const status = availableQuantity ? ProductAvailabilityStatus.InStock : ProductAvailabilityStatus.OutOfStock;
  return { ...product, method: { [DeliveryMethod.SDD]: { availableQuantity, status, state: 'OK' } } };
}

const productOf = ({ sku, quantity }: DeliveryInfoRequestItem) => ({ sku, quantity });

const toTime = (ms: number) => new Date(ms).toISOString();
