import type { VehicleType } from '@client/contract/vehicles/vehicle';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { ScaledText } from '@/ui/base/ScaledText';
import { Divider } from '@/ui/display/Divider';
import { getTypeIconByName } from '../common/vehicleUtils';
import { ScrollableGrid } from './ScrollableGrid';
import { VehicleWizardTypeAlternatives } from './VehicleWizardTypeAlternatives';
import { VehicleWizardTypeStyles } from './VehicleWizardTypeStyles';

interface Props {
  vehicleWizardParams: VehicleInProgress;
  vehicleTypes: readonly VehicleType[];
  onSelect: (typeId: string) => void;
  disabled: boolean;
}

export function VehicleWizardType({ vehicleWizardParams, vehicleTypes, onSelect, disabled }: Props) {
  return (
    <ScrollableGrid
      header={
        <>
          <VehicleWizardTypeAlternatives vehicleWizardParams={vehicleWizardParams} disabled={disabled} />
          {vehicleTypes.length > 0 && (
            <>
              <Divider label="OR" />
              <ScaledText accessibilityRole="header" style={VehicleWizardTypeStyles.title}>
                Select Vehicle Type
              </ScaledText>
            </>
          )}
        </>
      }
      items={vehicleTypes.map(({ name }) => name)}
      selectedItem={vehicleTypes.find(({ id }) => id === vehicleWizardParams.type)?.name}
      onSelect={(selected) => {
        const type = vehicleTypes.find(({ name }) => name === selected);
        if (type) onSelect(type.id);
      }}
      accessibilityLabel="Types List"
      getIcon={(name) => getTypeIconByName(vehicleTypes, name)}
      disabled={disabled}
    />
  );
}
