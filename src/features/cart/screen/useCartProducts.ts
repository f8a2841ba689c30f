import { useMemo } from 'react';
import { of, switchMap } from 'rxjs';
import type { CategoryPathsByProduct } from '@/core/analytics/firebaseItems';
import { ProductService } from '@/core/catalog/ProductService';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { useProducts } from '@/features/product/common/useProducts';
import { useLastLoaded } from '../common/useLastLoaded';

const noIds: string[] = [];

/** Loads the catalogue records of the cart's products. */
export function useCartProducts(productIds: string[]) {
  const { data, loading: isLoadingProducts } = useProducts(productIds);
  const cartProducts = useLastLoaded(data, isLoadingProducts);
  const categoryPathsNames = useMemo<CategoryPathsByProduct>(
    () => Object.fromEntries((cartProducts ?? []).map((product) => [product.id, product.categoryPathsNames])),
    [cartProducts],
  );
  const rebateProductIds = useValueObservable(
    (ids$) =>
      ids$.pipe(
        switchMap((ids) => (ids.length > 0 ? ProductService.getRebateProductsSafe(of(ids)) : of(noIds))),
      ),
    [productIds],
    noIds,
  );
  return { cartProducts, isLoadingProducts, categoryPathsNames, rebateProductIds };
}
