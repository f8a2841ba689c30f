import type { ProductSearchResult, UsedSearchEntities } from '@client/contract/catalog/search';
import { observableFromAsync } from '@client/core/streams/observableFromAsync';
import { catchError, defer, map, type Observable, of, tap } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { SearchCategoryAction } from '@/core/actions/SearchCategoryAction';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { RefinementService } from '@/core/catalog/RefinementService';
import { SearchService } from '@/core/catalog/SearchService';
import type {
  RefinementPreferences,
  SearchPreferences,
  SearchResultExtraData,
} from '@/core/catalog/searchPreferences';
import { getDefaultVehicleId, getVehicle } from '@/core/store/garage';
import { readStore } from '@/core/store/readStore';
import { getFilterByVehicle } from '@/core/store/search';
import { upgradeRawFilterOption } from '../refinement/facetOptions';

export interface Preferences {
  searchPreferences: SearchPreferences;
  refinementPreferences: RefinementPreferences;
}

export interface PageRequest extends Preferences {
  offset: number;
  allowRedirects: boolean;
  reloadGarage: () => Observable<{ defaultVehicleId?: string }>;
  /** Called for each first page with products, also for one that a redirect replaces. */
  onProductsFound: (searchPreferences: SearchPreferences, vehicleId: string | undefined) => void;
  onRedirect: (searchPreferences: SearchPreferences) => void;
}

export interface ProductPage {
  result: ProductSearchResult;
  firstPage?: {
    extraData: SearchResultExtraData;
    /** Only the refinements that the load found or changed. */
    usedRefinements: Partial<RefinementPreferences>;
    /** What was asked for in the end: the garage's reload may have changed the vehicle, and a redirect the rest. */
    searched: Preferences;
  };
}

/** Searches for one page of a product list, and follows the result to a category if it leads to one. */
export function loadProductPage(request: PageRequest): Observable<ProductPage> {
  const { offset, searchPreferences, allowRedirects, onProductsFound, onRedirect } = request;
  const isFirstPage = offset === 0;
  const search = (wanted: SearchPreferences, refinements: RefinementPreferences) =>
    SearchService.search(wanted, refinements, offset).pipe(
      tap(({ products }) => {
        if (isFirstPage && products.length > 0) onProductsFound(wanted, refinements.activeVehicleIdFilter);
      }),
    );

  return observableFromAsync(async (waitFor) => {
    const refinements = isFirstPage
      ? await waitFor(withCurrentVehicle(request))
      : request.refinementPreferences;
    let result = await waitFor(search(searchPreferences, refinements));
    const completedEntities = isFirstPage ? await waitFor(completeVehicleWords(result)) : undefined;

    const redirect = allowRedirects ? getRedirect(result, searchPreferences, refinements) : undefined;
    if (redirect) {
      onRedirect(redirect.searchPreferences);
      result = await waitFor(search(redirect.searchPreferences, redirect.refinementPreferences));
    }
    if (!isFirstPage) return { result };

    const { categoryName, searchType, usedVehicle, spellCorrection, builders } = result;
    const extraData = {
      categoryName,
      searchType,
      usedVehicle,
      spellCorrection,
      builders,
      usedEntities: completedEntities ?? result.usedEntities,
      interchangeableItems: result.interchangeableParts ?? [],
    };
    const { activeFacetFilters } = refinements;
    const usedRefinements = {
      activeFacetFilters,
      ...redirect?.refinementPreferences,
      ...getUsedRefinements(result),
    };
    const searched = redirect ?? { searchPreferences, refinementPreferences: refinements };
    return { result, firstPage: { extraData, usedRefinements, searched } };
  });
}

/** Whether a search would leave out the vehicle because the garage, perhaps another user's, no longer holds it. */
export const hasLostVehicle = ({ activeVehicleIdFilter: id }: RefinementPreferences): boolean =>
  !!id && !readStore((state) => getVehicle(state, id));

/** Reloads the garage, whose default vehicle may have been changed on another device. */
function withCurrentVehicle({ refinementPreferences, reloadGarage }: PageRequest) {
  const isFilteredByVehicle = readStore(getFilterByVehicle)?.enabled;
  const knownVehicleId = readStore(getDefaultVehicleId);
  return defer(reloadGarage).pipe(
    catchError((error) => {
      logger.warn('Error fetching garage while searching for products', { error });
      return of({ defaultVehicleId: undefined });
    }),
    map(({ defaultVehicleId }) => {
      const isOutdated =
        refinementPreferences.awaitsGarage ||
        defaultVehicleId !== knownVehicleId ||
        hasLostVehicle(refinementPreferences);
      if (!isFilteredByVehicle || !isOutdated) return refinementPreferences;
      const builder = new RefinementPreferencesBuilder(refinementPreferences);
      // Nothing would pass them.
      if (!defaultVehicleId) builder.clearFitmentFacetFilters();
      return builder.updateActiveVehicleIdFilter(defaultVehicleId).build();
    }),
  );
}

/** What the vehicle wizard can start from when the phrase names a vehicle in part; undefined if that is too little. */
function completeVehicleWords({
  usedVehicle,
  usedEntities: { year, make, model },
}: ProductSearchResult): Observable<UsedSearchEntities | undefined> {
  if (usedVehicle.id || [year, make, model].filter((words) => words?.length).length < 2) return of(undefined);
  return APIClient.vehicle.autocompleteEntities({ year: year?.[0], make: make?.[0], models: model }).pipe(
    catchError((error) => {
      logger.warn('Error completing the vehicle named in a search', { error });
      return of(undefined);
    }),
  );
}

function getRedirect(
  { actionUrl }: ProductSearchResult,
  { searchCategory }: SearchPreferences,
  { activeVehicleIdFilter }: RefinementPreferences,
) {
  const action = actionUrl ? AppActionService.match(actionUrl) : undefined;
  // A category that leads to itself would reload for ever.
  if (!(action instanceof SearchCategoryAction) || action.category.groupId === searchCategory?.groupId) {
    return undefined;
  }
  return {
    searchPreferences: { searchCategory: action.category },
    refinementPreferences: new RefinementPreferencesBuilder()
      .updateActiveVehicleIdFilter(activeVehicleIdFilter)
      .updateActiveFacetFilters(action.facetFilters)
      .updateActiveCategoryFilters(action.categoryFilters)
      .build(),
  };
}

const getUsedRefinements = ({
  usedVehicle,
  filters: { facets, category },
  addedFilters,
}: ProductSearchResult) => ({
  activeVehicleIdFilter: readStore((state) => getVehicle(state, usedVehicle.id))?.id,
  awaitsGarage: false,
  facetFilters: [...facets].sort((one, other) => one.position - other.position),
  categoryFilter: category && { ...category, filters: RefinementService.sortCategories(category.filters) },
  promotedFacetFilters: addedFilters.flatMap((added) => upgradeRawFilterOption(facets, added) ?? []),
});
