import { buildersScreens } from '@/features/builders/screens';
import { createScreenTable } from './createScreenTable';

export const batteryRecommenderScreens = createScreenTable({
  BatteryRecommenderSelectVehicle: {
    component: buildersScreens.BatteryRecommenderSelectVehicle,
    keepOnReturn: true,
  },
  BatteryRecommenderPrimaryQuestionnaire: {
    component: buildersScreens.BatteryRecommenderPrimaryQuestionnaire,
    keepOnReturn: true,
  },
  BatteryRecommenderSecondaryQuestionnaire: {
    component: buildersScreens.BatteryRecommenderSecondaryQuestionnaire,
    keepOnReturn: true,
  },
  BatteryRecommenderResults: { component: buildersScreens.BatteryRecommenderResults, keepOnReturn: true },
});
