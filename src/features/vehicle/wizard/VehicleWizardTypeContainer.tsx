import type { VehicleType } from '@client/contract/vehicles/vehicle';
import { useMemo } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';
import { useAutomaticPick } from './useAutomaticPick';
import { useVehicleInProgress } from './useVehicleInProgress';
import { useVehicleTypes } from './useVehicleTypes';
import { VehicleWizardHeader } from './VehicleWizardHeader';
import { VehicleWizardStyles } from './VehicleWizardStyles';
import { VehicleWizardType } from './VehicleWizardType';
import { VehicleWizardTypeSkeleton } from './VehicleWizardTypeSkeleton';

const noCandidates: string[] = [];

/** The wizard's first step, from which the shorter ways to a vehicle branch off. */
export function VehicleWizardTypeContainer() {
  const params = useRouteParams('VehicleWizard');
  const { usedEntities, urlSelectedOilFilters, withMotorcycles = true } = params;
  const vehicle = useVehicleInProgress(params.vehicle);
  const { vehicleTypes, isLoadingTypes } = useVehicleTypes();
  const candidates = usedEntities?.type ?? noCandidates;
  const offeredTypes = useMemo(
    () => getOfferedTypes(vehicleTypes, candidates, withMotorcycles),
    [vehicleTypes, candidates, withMotorcycles],
  );

  const onSelect = (type: string) =>
    NavigationService.navigate(
      Routes.VehicleWizardYear({ usedEntities, urlSelectedOilFilters, vehicle: { ...vehicle, type } }),
    );
  const canPick = !isLoadingTypes && !vehicle.id && candidates.length === 1;
  const onlyCandidate = canPick ? candidates[0] : undefined;
  useAutomaticPick(onlyCandidate, onSelect);

  return (
    <ScreenLayout
      header={<VehicleWizardHeader isEditingVehicle={!!vehicle.id} />}
      style={{ container: VehicleWizardStyles.contentContainer }}
    >
      <SkeletonLoading isLoading={isLoadingTypes} skeleton={<VehicleWizardTypeSkeleton />}>
        <VehicleWizardType
          vehicleWizardParams={vehicle}
          vehicleTypes={offeredTypes}
          onSelect={onSelect}
          disabled={onlyCandidate !== undefined}
        />
      </SkeletonLoading>
    </ScreenLayout>
  );
}

/** Returns the types that a search has recognised, or all if it recognised none. */
function getOfferedTypes(types: VehicleType[], candidates: readonly string[], withMotorcycles: boolean) {
  const recognised = types
    .filter(({ id }) => candidates.includes(id))
    .sort((one, other) => (one.id < other.id ? -1 : 1));
  const offered = recognised.length > 0 ? recognised : types;
  return withMotorcycles ? offered : offered.filter(({ name }) => name !== 'Motorcycle');
}
