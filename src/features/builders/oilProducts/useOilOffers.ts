import type { OilBundleOffer } from '@client/contract/catalog/oilBundle';
import { useEffect, useState } from 'react';
import { BehaviorSubject } from 'rxjs';
import { usePriceChanges } from '@/core/api/usePriceChanges';
import type { OilBundleFilters, RouteParams } from '@/core/navigation/routeParams';
import { useBehaviorSubject } from '@/core/streams/useBehaviorSubject';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { OilBundleBuilderService } from '../oilWizard/OilBundleBuilderService';
import { findOffer } from './oilOffers';
import { useLeaveOnError } from './useLeaveOnError';

const noOffers: OilBundleOffer[] = [];

/**
 * The offers of the oil step, which stays open below the later steps. There are several, latest first, when a link has opened
 * the builder above an older run.
 */
const openOffers$ = new BehaviorSubject<readonly OilBundleOffer[][]>([]);

/** The offers that match the filters. When the app returns with new prices they are reloaded in place. */
export function useOilOffers(filters: OilBundleFilters) {
  const {
    data: loaded = noOffers,
    loading,
    error,
  } = usePlainObservable(
    OilBundleBuilderService.loadOilBundles,
    [filters.brands, filters.types, filters.weights],
    { retryOnScreenFocus: false },
  );
  useLeaveOnError(error, 'There was an error loading the oil bundles. Please try again.');
  const [reloaded, setReloaded] = useState<{ filters?: OilBundleFilters; offers: OilBundleOffer[] }>({
    offers: noOffers,
  });
  const [run, isReloading] = useTask();
  const reload = () =>
    run(() => OilBundleBuilderService.getOilBundles(filters), {
      next: (offers) => setReloaded({ filters, offers }),
      // Unlike a failed first load, this keeps the shopper's choices.
      error: ToastService.showErrorToast,
    });
  usePriceChanges(reload, { isPaused: loading || isReloading });

  const offers = reloaded.filters === filters ? reloaded.offers : loaded;
  useEffect(() => {
    openOffers$.next([offers, ...openOffers$.value]);
    return () => openOffers$.next(openOffers$.value.filter((open) => open !== offers));
  }, [offers]);
  return { offers, loading };
}

/** For the later steps: what the chosen offer costs now. */
export function useBundlePrice({
  oilBundle,
  oilProduct,
}: Pick<RouteParams['OilBundleBuilderSelectFilter'], 'oilBundle' | 'oilProduct'>): string {
  const offers = useBehaviorSubject(openOffers$);
  return findOffer(offers.flat(), oilProduct.product.id)?.price ?? oilBundle.price;
}
