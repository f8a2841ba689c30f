import { useNavigation } from '@react-navigation/native';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import type { createVehicleWizardNavigationMap } from '@/core/navigation/routeStack';

export type WizardStep = keyof ReturnType<typeof createVehicleWizardNavigationMap>;

/**
 * Returns a function that goes back to a step, to choose again from there. The step keeps its params, except that the
 * entities of a search no longer limit its options.
 */
export function useWizardStepOpener() {
  const { dispatch } = useNavigation();
  return (name: WizardStep, vehicle: VehicleInProgress) =>
    NavigationService.returnTo({ name, params: { vehicle, usedEntities: undefined } }, (action) =>
      dispatch({ ...action, payload: { ...action.payload, merge: true } }),
    );
}
