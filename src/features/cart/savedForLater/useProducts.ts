import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { useMemo, useState } from 'react';
import { of, tap } from 'rxjs';
import { ProductService } from '@/core/catalog/ProductService';
import type { LoadingState } from '@/core/streams/LoadingState';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { type ObservableOptions, usePlainObservable } from '@/core/streams/usePlainObservable';

const stillLoading = { loading: true } as const;

/** Loads products in the order of their ids, leaving out unknown ones. The ids are compared by content. */
export function useProducts(
  productIds: readonly string[],
  vehicle?: Vehicle,
  onError?: ObservableOptions['onError'],
): LoadingState<ProductWithOldPrice[]> {
  const ids = productIds.join();
  const request = useMemo(() => ({ ids, vehicle }), [ids, vehicle]);
  // The load starts in an effect. Until then the last products must not pass for those of the new request.
  const [startedRequest, setStartedRequest] = useState(request);
  const state = usePlainObservable(
    (request$) =>
      request$.pipe(
        tap((next) => setStartedRequest(next)),
        switchMapWithLoading((next) =>
          next.ids ? ProductService.getProducts(next.ids.split(','), next.vehicle) : of([]),
        ),
      ),
    [request],
    { retryOnScreenFocus: false, onError },
  );
  return startedRequest === request ? state : stillLoading;
}
