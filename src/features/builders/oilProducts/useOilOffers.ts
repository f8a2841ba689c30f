import type { OilBundleOffer } from '@client/contract/catalog/oilBundle';
import { CommonActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { usePriceChanges } from '@/core/api/usePriceChanges';
import type { OilBundleFilters, RouteParams } from '@/core/navigation/routeParams';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { OilBundleBuilderService } from '../oilWizard/OilBundleBuilderService';
import { leaveOnError } from './leaveOnError';
import { findOffer, getOilPrice } from './oilOffers';

type ChosenOil = Partial<RouteParams['OilBundleBuilderSelectFilter']>;

const noOffers: OilBundleOffer[] = [];
const loadOptions = leaveOnError('There was an error loading the oil bundles. Please try again.');

/**
 * The offers that match the filters. When the app returns with new prices they are reloaded in place, also for the later
 * steps: the oil step stays open below those, so one request serves them all.
 */
export function useOilOffers(filters: OilBundleFilters) {
  const { data: loaded = noOffers, loading } = usePlainObservable(
    OilBundleBuilderService.loadOilBundles,
    [filters.brands, filters.types, filters.weights],
    loadOptions,
  );

  const navigation = useNavigation();
  const repriceLaterSteps = (offers: OilBundleOffer[]) => {
    for (const { key, params } of navigation.getState()?.routes ?? []) {
      const repriced = repriceChosenOil(params ?? {}, offers);
      if (repriced) navigation.dispatch({ ...CommonActions.setParams(repriced), source: key });
    }
  };

  const [reloaded, setReloaded] = useState<{ filters?: OilBundleFilters; offers: OilBundleOffer[] }>({
    offers: noOffers,
  });
  const [run, isReloading] = useTask();
  const reload = () =>
    run(() => OilBundleBuilderService.getOilBundles(filters), {
      next: (offers) => {
        setReloaded({ filters, offers });
        repriceLaterSteps(offers);
      },
      // Unlike a failed first load, this keeps the shopper's choices.
      error: ToastService.showErrorToast,
    });
  usePriceChanges(reload, { isPaused: loading || isReloading });

  return { offers: reloaded.filters === filters ? reloaded.offers : loaded, loading };
}

/** The params that change if a screen holds an oil whose offer now has another price. */
function repriceChosenOil({ oilBundle, oilProduct }: ChosenOil, offers: OilBundleOffer[]) {
  if (!oilBundle || !oilProduct) return undefined;
  const { id } = oilProduct.product;
  const price = findOffer(offers, id)?.price;
  if (price === undefined || price === oilBundle.price) return undefined;
  // The rest of the offer keeps its identity, or the filter step would load its list again.
  return {
    oilBundle: { ...oilBundle, price },
    oilProduct: { ...oilProduct, price: getOilPrice(offers, id) },
  };
}
