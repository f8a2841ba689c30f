import type { ProductSortingCriteria } from '@client/contract/catalog/product';
import { sortingCriteriaOptions } from '@client/contract/catalog/productEnums';
import { getDefaultVehicleId, getIsGarageLoaded } from '../store/garage';
import { readStore } from '../store/readStore';
import { getFilterByVehicle } from '../store/search';
import type { CategoryFilterOption, FacetFilterOption, RefinementPreferences } from './searchPreferences';

export const defaultSortingCriteria: ProductSortingCriteria = sortingCriteriaOptions[0];

/** The key of the facet for vehicle fitment. */
export const vehicleFitmentKey = 'isFitted_uFilter';

/**
 * Builds refinements from existing ones or from the defaults:
 *
 *     new RefinementPreferencesBuilder(preferences).clearFilters().build()
 *
 * A list that no call touches stays the same object, and one that a call touches never does: the product list starts
 * over when the identity of an active list changes.
 */
export class RefinementPreferencesBuilder {
  private preferences: RefinementPreferences;

  constructor(preferences = RefinementPreferencesBuilder.getDefaultRefinementPreferences()) {
    this.preferences = { ...preferences };
  }

  static getFallbackVehicleId(): string | undefined {
    return readStore(getDefaultVehicleId);
  }

  static getDefaultRefinementPreferences(): RefinementPreferences {
    return {
      facetFilters: [],
      promotedFacetFilters: [],
      activeFacetFilters: [],
      activeCategoryFilters: [],
      activeVehicleIdFilter: RefinementPreferencesBuilder.getFallbackVehicleId(),
      awaitsGarage: !readStore(getIsGarageLoaded),
      autoCorrectResults: { spellingSuggestion: true, vehicleSwitching: true, fitmentFilter: true },
      productSortingCriteria: defaultSortingCriteria,
    };
  }

  /** For a conditional change inside a chain. */
  tap(step: (builder: this) => void): this {
    step(this);
    return this;
  }

  /** When searches aren't limited to the user's vehicle, the vehicle and fitment filters are dropped. */
  build(): RefinementPreferences {
    if (readStore(getFilterByVehicle)?.enabled === false) {
      this.clearFitmentFacetFilters().updateActiveVehicleIdFilter(undefined);
    }
    return this.preferences;
  }

  updateActiveVehicleIdFilter(activeVehicleIdFilter: string | undefined): this {
    return this.change({ activeVehicleIdFilter, awaitsGarage: false });
  }

  /** Falls back to the default vehicle when there is no id. */
  updateActiveVehicleIdFilterWithFallback(id: string | undefined): this {
    return this.updateActiveVehicleIdFilter(id ?? RefinementPreferencesBuilder.getFallbackVehicleId());
  }

  /** Turns the filters that the server added into the user's own. */
  mergePromotedFilters(): this {
    const { activeFacetFilters, promotedFacetFilters } = this.preferences;
    return this.change({
      activeFacetFilters: [...activeFacetFilters, ...promotedFacetFilters],
      promotedFacetFilters: [],
    });
  }

  /** Whether the server may add the filter for fitting products by itself. */
  toggleFilterPromotion(fitmentFilter: boolean): this {
    return this.change({ autoCorrectResults: { ...this.preferences.autoCorrectResults, fitmentFilter } });
  }

  disableFilterPromotion(): this {
    return this.toggleFilterPromotion(false);
  }

  enableFilterPromotion(): this {
    return this.toggleFilterPromotion(true);
  }

  /** Also drops the filters that the server added. */
  updateActiveFacetFilters(activeFacetFilters: FacetFilterOption[]): this {
    return this.change({ activeFacetFilters, promotedFacetFilters: [] });
  }

  /** Removes the value from every facet, and keeps the server from adding it again. */
  removeActiveFacetFilter(removedId: string): this {
    this.mergePromotedFilters().disableFilterPromotion();
    return this.keepActiveFacetFilters(({ id }) => id !== removedId);
  }

  clearFitmentFacetFilters(): this {
    return this.keepActiveFacetFilters(({ key }) => key !== vehicleFitmentKey);
  }

  updateActiveCategoryFilters(activeCategoryFilters: CategoryFilterOption[]): this {
    return this.change({ activeCategoryFilters });
  }

  removeActiveCategoryFilter({ topId, subId }: Pick<CategoryFilterOption, 'topId' | 'subId'>): this {
    return this.change({
      activeCategoryFilters: this.preferences.activeCategoryFilters.filter(
        (option) => option.topId !== topId || option.subId !== subId,
      ),
    });
  }

  updateProductSorting(productSortingCriteria: ProductSortingCriteria): this {
    return this.change({ productSortingCriteria });
  }

  clearFilters(): this {
    return this.change({ activeFacetFilters: [], activeCategoryFilters: [], promotedFacetFilters: [] });
  }

  private keepActiveFacetFilters(isKept: (option: FacetFilterOption) => boolean): this {
    return this.change({ activeFacetFilters: this.preferences.activeFacetFilters.filter(isKept) });
  }

  private change(changes: Partial<RefinementPreferences>): this {
    this.preferences = { ...this.preferences, ...changes };
    return this;
  }
}
