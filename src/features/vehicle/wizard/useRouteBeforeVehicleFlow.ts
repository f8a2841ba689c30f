import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import type { RouteTarget } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import {
  vehicleSearchByLicensePlateSequence,
  vehicleSearchByVinSequence,
  vehicleWizardSequence,
} from '@/core/navigation/routeSequences';

/** The screens of the wizard and the searches. */
const vehicleFlow: readonly string[] = [
  ...vehicleWizardSequence,
  ...vehicleSearchByVinSequence,
  ...vehicleSearchByLicensePlateSequence,
];

/**
 * Finds the route from which the vehicle flow was opened; `extraParams` are merged into its params. The wizard and
 * the searches are skipped in whatever order they are stacked: a search that found nothing leads to the wizard, and that
 * to other searches.
 */
export function useRouteBeforeVehicleFlow() {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  return useCallback(
    (extraParams?: object) => {
      const route = navigation.getState().routes.findLast(({ name }) => !vehicleFlow.includes(name));
      const params = { ...route?.params, ...extraParams };
      return { name: route?.name, params } as Exclude<RouteTarget, string>;
    },
    [navigation],
  );
}
