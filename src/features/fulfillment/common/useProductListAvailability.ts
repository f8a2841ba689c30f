import { ProductAvailabilityStatus } from '@client/contract/catalog/availabilityEnums';
import { useCallback, useMemo } from 'react';
import { catchError, map, merge, type Observable, of, switchScan } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { useOnceNear } from '@/core/navigation/useOnceNear';
import { outdated$ } from '@/core/streams/useRestartOnFocus';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { retryOnStorePick } from './storePicks';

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
  /** When the first of them were loaded. */
  loadedAt: number;
  hasFailed?: boolean;
}

/** In milliseconds. Older stock is requested again at the next occasion. */
const LONGEST_USE = 60 * 60 * 1000;

const nothingKnown: Outcome = { stock: new Map(), loadedProductIds: new Set(), loadedAt: 0 };

const toKey = (storeId: string, productId: string) => `${storeId} ${productId}`;

/**
 * The stock of a list's products in some stores; a list that grows requests only its new products. Keep both lists
 * stable between renders: a new `storeIds` object reloads everything.
 */
export function useProductListAvailability(productIds: readonly string[], storeIds: readonly string[]) {
  const query = useMemo(() => ({ productIds, storeIds }), [productIds, storeIds]);
  const onceNear = useOnceNear();
  const outcome = useValueObservable(
    (query$) =>
      merge(
        query$,
        outdated$.pipe(
          onceNear,
          map(() => query$.value),
        ),
      ).pipe(switchScan((last, next) => loadStock(keepIfValid(last, next), next), nothingKnown)),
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
  const isOutdated = Date.now() - known.loadedAt >= LONGEST_USE;
  const loadedAt = isOutdated ? Date.now() : known.loadedAt;
  const productIds = query.productIds.filter((id) => isOutdated || !known.loadedProductIds.has(id));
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
      return { query, stock, loadedProductIds: new Set(query.productIds), loadedAt };
    }),
    catchError((_, load$) => retryOnStorePick(load$, { ...known, query, hasFailed: true })),
  );
}
