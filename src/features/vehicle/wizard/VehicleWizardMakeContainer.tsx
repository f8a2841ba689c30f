import { Routes } from '@/core/navigation/Routes';
import { AlphabetList } from './AlphabetList';
import { useVehicleWizardStep } from './useVehicleWizardStep';
import { VehicleWizardStep } from './VehicleWizardStep';
import { loadVehicleMakes } from './vehicleLoaders';

export function VehicleWizardMakeContainer() {
  const { vehicle, isLoading, options, onSelect, disabled } = useVehicleWizardStep({
    field: 'make',
    load: loadVehicleMakes,
    getNextRoute: Routes.VehicleWizardModel,
  });
  return (
    <VehicleWizardStep label="Make" currentStep={2} vehicle={vehicle} isLoading={isLoading}>
      <AlphabetList items={options} selectedItem={vehicle.make} onSelect={onSelect} disabled={disabled} />
    </VehicleWizardStep>
  );
}
