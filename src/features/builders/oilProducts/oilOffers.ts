import type { OilBundleOffer } from '@client/contract/catalog/oilBundle';
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { parseBundlePrice } from './calculateTotalPrice';

const OTHER_TYPE = 'Other';

/** The product is wrapped rather than extended, because the fitment lookup matches it by identity. */
export interface ShownOil {
  product: ProductWithOldPrice;
  type: string;
  showFitment: boolean;
}

export const getOilProductIds = (offers: readonly OilBundleOffer[]) =>
  offers.flatMap(({ viscosities = [] }) => viscosities.map(({ oilProductId }) => oilProductId));

/** The first offer that holds the oil. */
export const findOffer = (offers: readonly OilBundleOffer[], productId: string) =>
  offers.find(({ viscosities }) => viscosities?.some(({ oilProductId }) => oilProductId === productId));

/** An oil is shown at the price of its whole bundle. */
export function getOilPrice(offers: readonly OilBundleOffer[], productId: string): ProductPriceAsyncState {
  const state = { id: `price for oil ${productId}`, loading: false };
  const offer = findOffer(offers, productId);
  if (!offer) return { ...state, error: 'Unable to load product price' };
  const price = parseBundlePrice(offer.price);
  return { ...state, item: { id: productId, unitPrice: price, regularRetail: price } };
}

/** The oils with their offers' types, exact fits first. */
export function getShownOils(
  products: readonly ProductWithOldPrice[],
  offers: readonly OilBundleOffer[],
  fitsExactly: (product: ProductWithOldPrice) => boolean,
): ShownOil[] {
  return products
    .map((product) => ({
      product,
      type: findOffer(offers, product.id)?.type || OTHER_TYPE,
      showFitment: fitsExactly(product),
    }))
    .sort((a, b) => Number(b.showFitment) - Number(a.showFitment));
}

/** One section for each type, in the order of first appearance, except that "Other" comes last. */
export function groupByType(oils: readonly ShownOil[]) {
  return [...new Set(oils.map(({ type }) => type))]
    .sort((a, b) => Number(a === OTHER_TYPE) - Number(b === OTHER_TYPE))
    .map((title) => ({ key: title, title, data: oils.filter(({ type }) => type === title) }));
}
