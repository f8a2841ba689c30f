import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { isEqual } from '@client/core/util/isEqual';
import { useMemo, useState } from 'react';
import { ToastService } from '@/core/toasts/ToastService';
import { useProducts } from '@/features/product/common/useProducts';

/**
 * The products of the saved list. A list that has only lost entries is not loaded again: their products are left out of
 * `shownProducts`, while `productIds` and `products` stay as they are, and with them prices and stock.
 */
export function useSavedProducts(
  items: readonly SavedForLaterItem[],
  isLoadingItems: boolean,
  vehicle: Vehicle | undefined,
) {
  const savedIds = useMemo(() => items.map(({ productId }) => productId), [items]);
  const [productIds, setProductIds] = useState<readonly string[]>([]);
  const stillSaved = productIds.filter((id) => savedIds.includes(id));
  const isCaptured = isEqual(stillSaved, savedIds);
  if (!isCaptured && !isLoadingItems) setProductIds(savedIds);

  const { data: products, loading } = useProducts(productIds, vehicle, ToastService.showErrorToast);
  const shownProducts = useMemo(
    () => products?.filter(({ id }) => savedIds.includes(id)) ?? [],
    [products, savedIds],
  );
  return { productIds, products, shownProducts, isLoading: isLoadingItems || loading || !isCaptured };
}
