import { useMemo } from 'react';
import { of, switchMap } from 'rxjs';
import type { CategoryPathsByProduct } from '@/core/analytics/firebaseItems';
import { ProductService } from '@/core/catalog/ProductService';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { useProducts } from '@/features/product/common/useProducts';

const noIds: string[] = [];

/** Loads the catalogue records of the cart's products. `cartProducts` is undefined while loading. */
export function useCartProducts(productIds: string[]) {
  const { data: cartProducts } = useProducts(productIds);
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
  return { cartProducts, categoryPathsNames, rebateProductIds };
}
