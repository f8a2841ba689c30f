export {
  NotBuiltYet as SelfServedBundleBuilderOverview,
  NotBuiltYet as SelfServedBundleBuilderStep,
  NotBuiltYet as SelectVehicleContainer,
  NotBuiltYet as SelectOilBundleRefinement,
  NotBuiltYet as SelectOilBundleContainer,
  NotBuiltYet as SelectOilFilter,
  NotBuiltYet as SelectAddons,
  NotBuiltYet as Review,
  NotBuiltYet as BatteryRecommenderSelectVehicle,
  NotBuiltYet as BatteryRecommenderPrimaryQuestionnaire,
  NotBuiltYet as BatteryRecommenderSecondaryQuestionnaire,
  NotBuiltYet as BatteryRecommenderResults,
} from '@/ui/screen/NotBuiltYet';
