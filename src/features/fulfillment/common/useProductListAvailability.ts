import { ProductAvailabilityStatus } from '@client/contract/catalog/availabilityEnums';
import { useCallback, useMemo } from 'react';
import { catchError, map, type Observable, of, switchScan } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { retryWhenOnline } from './retryWhenOnline';

interface Query {
  productIds: readonly string[];
  storeIds: readonly string[];
}

interface Outcome {
  /** The query whose load has ended. Any other query is still loading. */
  query?: Query;
  /** How many can be bought, by `toKey`. A product that the response left out has 0. */
  stock: ReadonlyMap<string, number>;
  loadedProductIds: ReadonlySet<string>;
  hasFailed?: boolean;
}

const nothingKnown: Outcome = { stock: new Map(), loadedProductIds: new Set() };

const toKey = (storeId: string, productId: string) => `${storeId} ${productId}`;

/**
 * The stock of a list's products in some stores; a list that grows requests only its new products. Keep both lists
 * stable between renders: a new `storeIds` object reloads everything.
 */
export function useProductListAvailability(productIds: readonly string[], storeIds: readonly string[]) {
  const query = useMemo(() => ({ productIds, storeIds }), [productIds, storeIds]);
  const outcome = useValueObservable(
    (query$) =>
      query$.pipe(switchScan((last, next) => loadStock(keepIfValid(last, next), next), nothingKnown)),
    [query],
    nothingKnown,
  );

  const known = keepIfValid(outcome, query);
  const { stock, hasFailed } = known;
  const isRequesting = known.query !== query && needsRequest(query);
  const isAwaitingFirstLoad = storeIds.length > 0 && known.loadedProductIds.size === 0 && !hasFailed;
  const getProductAvailability = useCallback(
    (product: { id: string }, storeId: string | undefined, quantity: number) => {
      const entry = storeId === undefined ? undefined : stock.get(toKey(storeId, product.id));
      const maxAvailability = entry ?? 0;
      return {
        isLoadingProductAvailability: (entry === undefined && isRequesting) || isAwaitingFirstLoad,
        /** Undefined when the stock could not be loaded. */
        isAvailable: entry === undefined && hasFailed ? undefined : quantity <= maxAvailability,
        maxAvailability,
      };
    },
    [stock, hasFailed, isRequesting, isAwaitingFirstLoad],
  );
  return { isLoading: isRequesting || isAwaitingFirstLoad, getProductAvailability };
}

const needsRequest = ({ productIds, storeIds }: Query) => productIds.length > 0 && storeIds.length > 0;

const keepIfValid = (outcome: Outcome, { storeIds }: Query) =>
  outcome.query?.storeIds === storeIds ? outcome : nothingKnown;

function loadStock(known: Outcome, query: Query): Observable<Outcome> {
  if (!needsRequest(query)) return of(known);
  const productIds = query.productIds.filter((id) => !known.loadedProductIds.has(id));
  const storeIds = [...query.storeIds];
  return APIClient.product.getProductsAvailability({ productIds, storeIds }).pipe(
    map(({ stores }) => {
      const stock = new Map(known.stock);
      for (const storeId of storeIds) {
        for (const productId of productIds) {
          const entry = stores[storeId]?.products[productId];
          stock.set(
            toKey(storeId, productId),
            entry?.status === ProductAvailabilityStatus.InStock ? entry.quantity : 0,
          );
        }
      }
      return { query, stock, loadedProductIds: new Set(query.productIds) };
    }),
    catchError((_, load$) => retryWhenOnline(load$, { ...known, query, hasFailed: true })),
  );
}
