import { buildersScreens } from '@/features/builders/screens';
import { createScreenTable } from './createScreenTable';

export const batteryRecommenderScreens = createScreenTable({
  BatteryRecommenderSelectVehicle: { component: buildersScreens.BatteryRecommenderSelectVehicle },
  BatteryRecommenderPrimaryQuestionnaire: {
    component: buildersScreens.BatteryRecommenderPrimaryQuestionnaire,
  },
  BatteryRecommenderSecondaryQuestionnaire: {
    component: buildersScreens.BatteryRecommenderSecondaryQuestionnaire,
  },
  BatteryRecommenderResults: { component: buildersScreens.BatteryRecommenderResults },
});
