import { vehicleScreens as screens } from '@/features/vehicle/screens';
import { createScreenTable } from './createScreenTable';

export const vehicleScreens = createScreenTable({
  VehicleDetails: { component: screens.VehicleDetails, keepOnReturn: true },
  VehicleDetailsPrompt: { component: screens.VehicleDetailsPrompt, keepOnReturn: true },
  VehicleScanVin: { component: screens.VehicleScanVin, keepOnReturn: true },
  VehicleSearchByVin: { component: screens.VehicleSearchByVin, keepOnReturn: true },
  VehicleSearchByLicensePlate: { component: screens.VehicleSearchByLicensePlate, keepOnReturn: true },
  VehicleSearchResult: { component: screens.VehicleSearchResult, keepOnReturn: true },
  VehicleWizard: { component: screens.VehicleWizard, keepOnReturn: true },
  VehicleWizardEngine: { component: screens.VehicleWizardEngine, keepOnReturn: true },
  VehicleWizardMake: { component: screens.VehicleWizardMake, keepOnReturn: true },
  VehicleWizardModel: { component: screens.VehicleWizardModel, keepOnReturn: true },
  VehicleWizardYear: { component: screens.VehicleWizardYear, keepOnReturn: true },
  VehicleGarage: { component: screens.VehicleGarage },
});
