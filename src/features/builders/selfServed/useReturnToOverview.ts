import { useRef } from 'react';
import type { SearchResultExtraData } from '@/core/catalog/searchPreferences';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams, SelfServedBundle } from '@/core/navigation/routeParams';

/** Takes a bundle from a step to the overview, together with the vehicle that the step's search used. */
export function useReturnToOverview({ bundleConfig, vehicle }: RouteParams['SelfServedBundleBuilderStep']) {
  const usedVehicle = useRef(vehicle);
  const rememberVehicle = (result: SearchResultExtraData | undefined) => {
    if (result) usedVehicle.current = result.usedVehicle;
  };
  const returnToOverview = (bundle: SelfServedBundle) =>
    NavigationService.navigate(
      Routes.SelfServedBundleBuilderOverviewScreen({ bundle, vehicle: usedVehicle.current, bundleConfig }),
    );
  return { returnToOverview, rememberVehicle };
}
