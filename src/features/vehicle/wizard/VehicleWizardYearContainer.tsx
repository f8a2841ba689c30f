import { Routes } from '@/core/navigation/Routes';
import { ScrollableGrid } from './ScrollableGrid';
import { useVehicleWizardStep } from './useVehicleWizardStep';
import { VehicleWizardStep } from './VehicleWizardStep';
import { VehicleWizardYearSkeleton } from './VehicleWizardYearSkeleton';
import { loadVehicleYears } from './vehicleLoaders';

export function VehicleWizardYearContainer() {
  const { vehicle, isLoading, options, onSelect, disabled } = useVehicleWizardStep({
    field: 'year',
    load: loadVehicleYears,
    getNextRoute: Routes.VehicleWizardMake,
  });
  return (
    <VehicleWizardStep
      label="Year"
      currentStep={1}
      vehicle={vehicle}
      isLoading={isLoading}
      skeleton={<VehicleWizardYearSkeleton />}
    >
      <ScrollableGrid
        accessibilityLabel="Years List"
        items={options}
        selectedItem={vehicle.year}
        onSelect={onSelect}
        disabled={disabled}
      />
    </VehicleWizardStep>
  );
}
