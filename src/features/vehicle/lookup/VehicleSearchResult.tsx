import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { VehicleWizardHeader } from '../wizard/VehicleWizardHeader';
import { VehicleWizardStyles } from '../wizard/VehicleWizardStyles';
import { MultipleVehicles } from './MultipleVehicles';
import { NoVehicles } from './NoVehicles';

export function VehicleSearchResult() {
  const { searchParams, vehicles, oldVehicleId } = useRouteParams('VehicleSearchResult');
  return (
    <ScreenLayout
      header={<VehicleWizardHeader isEditingVehicle={!!oldVehicleId} />}
      style={{ container: VehicleWizardStyles.contentContainer }}
      withScrollView
      noBounces
    >
      {vehicles.length > 0 ? (
        <MultipleVehicles searchParams={searchParams} vehicles={vehicles} oldVehicleId={oldVehicleId} />
      ) : (
        <NoVehicles searchParams={searchParams} oldVehicleId={oldVehicleId} />
      )}
    </ScreenLayout>
  );
}
