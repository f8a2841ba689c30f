import { lazyFeature } from '@/core/navigation/lazyFeature';

const vehicle = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const vehicleScreens = {
  VehicleDetails: vehicle.screen('VehicleDetailsContainer'),
  VehicleDetailsPrompt: vehicle.screen('VehicleDetailsPrompt'),
  VehicleScanVin: vehicle.screen('VehicleScanVin'),
  VehicleSearchByVin: vehicle.screen('VehicleSearchByVin'),
  VehicleSearchByLicensePlate: vehicle.screen('VehicleSearchByLicensePlate'),
  VehicleSearchResult: vehicle.screen('VehicleSearchResult'),
  VehicleWizard: vehicle.screen('VehicleWizardTypeContainer'),
  VehicleWizardEngine: vehicle.screen('VehicleWizardEngineContainer'),
  VehicleWizardMake: vehicle.screen('VehicleWizardMakeContainer'),
  VehicleWizardModel: vehicle.screen('VehicleWizardModelContainer'),
  VehicleWizardYear: vehicle.screen('VehicleWizardYearContainer'),
  VehicleGarage: vehicle.screen('VehicleGarageContainer'),
};
