import { type NavigationProp, StackActions, useNavigation } from '@react-navigation/native';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteParams, VehicleInProgress } from '@/core/navigation/routeParams';
import type { createVehicleWizardNavigationMap } from '@/core/navigation/routeStack';
import { vehicleFlow } from './useRouteBeforeVehicleFlow';

export type WizardStep = keyof ReturnType<typeof createVehicleWizardNavigationMap>;

/**
 * Returns a function that goes back to a step, to choose again from there. The step keeps its params, except that the
 * entities of a search no longer limit its options. A step that isn't open, because an edit or a scan began after it, takes
 * the place of all their screens.
 */
export function useWizardStepOpener() {
  const { dispatch, getState } = useNavigation<NavigationProp<RouteParams>>();
  return (name: WizardStep, vehicle: VehicleInProgress) => {
    const { key: target, routes } = getState();
    const flow = routes.slice(routes.findLastIndex((route) => !vehicleFlow.includes(route.name)) + 1);
    if (!flow.some((route) => route.name === name))
      dispatch({ ...StackActions.replace(name), target, source: flow[0]?.key });
    NavigationService.returnTo({ name, params: { vehicle, usedEntities: undefined } }, (action) =>
      dispatch({ ...action, payload: { ...action.payload, merge: true } }),
    );
  };
}
