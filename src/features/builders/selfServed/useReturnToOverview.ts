import { CommonActions, useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import type { SearchResultExtraData } from '@/core/catalog/searchPreferences';
import { NavigationService } from '@/core/navigation/NavigationService';
import { type RouteName, Routes } from '@/core/navigation/Routes';
import type { RouteParams, SelfServedBundle } from '@/core/navigation/routeParams';

const OVERVIEW: RouteName = 'SelfServedBundleBuilderOverviewScreen';

/** Takes a bundle from a step to the overview, together with the vehicle that the step's search used. */
export function useReturnToOverview({ bundleConfig, vehicle }: RouteParams['SelfServedBundleBuilderStep']) {
  const navigation = useNavigation();
  const usedVehicle = useRef(vehicle);
  // A single step opens its overview itself. One that is already open belongs to another builder.
  const isOnlyStep = bundleConfig.steps.length === 1;

  const rememberVehicle = (result: SearchResultExtraData | undefined) => {
    if (!result) return;
    usedVehicle.current = result.usedVehicle;
    // Going back only closes the step, so the overview gets the vehicle ahead of it.
    const overview = navigation.getState()?.routes.findLast(({ name }) => name === OVERVIEW);
    if (overview && !isOnlyStep)
      navigation.dispatch({
        ...CommonActions.setParams({ vehicle: result.usedVehicle }),
        source: overview.key,
      });
  };
  const returnToOverview = (bundle: SelfServedBundle) => {
    const overview = Routes.SelfServedBundleBuilderOverviewScreen({
      bundle,
      vehicle: usedVehicle.current,
      bundleConfig,
    });
    if (isOnlyStep) NavigationService.navigate(overview);
    else NavigationService.returnTo(overview);
  };
  return { returnToOverview, rememberVehicle };
}
