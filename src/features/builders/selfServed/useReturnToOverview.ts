import { CommonActions, useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import type { SearchResultExtraData } from '@/core/catalog/searchPreferences';
import { NavigationService } from '@/core/navigation/NavigationService';
import { type RouteName, Routes } from '@/core/navigation/Routes';
import type { SelfServedBundle, SelfServedBundleConfig } from '@/core/navigation/routeParams';

const OVERVIEW: RouteName = 'SelfServedBundleBuilderOverviewScreen';

/** Takes a bundle from a step to the overview, together with the vehicle that the step's search used. */
export function useReturnToOverview(bundleConfig: SelfServedBundleConfig) {
  const navigation = useNavigation();
  const usedVehicle = useRef<SearchResultExtraData['usedVehicle']>({});
  // A single step opens its overview itself. One that is already open belongs to another builder.
  const isOnlyStep = bundleConfig.steps.length === 1;

  const rememberVehicle = (result: SearchResultExtraData | undefined) => {
    const vehicle = result?.usedVehicle ?? {};
    usedVehicle.current = vehicle;
    // The back key and the swipe only close the step, so the overview gets the vehicle ahead of them.
    const overview = navigation.getState()?.routes.findLast(({ name }) => name === OVERVIEW);
    if (result && overview && !isOnlyStep)
      navigation.dispatch({ ...CommonActions.setParams({ vehicle }), source: overview.key });
  };
  const returnToOverview = (bundle: SelfServedBundle) => {
    const vehicle = usedVehicle.current;
    const overview = Routes.SelfServedBundleBuilderOverviewScreen({ bundle, vehicle, bundleConfig });
    if (isOnlyStep) NavigationService.navigate(overview);
    else NavigationService.returnTo(overview);
  };
  return { returnToOverview, rememberVehicle };
}
