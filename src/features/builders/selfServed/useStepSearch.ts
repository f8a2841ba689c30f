import { useEffect, useState } from 'react';
import { OpenProductList } from '@/core/actions/OpenProductList';
import { SearchCategoryAction } from '@/core/actions/SearchCategoryAction';
import { logger } from '@/core/api/logger';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { extractFiltersFromQuery } from '@/core/catalog/searchFilters';
import type { RefinementPreferences, SearchPreferences } from '@/core/catalog/searchPreferences';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { parseUrl } from '@/core/texts/parseUrl';
import { resolveUrl } from '@/core/texts/urlUtils';

/**
 * The search behind a step's URL, and its refinements. A step whose URL names no search is logged and left for the
 * home screen; until then `searchPreferences` is undefined.
 */
export function useStepSearch(params: RouteParams['SelfServedBundleBuilderStep']) {
  const { bundleConfig, bundleStepIndex: stepIndex, vehicle } = params;
  const bundleId = bundleConfig.id;
  const stepUrl = resolveUrl(bundleConfig.steps[stepIndex]?.action ?? '');
  const [{ searchPreferences, fault }] = useState(() => readSearch(stepUrl));
  const [refinementPreferences, setRefinementPreferences] = useState(() =>
    readRefinements(stepUrl, vehicle?.id),
  );

  useEffect(() => {
    if (!fault) return;
    logger.error(fault, { bundleId, stepIndex, stepUrl });
    NavigationService.navigate(Routes.Home());
  }, [fault, bundleId, stepIndex, stepUrl]);

  const onRefinementFinish = (refined: RefinementPreferences) => {
    setRefinementPreferences(refined);
    NavigationService.navigate(Routes.SelfServedBundleBuilderStep(params));
  };
  return { searchPreferences, refinementPreferences, onRefinementFinish };
}

function readSearch(url: string): { searchPreferences?: SearchPreferences; fault?: string } {
  const productList = OpenProductList.match(url);
  if (productList) {
    const target = productList.dangerouslyGetParams();
    if (!target) return { fault: 'Misconfigured SSB step: Missing search criteria in URL' };
    const { productIds, searchTerm } = target;
    return { searchPreferences: productIds ? { productIds } : { searchPhrase: searchTerm } };
  }
  const searchCategory = SearchCategoryAction.match(url)?.category;
  return searchCategory
    ? { searchPreferences: { searchCategory } }
    : { fault: 'Misconfigured SSB step: Unhandleable action URL' };
}

function readRefinements(url: string, vehicleId: string | undefined): RefinementPreferences {
  const { facetFilters, categoryFilters } = extractFiltersFromQuery(parseUrl(url).query);
  return new RefinementPreferencesBuilder()
    .updateActiveVehicleIdFilterWithFallback(vehicleId)
    .updateActiveFacetFilters(facetFilters)
    .updateActiveCategoryFilters(categoryFilters)
    .build();
}
