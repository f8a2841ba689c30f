import type { BasicProductInfo, ProductFitment } from '@client/contract/catalog/product';
import { useCallback, useMemo } from 'react';
import { catchError, map, type Observable, of, scan, switchMap, switchScan } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useOnceFocused } from '@/core/streams/useOnceFocused';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ACESFitmentService } from '@/features/vehicle/details/ACESFitmentService';

export interface ACESFitmentState {
  loading: boolean;
  error?: unknown;
  item?: ProductFitment;
}

type Part = Pick<BasicProductInfo, 'manufacturerCode' | 'partNumber'>;

interface FitmentOptions {
  provideAlternativeProducts: boolean;
  numberOfAlternativeProducts: number;
}

interface Query {
  products: readonly Part[];
  vehicleId?: string;
  reloadCount: number;
  options?: FitmentOptions;
}

interface Outcome {
  /** The query whose run has ended. Any other query is still loading. */
  query?: Query;
  cache: ReadonlyMap<Part, ProductFitment>;
  specLink?: string;
  error?: unknown;
}

const nothingKnown: Outcome = { cache: new Map() };

/**
 * How each product fits a vehicle of the garage; a list that grows requests only its new products. Keep `products` and
 * its records stable between renders: they are recognised by identity.
 */
export function useACESFitment(
  products: readonly Part[],
  fitmentVehicleId?: string,
  options?: FitmentOptions,
) {
  const onceFocused = useOnceFocused();
  // Counts the changes to the vehicles' details.
  const reloadCount = useValueObservable(
    () =>
      ACESFitmentService.reloadFitment$.pipe(
        onceFocused,
        scan((count) => count + 1, 0),
      ),
    [],
    0,
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: the options only accompany a request and never cause one
  const query = useMemo<Query>(
    () => ({ products, vehicleId: fitmentVehicleId, reloadCount, options }),
    [products, fitmentVehicleId, reloadCount],
  );
  const outcome = useValueObservable(
    (query$) =>
      query$.pipe(switchScan((last, next) => loadFitment(keepIfValid(last, next), next), nothingKnown)),
    [query],
    nothingKnown,
  );

  // Checked during the render, so that no frame shows one vehicle's fitment under another's name.
  const known = keepIfValid(outcome, query);
  const isLoading = known.query !== query;
  const getACESFitment = useCallback(
    (product: Part): ACESFitmentState => {
      const item = known.cache.get(product);
      if (!isLoading) return { loading: false, error: known.error, item };
      return { loading: !item && !isShownWithoutACES(known, product), item };
    },
    [known, isLoading],
  );
  return { isLoading, getACESFitment, fitmentVehicleSpecLink: known.specLink };
}

const keepIfValid = (outcome: Outcome, { vehicleId, reloadCount }: Query) =>
  outcome.query?.vehicleId === vehicleId && outcome.query?.reloadCount === reloadCount
    ? outcome
    : nothingKnown;

/** Without a spec link nothing will be requested, so a further page must not flash spinners on the cards above it. */
const isShownWithoutACES = ({ query, specLink, error }: Outcome, product: Part) =>
  !specLink && !error && !!query?.products.includes(product);

function loadFitment(known: Outcome, query: Query): Observable<Outcome> {
  const { products, vehicleId, options } = query;
  return ACESFitmentService.isEnabled().pipe(
    switchMap((isEnabled) =>
      isEnabled && products.length > 0 && vehicleId
        ? ACESFitmentService.loadSpecLink(vehicleId)
        : of(undefined),
    ),
    switchMap((specLink) => {
      if (!specLink) return of({ ...nothingKnown, query });
      const missing = products.filter((product) => !known.cache.has(product));
      if (missing.length === 0) return of({ query, specLink, cache: known.cache });
      return APIClient.product.checkFitmentForACESVehicle(missing, specLink, options).pipe(
        map((response) => {
          const cache = new Map(known.cache);
          for (const [product, fitment] of response) if (fitment) cache.set(product, fitment);
          return { query, specLink, cache };
        }),
      );
    }),
    catchError((error: unknown) => {
      logger.error('Error loading ACES fitment data', error);
      return of({ ...known, query, error });
    }),
  );
}
