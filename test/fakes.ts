import type { ProductWithPrice } from '@client/contract/catalog/product';
import type { Cart, OrderItem } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import type { Store } from '@client/contract/vehicles/store';

// Complete, unremarkable records. A test passes the fields it is about: `fakeProduct({ hazmat: true })`.

const brakePads = {
  productName: 'Brake Pads',
  manufacturerName: 'Pro',
  partNumber: 'P1',
  category: 'Brakes',
  warrantyDetails: '1 year',
  coreCharge: 0,
  shippable: true,
  storePickable: true,
  factoryDirectOrder: false,
  excludedFromPromotions: false,
};

type Prices = Partial<Pick<ProductWithPrice, 'regularPrice' | 'salePrice'>>;

/** Either price alone sets both, so a product is on sale only if the test says so. */
const completePrices = ({ regularPrice, salePrice = regularPrice ?? 10 }: Prices) => ({
  regularPrice: regularPrice ?? salePrice,
  salePrice,
});

/** Brake pads for $10 that can be shipped or picked up. */
export function fakeProduct(fields: Partial<ProductWithPrice> = {}): ProductWithPrice {
  const prices = completePrices(fields);
  return {
    ...brakePads,
    ...prices,
    onSale: prices.salePrice < prices.regularPrice,
    id: '1',
    manufacturerCode: 'pro',
    seoKeyword: 'pro-brake-pads',
    averageRating: 0,
    reviewAverageScore: 0,
    reviewsCount: 0,
    images: [],
    specifications: [],
    categoryPath2Map: [],
    categoryPath3Map: [],
    categoryPathMaps: [],
    width: 6,
    height: 3,
    length: 8,
    weight: 4,
    hazmat: false,
    isFitted: false,
    ...fields,
  };
}

/** A cart line: one `fakeProduct`, in stock, to be shipped. */
export function fakeOrderItem(fields: Partial<OrderItem> = {}): OrderItem {
  const prices = completePrices(fields);
  return {
    ...brakePads,
    ...prices,
    unitPrice: prices.salePrice,
    orderItemId: '98',
    productId: '1',
    quantity: 1,
    fulfillment: { mode: FulfillmentMode.HomeShipping },
    availability: { available: true, quantity: 99 },
    promoCodes: [],
    excludedFromDiscountNames: [],
    isMissingFromUnbxd: false,
    restrictedForSale: false,
    shipsIn: 'Within 1 Business Day',
    arrivesIn: '2-3 Business Days',
    ...fields,
  };
}

type CartFields = Partial<Omit<Cart, 'orderPrice'>> & { orderPrice?: Partial<Cart['orderPrice']> };

const toCents = (dollars: number) => Math.round(dollars * 100) / 100;

/** A cart of one `fakeOrderItem`. Its totals are the sum of its lines and of the charges in `orderPrice`. */
export function fakeCart({ orderItems = [fakeOrderItem()], orderPrice, ...fields }: CartFields = {}): Cart {
  const sumOf = (price: 'unitPrice' | 'coreCharge') =>
    toCents(orderItems.reduce((sum, item) => sum + item[price] * item.quantity, 0));
  const { total, balanceDue, ...given } = orderPrice ?? {};
  const charges = {
    subTotal: sumOf('unitPrice'),
    totalCoreCharge: sumOf('coreCharge'),
    totalTax: 0,
    totalFees: 0,
    sameDayDeliveryCharge: 0,
    totalShipping: 0,
    totalAdjustment: 0,
    ...given,
  };
  const sum = total ?? toCents(Object.values(charges).reduce((a, b) => a + b));
  return {
    orderId: '111',
    orderItems,
    orderPrice: { ...charges, total: sum, balanceDue: balanceDue ?? sum },
    allAddedPromoCodes: [],
    orderItemsLevelPromos: [],
    isZipEligibleForSameDayDelivery: false,
    ...fields,
  };
}

/** A car, the 2014 Honda Accord. */
export const fakeVehicle = (fields: Partial<UserVehicle> = {}): UserVehicle => ({
  id: '1',
  type: '3',
  year: '2014',
  make: 'Honda',
  model: 'Accord',
  engine: '2.4L',
  ...fields,
});

/** Store 8968 in Raleigh. It lists no opening hours: those depend on the test's clock. */
export const fakeStore = (fields: Partial<Store> = {}): Store => ({
  id: '8968',
  name: 'Raleigh',
  banner: 'ORV',
  address: '1 Main St',
  city: 'Raleigh',
  state: 'NC',
  zip: '27601',
  coordinates: { latitude: 35.78, longitude: -78.64 },
  timezone: 'America/New_York',
  hours: [],
  hoursByDate: [],
  inStoreServices: [],
  b2cEnabled: true,
  ...fields,
});
