import { buildersScreens } from '@/features/builders/screens';
import { createScreenTable } from './createScreenTable';

export const oilBundleBuilderScreens = createScreenTable({
  OilBundleBuilderSelectVehicle: {
    component: buildersScreens.OilBundleBuilderSelectVehicle,
    keepOnReturn: true,
  },
  OilBundleBuilderSelectRefinement: {
    component: buildersScreens.OilBundleBuilderSelectRefinement,
    keepOnReturn: true,
  },
  OilBundleBuilderSelectOilBundle: {
    component: buildersScreens.OilBundleBuilderSelectOilBundle,
    keepOnReturn: true,
  },
  OilBundleBuilderSelectFilter: {
    component: buildersScreens.OilBundleBuilderSelectFilter,
    keepOnReturn: true,
  },
  OilBundleBuilderAddons: { component: buildersScreens.OilBundleBuilderAddons, keepOnReturn: true },
  OilBundleBuilderReview: { component: buildersScreens.OilBundleBuilderReview, keepOnReturn: true },
});
