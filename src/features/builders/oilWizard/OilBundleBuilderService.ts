import type { BundleAddon } from '@client/contract/catalog/bundleAddon';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { catchError, map, type Observable, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import type { OilBundleFilters, OilFilterOption } from '@/core/navigation/routeParams';
import { combine } from '@/core/streams/combine';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';

type Options$ = Observable<OilFilterOption[]>;

const toIds = (options: OilFilterOption[]) => options.map(({ id }) => id);

const getOilBundles = ({ brands, types, weights }: OilBundleFilters) =>
  APIClient.oilBundleBuilder.getOilBundles({
    brands: toIds(brands),
    types: toIds(types),
    viscosities: toIds(weights),
    withViscosities: true,
  });

/** Loads what the steps of the oil bundle builder offer. The shopper's choices travel in the route params. */
export const OilBundleBuilderService = {
  loadOilRefinementOptions: () => APIClient.oilBundleBuilder.getRefinementOptions(),

  getOilBundles,

  /** Emits load states, and requests again whenever one of the lists changes. */
  loadOilBundles: (brands$: Options$, types$: Options$, weights$: Options$) =>
    combine({ brands: brands$, types: types$, weights: weights$ }).pipe(switchMapWithLoading(getOilBundles)),

  /** Emits load states; without a vehicle, one that has no data. */
  loadOilFilters: (filterIds$: Observable<string[]>, vehicle$: Observable<UserVehicle | undefined>) =>
    combine({ filterIds: filterIds$, vehicle: vehicle$ }).pipe(
      switchMapWithLoading(({ filterIds, vehicle }) => {
        if (vehicle) return APIClient.oilBundleBuilder.getMultipleFittedOilFilters({ filterIds, vehicle });
        logger.warn('Expected a vehicle, but could not retrieve one.');
        return of(undefined);
      }),
    ),

  /** A failed request counts as no add-ons: the bundle is complete without them. */
  loadAddOns: (oilSku: string, filterSku: string): Observable<BundleAddon[]> =>
    APIClient.oilBundleBuilder.getAddons({ selectedBundle: { oilSku, filterSku } }).pipe(
      map(({ addons }) => addons),
      catchError((error) => {
        logger.error('Error loading add-ons', error);
        return of([]);
      }),
    ),
};
