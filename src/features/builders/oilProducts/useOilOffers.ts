import type { OilBundleOffer } from '@client/contract/catalog/oilBundle';
import { useState } from 'react';
import { usePriceChanges } from '@/core/api/usePriceChanges';
import type { OilBundleFilters } from '@/core/navigation/routeParams';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { useLeaveOnError } from '../common/useLeaveOnError';
import { OilBundleBuilderService } from '../oilWizard/OilBundleBuilderService';

interface Reloaded {
  filters: OilBundleFilters;
  offers: OilBundleOffer[];
}

const noOffers: OilBundleOffer[] = [];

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
  useLeaveOnError(
    error,
    'There was an error loading the oil bundles. Please try again.',
    'OilBundleBuilderSelectVehicle',
  );

  const [reloaded, setReloaded] = useState<Reloaded | undefined>(undefined);
  const [run, isReloading] = useTask();
  const reload = () =>
    run(() => OilBundleBuilderService.getOilBundles(filters), {
      next: (offers) => setReloaded({ filters, offers }),
      // Unlike a failed first load, this keeps the shopper's choices.
      error: ToastService.showErrorToast,
    });
  usePriceChanges(reload, { isPaused: loading || isReloading });

  return { offers: reloaded?.filters === filters ? reloaded.offers : loaded, loading };
}
