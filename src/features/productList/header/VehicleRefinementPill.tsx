import type { UserVehicle } from '@client/contract/vehicles/garage';
import { getShortVehicleName, getTypeIconById } from '@/features/vehicle/common/vehicleUtils';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { RefinementLabel } from '../refinement/RefinementLabel';
import { RefinementPill } from './RefinementPill';

interface Props {
  activeVehicleFilter?: UserVehicle;
  clearFitmentFacetFilters: () => void;
  openRefinement: () => void;
}

export function VehicleRefinementPill({
  activeVehicleFilter: vehicle,
  clearFitmentFacetFilters,
  openRefinement,
}: Props) {
  const name = vehicle && getShortVehicleName(vehicle);
  return (
    <RefinementPill
      label={name ?? 'No vehicle'}
      onPress={openRefinement}
      onCancel={vehicle && clearFitmentFacetFilters}
    >
      <RefinementLabel
        icon={vehicle ? getTypeIconById(vehicle.type) : 'no-vehicle'}
        iconSize={scale(20)}
        style={typography.captionDemi}
      >
        {name ?? 'No Vehicle'}
      </RefinementLabel>
    </RefinementPill>
  );
}
