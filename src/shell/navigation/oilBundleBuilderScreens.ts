import { buildersScreens } from '@/features/builders/screens';
import { createScreenTable } from './createScreenTable';

export const oilBundleBuilderScreens = createScreenTable({
  OilBundleBuilderSelectVehicle: { component: buildersScreens.OilBundleBuilderSelectVehicle },
  OilBundleBuilderSelectRefinement: { component: buildersScreens.OilBundleBuilderSelectRefinement },
  OilBundleBuilderSelectOilBundle: { component: buildersScreens.OilBundleBuilderSelectOilBundle },
  OilBundleBuilderSelectFilter: { component: buildersScreens.OilBundleBuilderSelectFilter },
  OilBundleBuilderAddons: { component: buildersScreens.OilBundleBuilderAddons },
  OilBundleBuilderReview: { component: buildersScreens.OilBundleBuilderReview },
});
