import { useEffect, useMemo, useState } from 'react';
import {
  defaultSortingCriteria,
  RefinementPreferencesBuilder,
  vehicleFitmentKey,
} from '@/core/catalog/RefinementPreferencesBuilder';
import { RefinementService } from '@/core/catalog/RefinementService';
import type { CategoryFilterOption, RefinementPreferences } from '@/core/catalog/searchPreferences';
import { getDefaultVehicleId, getVehicle } from '@/core/store/garage';
import { readStore } from '@/core/store/readStore';
import { GarageService } from '@/core/thunks/GarageService';
import { type CategoryPath, toCategoryPaths } from './categoryFilterReducer';
import { toOptionsByFacet } from './facetOptions';
import { toFilterOptions } from './filterReducer';
import { useSelectedCategories } from './useSelectedCategories';
import { useSelectedFacetFilters } from './useSelectedFacetFilters';

/** The shopper's choices on the refinement screen. They become preferences only with `submit`. */
export function useRefinementDraft(
  initial: RefinementPreferences,
  skipNonSelectableFiltersCleanup?: boolean,
) {
  const [preferences, setPreferences] = useState(initial);
  const [sorting, setSorting] = useState(initial.productSortingCriteria);
  const [vehicleId, setVehicleId] = useState(
    () => readStore((state) => getVehicle(state, initial.activeVehicleIdFilter))?.id,
  );
  // A vehicle added from this screen becomes the default one.
  useEffect(() => {
    const subscription = GarageService.defaultVehicleId$.subscribe(setVehicleId);
    return () => subscription.unsubscribe();
  }, []);

  const { facetFilters, activeFacetFilters, promotedFacetFilters } = preferences;
  const options = useMemo(() => toOptionsByFacet(facetFilters), [facetFilters]);
  const selected = useMemo(
    () => [...activeFacetFilters, ...promotedFacetFilters],
    [activeFacetFilters, promotedFacetFilters],
  );
  const facets = useSelectedFacetFilters(options, selected, skipNonSelectableFiltersCleanup);
  const categories = useSelectedCategories(
    preferences.categoryFilter?.filters,
    preferences.activeCategoryFilters,
  );

  // A later result may offer the category no more. With its value it is still sent.
  const withValue = (path: CategoryPath): CategoryFilterOption => {
    const { categoryFilter, activeCategoryFilters } = preferences;
    const chosenBefore = activeCategoryFilters.find(
      ({ topId, subId }) => topId === path.topId && subId === path.subId,
    );
    const offered = RefinementService.toFilterOption(categoryFilter, path);
    return { ...path, value: offered?.value ?? chosenBefore?.value };
  };

  function submit(): RefinementPreferences {
    const filters = toFilterOptions(facets.selectedFacetFilters);
    const builder = new RefinementPreferencesBuilder(preferences)
      .updateProductSorting(sorting)
      .updateActiveFacetFilters(filters)
      .updateActiveCategoryFilters(toCategoryPaths(categories.selectedCategories).map(withValue))
      .updateActiveVehicleIdFilter(vehicleId);
    // Otherwise the server would add the fitment filter that the shopper has left out.
    if (!filters.some(({ key }) => key === vehicleFitmentKey)) builder.disableFilterPromotion();
    // It was there for a vehicle that has left the garage, and nothing would pass it.
    if (preferences.activeVehicleIdFilter && !vehicleId) builder.clearFitmentFacetFilters();
    const result = builder.build();
    setPreferences(result);
    return result;
  }

  function reset() {
    const defaultVehicleId = readStore(getDefaultVehicleId);
    facets.clearFilters();
    categories.clearCategories();
    setSorting(defaultSortingCriteria);
    setVehicleId(defaultVehicleId);
    setPreferences(
      new RefinementPreferencesBuilder(preferences)
        .updateProductSorting(defaultSortingCriteria)
        .updateActiveVehicleIdFilter(defaultVehicleId)
        .clearFilters()
        .disableFilterPromotion()
        .build(),
    );
  }

  return {
    preferences,
    options,
    sorting,
    setSorting,
    vehicleId,
    setVehicleId,
    ...facets,
    ...categories,
    submit,
    reset,
  };
}
