import { sortingCriteriaOptions } from '@client/contract/catalog/productEnums';
import { productNumbered } from '../sandbox/seed/products';
import type { Shopper } from './shopper';

/** Opens a list of just these products. */
export const openList = (shopper: Shopper, partNumbers: string[], vehicleId?: string) =>
  shopper.open('Products', {
    searchPreferences: { productIds: partNumbers.map((number) => productNumbered(number).id) },
    refinementPreferences: {
      facetFilters: [],
      promotedFacetFilters: [],
      activeFacetFilters: [],
      activeCategoryFilters: [],
      activeVehicleIdFilter: vehicleId,
      autoCorrectResults: { spellingSuggestion: false, vehicleSwitching: false, fitmentFilter: false },
      productSortingCriteria: sortingCriteriaOptions[0],
    },
  });
