import { useCallback, useMemo } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { RouteTarget } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { compareNames } from './alphabetRows';
import { useAutomaticPick } from './useAutomaticPick';
import { useVehicleInProgress } from './useVehicleInProgress';
import { useVehicleOptions } from './useVehicleOptions';
import type { VehicleLoader } from './vehicleLoaders';

type Step = {
  field: 'year' | 'make' | 'model';
  load: VehicleLoader<string>;
  getNextRoute: (params: RouteParams['VehicleWizardYear']) => RouteTarget;
};

/**
 * The logic shared by the year, make and model steps. When a search has recognised some of the options, only
 * those are offered, and a single one is picked automatically, except in an edit.
 */
export function useVehicleWizardStep({ field, load, getNextRoute }: Step) {
  const params = useRouteParams('VehicleWizardYear');
  const vehicle = useVehicleInProgress(params.vehicle);
  const { options, isLoading } = useVehicleOptions(load, vehicle);
  const candidates = params.usedEntities?.[field];
  const recognised = useMemo(() => {
    const found = [...new Set(options)].filter((option) => candidates?.includes(option));
    found.sort(compareNames);
    return field === 'year' ? found.reverse() : found;
  }, [options, candidates, field]);

  const onSelect = useCallback(
    (choice: string) =>
      NavigationService.navigate(getNextRoute({ ...params, vehicle: { ...vehicle, [field]: choice } })),
    [getNextRoute, params, vehicle, field],
  );
  const canPick = !isLoading && !vehicle.id && recognised.length === 1;
  const onlyOption = canPick ? recognised[0] : undefined;
  useAutomaticPick(onlyOption, onSelect);

  return {
    vehicle,
    isLoading,
    options: recognised.length > 0 ? recognised : options,
    onSelect,
    disabled: onlyOption !== undefined,
  };
}
