import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useMemo } from 'react';
import { catchError, EMPTY, map, type Observable, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { useValueObservable } from '@/core/streams/useValueObservable';

interface Judgement {
  vehicle?: FitmentVehicle;
  products: readonly ProductWithOldPrice[];
}

const none: Judgement = { products: [] };

const judge = ({ products, vehicle }: Judgement): Observable<Judgement> =>
  vehicle
    ? APIClient.product.getProductsByIds({ productIds: products.map(({ id }) => id), vehicle }).pipe(
        map((judged) => ({ vehicle, products: judged })),
        catchError((error) => {
          logger.warn('Error loading how the chosen products fit', error);
          return EMPTY;
        }),
      )
    : EMPTY;

/**
 * The products' records with their fitment for a vehicle; at first none. A product that was chosen in a step holds that
 * step's judgement, which may be for another vehicle.
 */
export function useJudgedProducts(products: readonly ProductWithOldPrice[], vehicle?: FitmentVehicle) {
  const query = useMemo(() => ({ products, vehicle }), [products, vehicle]);
  const latest = useValueObservable((query$) => query$.pipe(switchMap(judge)), [query], none);
  return latest.vehicle === vehicle ? latest.products : none.products;
}
