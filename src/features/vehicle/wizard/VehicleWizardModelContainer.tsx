import { Routes } from '@/core/navigation/Routes';
import { TouchableList } from '@/ui/controls/TouchableList';
import { useVehicleWizardStep } from './useVehicleWizardStep';
import { VehicleWizardStep } from './VehicleWizardStep';
import { loadVehicleModels } from './vehicleLoaders';

export function VehicleWizardModelContainer() {
  const { vehicle, isLoading, options, onSelect, disabled } = useVehicleWizardStep({
    field: 'model',
    load: loadVehicleModels,
    getNextRoute: Routes.VehicleWizardEngine,
  });
  return (
    <VehicleWizardStep label="Model" currentStep={3} vehicle={vehicle} isLoading={isLoading}>
      <TouchableList
        accessibilityLabel="Model List"
        items={options}
        selectedItem={vehicle.model}
        onSelect={onSelect}
        disabled={disabled}
      />
    </VehicleWizardStep>
  );
}
