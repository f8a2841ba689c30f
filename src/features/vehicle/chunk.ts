export {
  NotBuiltYet as VehicleDetailsContainer,
  NotBuiltYet as VehicleDetailsPrompt,
} from '@/ui/screen/NotBuiltYet';
export { VehicleGarageContainer } from './garage/VehicleGarageContainer';
export { VehicleScanVin } from './lookup/VehicleScanVin';
export { VehicleSearchByLicensePlate } from './lookup/VehicleSearchByLicensePlate';
export { VehicleSearchByVin } from './lookup/VehicleSearchByVin';
export { VehicleSearchResult } from './lookup/VehicleSearchResult';
export { VehicleWizardEngineContainer } from './wizard/VehicleWizardEngineContainer';
export { VehicleWizardMakeContainer } from './wizard/VehicleWizardMakeContainer';
export { VehicleWizardModelContainer } from './wizard/VehicleWizardModelContainer';
export { VehicleWizardTypeContainer } from './wizard/VehicleWizardTypeContainer';
export { VehicleWizardYearContainer } from './wizard/VehicleWizardYearContainer';
