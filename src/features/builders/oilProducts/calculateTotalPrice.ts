import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import type { OilBundleItem } from '@/core/navigation/routeParams';

/** Whether an add-on costs nothing within the bundle. */
export const isFreeGift = (product: OilBundleItem['product']): boolean =>
  'discountPercentage' in product && product.discountPercentage === 100;

/** An offer's price in dollars; 0 if its text is not a number. */
export function parseBundlePrice(price: string): number {
  const amount = Number(price);
  return Number.isFinite(amount) ? amount : 0;
}

/** The bundle's total in dollars: the offer's price, which covers oil and filter, plus the paid add-ons. */
export function calculateTotalPrice(
  addons: readonly OilBundleItem[],
  bundlePrice: string | undefined,
  getPrice: ((productId: string) => ProductPriceAsyncState) | undefined,
): number {
  if (!bundlePrice || !getPrice) return 0;
  return addons
    .filter(({ product }) => !isFreeGift(product))
    .reduce(
      (sum, { product }) => sum + (getPrice(product.id).item?.unitPrice ?? 0),
      parseBundlePrice(bundlePrice),
    );
}
