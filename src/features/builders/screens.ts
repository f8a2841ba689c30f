import { lazyFeature } from '@/core/navigation/lazyFeature';

const builders = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const buildersScreens = {
  SelfServedBundleBuilderOverviewScreen: builders.screen('SelfServedBundleBuilderOverview'),
  SelfServedBundleBuilderStep: builders.screen('SelfServedBundleBuilderStep'),
  OilBundleBuilderSelectVehicle: builders.screen('SelectVehicleContainer'),
  OilBundleBuilderSelectRefinement: builders.screen('SelectOilBundleRefinement'),
  OilBundleBuilderSelectOilBundle: builders.screen('SelectOilBundleContainer'),
  OilBundleBuilderSelectFilter: builders.screen('SelectOilFilter'),
  OilBundleBuilderAddons: builders.screen('SelectAddons'),
  OilBundleBuilderReview: builders.screen('Review'),
  BatteryRecommenderSelectVehicle: builders.screen('BatteryRecommenderSelectVehicle'),
  BatteryRecommenderPrimaryQuestionnaire: builders.screen('BatteryRecommenderPrimaryQuestionnaire'),
  BatteryRecommenderSecondaryQuestionnaire: builders.screen('BatteryRecommenderSecondaryQuestionnaire'),
  BatteryRecommenderResults: builders.screen('BatteryRecommenderResults'),
};
