import type { ProductSearchResult } from '@client/contract/catalog/search';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { defer, type Observable, type Subscription, timer } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { getVehicle } from '../store/garage';
import { readStore } from '../store/readStore';
import { StateStoreHolder } from '../store/StateStoreHolder';
import { actions, getFilterByVehicle } from '../store/search';
import { RefinementService } from './RefinementService';
import type { RefinementPreferences, SearchPreferences } from './searchPreferences';

const CHECK_PERIOD = 5 * 60 * 1000;

/** Without a ZIP code the API runs extra queries to find one. It only affects delivery availability. */
const ANY_ZIP_CODE = '11111';

/** Every product search of the app, and whether searches are limited to the user's vehicle. */
class SearchServiceImpl {
  private checks?: Subscription;

  readonly actions = {
    updateFilterByVehicle: (change: { enabled: boolean }) =>
      StateStoreHolder.store?.dispatch(actions.updateFilterByVehicle(change)),
  };

  setFilterByVehicleEnabled(enabled: boolean): void {
    this.actions.updateFilterByVehicle({ enabled });
  }

  /** Turns the vehicle filter back on a day after the user switched it off, until `destroy` or the returned function is called. */
  initialize(): () => void {
    this.checks = timer(0, CHECK_PERIOD).subscribe(() => this.enableFilterByVehicleAfterADay());
    return () => this.destroy();
  }

  destroy(): void {
    this.checks?.unsubscribe();
  }

  getActiveVehicleFilter(vehicleId?: string): UserVehicle | undefined {
    return readStore((state) => getVehicle(state, vehicleId));
  }

  search(
    { searchCategory, brand, ...searchPreferences }: SearchPreferences,
    refinements: RefinementPreferences,
    pageOffset = 0,
  ): Observable<ProductSearchResult> {
    const { categoryFilter, activeCategoryFilters, activeFacetFilters } = refinements;
    return defer(() =>
      APIClient.product.search({
        ...searchPreferences,
        categoryGroupId: searchCategory?.groupId,
        brand: brand?.name,
        sortingCriteria: refinements.productSortingCriteria,
        filterOptions: [
          ...activeFacetFilters,
          ...RefinementService.getActiveCategoryFilterOptions(categoryFilter, activeCategoryFilters),
        ],
        autoCorrectResults: refinements.autoCorrectResults,
        vehicle: this.getActiveVehicleFilter(refinements.activeVehicleIdFilter),
        zipCode: ANY_ZIP_CODE,
        pageOffset,
      }),
    );
  }

  private enableFilterByVehicleAfterADay(): void {
    const filter = readStore(getFilterByVehicle);
    if (!filter || filter.enabled) return;
    const end = new Date(filter.timestamp);
    end.setDate(end.getDate() + 1);
    if (end.getTime() < Date.now()) this.setFilterByVehicleEnabled(true);
  }
}

export const SearchService = new SearchServiceImpl();
