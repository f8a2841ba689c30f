import { vehicleScreens as screens } from '@/features/vehicle/screens';
import { createScreenTable } from './createScreenTable';

export const vehicleScreens = createScreenTable({
  VehicleDetails: { component: screens.VehicleDetails },
  VehicleDetailsPrompt: { component: screens.VehicleDetailsPrompt },
  VehicleScanVin: { component: screens.VehicleScanVin },
  VehicleSearchByVin: { component: screens.VehicleSearchByVin },
  VehicleSearchByLicensePlate: { component: screens.VehicleSearchByLicensePlate },
  VehicleSearchResult: { component: screens.VehicleSearchResult },
  VehicleWizard: { component: screens.VehicleWizard },
  VehicleWizardEngine: { component: screens.VehicleWizardEngine },
  VehicleWizardMake: { component: screens.VehicleWizardMake },
  VehicleWizardModel: { component: screens.VehicleWizardModel },
  VehicleWizardYear: { component: screens.VehicleWizardYear },
  VehicleGarage: { component: screens.VehicleGarage, reopenOnReturn: true },
});
