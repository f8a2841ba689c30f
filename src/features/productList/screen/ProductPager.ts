import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { SetStateAction } from 'react';
import { shallowEqual } from 'react-redux';
import { filter, map, type Observable, Subscription, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import type {
  RefinementPreferences,
  SearchPreferences,
  SearchResultExtraData,
} from '@/core/catalog/searchPreferences';
import { getIsGarageLoaded } from '@/core/store/garage';
import { readStore } from '@/core/store/readStore';
import { getFilterByVehicle } from '@/core/store/search';
import { StateCell } from '@/core/streams/StateCell';
import { GarageService } from '@/core/thunks/GarageService';
import { ToastService } from '@/core/toasts/ToastService';
import { Pager } from '@/ui/screen/Pager';
import {
  hasLostVehicle,
  loadProductPage,
  type PageRequest,
  type Preferences,
  type ProductPage,
} from './loadProductPage';

/** What is wanted now. */
interface ProductSearch extends Preferences {
  /** What the screen's opener has asked for last. */
  opened: Preferences;
  /** Of the first page. */
  searchResultExtraData?: SearchResultExtraData;
}

interface Options extends Pick<PageRequest, 'allowRedirects' | 'reloadGarage' | 'onProductsFound'> {
  /** Keeps the selected filters when the default vehicle changes. */
  keepsFilters: boolean;
  /** Starts over when the default store changes. */
  followsStore: boolean;
  /** A covered list starts over on its return. */
  isFocused: () => boolean;
}

/**
 * Loads a product list, and starts over when the search, an active refinement, the vehicle or the default store is replaced.
 * Each first page writes what it offers and the vehicle it used back into the refinements.
 */
export class ProductPager {
  readonly search: StateCell<ProductSearch>;
  readonly products = new Pager(({ offset }) => this.loadPage(offset), {
    getKey: ({ id }: ProductWithOldPrice) => id,
    // The empty view alone would say that we don't sell it.
    onFirstPageError: (error) => {
      if (!(error instanceof NotFoundError)) ToastService.showErrorToast(error);
    },
  });
  /** What the pages, or the first one on its way, were asked for with. */
  private asked: ReturnType<ProductPager['getQuery']>;
  private redirectedSearch?: SearchPreferences;
  private restarts = 0;
  private storeId?: string | null;

  constructor(
    opened: Preferences,
    private readonly options: Options,
  ) {
    this.search = new StateCell<ProductSearch>({ ...opened, opened });
    this.asked = this.getQuery();
  }

  /**
   * Loads, and follows the shopper's garage and default store, until the returned function is called. What has changed while
   * the screen was covered, or a first page on its way, takes effect with the next `restart$` or when that page has ended.
   */
  connect(restart$: Observable<unknown>, storeId$: Observable<string | null | undefined>): () => void {
    const getUsedVehicleId = () => this.search.get().searchResultExtraData?.usedVehicle.id;
    const connection = new Subscription();
    for (const follower of [
      APIClient.auth.identityDiff$
        .pipe(filter(([before, after]) => before?.userId !== after?.userId))
        .subscribe(() => this.forgetVehicle()),
      GarageService.removedVehicleId$
        .pipe(filter((id) => id === getUsedVehicleId()))
        .subscribe(() => this.forgetVehicle()),
      GarageService.defaultVehicleId$
        .pipe(filter(() => !!readStore(getFilterByVehicle)?.enabled))
        .subscribe((id) => this.followVehicle(id)),
      storeId$.subscribe((id) => this.followStore(id)),
      restart$.subscribe(() => this.startOverIfOutdated()),
      this.products.pages.subscribe(() => this.startOverIfOutdated()),
      this.products.connect(restart$),
    ]) {
      connection.add(follower);
    }
    return () => connection.unsubscribe();
  }

  /** Takes over those of the preferences that the screen's opener has replaced. */
  open(opened: Preferences): void {
    const { searchPreferences, refinementPreferences } = opened;
    const before = this.search.get().opened;
    this.change({
      opened,
      ...(searchPreferences !== before.searchPreferences && { searchPreferences }),
      ...(refinementPreferences !== before.refinementPreferences && { refinementPreferences }),
    });
  }

  setSearchPreferences = (searchPreferences: SearchPreferences): void => this.change({ searchPreferences });

  setRefinementPreferences = (change: SetStateAction<RefinementPreferences>): void =>
    this.change({
      refinementPreferences:
        typeof change === 'function' ? change(this.search.get().refinementPreferences) : change,
    });

  loadMore = (reset = false): void => {
    // Without its vehicle, the next page would be that of another search.
    const isOther = this.products.hasMore && hasLostVehicle(this.search.get().refinementPreferences);
    if (reset || isOther) {
      this.restarts++;
      this.startOverIfOutdated();
    } else this.products.loadNextPage();
  };

  private change(changes: Partial<ProductSearch>): void {
    this.search.set(changes);
    this.startOverIfOutdated();
  }

  /** Whatever makes the list start over when it is replaced. */
  private getQuery({ searchPreferences, refinementPreferences }: Preferences = this.search.get()) {
    const { activeFacetFilters, activeCategoryFilters, activeVehicleIdFilter, productSortingCriteria } =
      refinementPreferences;
    return {
      searchPreferences,
      activeFacetFilters,
      activeCategoryFilters,
      activeVehicleIdFilter,
      productSortingCriteria,
      restarts: this.restarts,
    };
  }

  private startOverIfOutdated(): void {
    const { asked } = this;
    const wanted = this.getQuery();
    if (!this.options.isFocused() || shallowEqual(wanted, asked)) return;
    const { isLoading, totalItems } = this.products.pages.get();
    const isFirstPageRunning = isLoading && totalItems === undefined;
    // It may end first, for its redirect and write-back still apply. Those of another search would not.
    const isSameSearch = [asked.searchPreferences, this.redirectedSearch].includes(wanted.searchPreferences);
    if (isFirstPageRunning && isSameSearch) return;
    this.asked = wanted;
    this.redirectedSearch = undefined;
    this.search.set({ searchResultExtraData: undefined });
    this.products.startOver();
  }

  private loadPage(offset: number) {
    const { searchPreferences, refinementPreferences } = this.search.get();
    const page$ = loadProductPage({
      ...this.options,
      offset,
      searchPreferences,
      refinementPreferences,
      onRedirect: (redirected) => {
        this.redirectedSearch = redirected;
        this.setSearchPreferences(redirected);
      },
    });
    return page$.pipe(
      tap(({ firstPage }) => {
        if (firstPage) this.takeOver(firstPage, refinementPreferences);
      }),
      map(({ result }) => ({ items: result.products, totalItems: result.numberOfProducts })),
    );
  }

  private takeOver(
    { extraData, usedRefinements, searched }: NonNullable<ProductPage['firstPage']>,
    atStart: RefinementPreferences,
  ): void {
    const refinementPreferences = writeBack(
      usedRefinements,
      atStart,
      this.search.get().refinementPreferences,
    );
    // A vehicle that the screen has kept is no reason to start over, even if the search went without it.
    const { activeVehicleIdFilter } =
      refinementPreferences.activeVehicleIdFilter === atStart.activeVehicleIdFilter
        ? atStart
        : searched.refinementPreferences;
    this.asked = { ...this.getQuery(searched), activeVehicleIdFilter, restarts: this.asked.restarts };
    this.search.set({ searchResultExtraData: extraData, refinementPreferences });
  }

  /** The products stay, though no longer judged against a vehicle that isn't the shopper's. */
  private forgetVehicle(): void {
    const { searchResultExtraData: data } = this.search.get();
    this.search.set({ searchResultExtraData: data && { ...data, usedVehicle: {} } });
  }

  /** Learning the default store isn't a change: the server searches with it whether or not the app has loaded it. */
  private followStore(storeId: string | null | undefined): void {
    if (storeId === undefined || storeId === this.storeId) return;
    const isChange = this.storeId !== undefined;
    this.storeId = storeId;
    if (isChange && this.options.followsStore) this.loadMore(true);
  }

  private followVehicle(vehicleId: string | undefined): void {
    const { refinementPreferences, searchResultExtraData: data } = this.search.get();
    const { activeFacetFilters, activeCategoryFilters, activeVehicleIdFilter } = refinementPreferences;
    // It is back, perhaps with another user, and the products are no longer judged against it.
    if (vehicleId && vehicleId === activeVehicleIdFilter && data && !data.usedVehicle.id) this.restarts++;
    const builder = new RefinementPreferencesBuilder(refinementPreferences);
    // Clearing starts the list over once more, even a first page that already searches with the new vehicle.
    const hasFilters = activeFacetFilters.length + activeCategoryFilters.length > 0;
    // The garage's first load isn't a change of vehicle, and must not clear a link's filters.
    if (hasFilters && !this.options.keepsFilters && readStore(getIsGarageLoaded)) builder.clearFilters();
    this.setRefinementPreferences(builder.updateActiveVehicleIdFilter(vehicleId).build());
  }
}

/** Merges the refinements that a load used into the newest ones. A vehicle or filters chosen since it began stay. */
const writeBack = (
  used: Partial<RefinementPreferences>,
  atStart: RefinementPreferences,
  newest: RefinementPreferences,
): RefinementPreferences => ({
  ...newest,
  ...used,
  ...(newest.activeVehicleIdFilter !== atStart.activeVehicleIdFilter && {
    activeVehicleIdFilter: newest.activeVehicleIdFilter,
  }),
  ...(newest.activeFacetFilters !== atStart.activeFacetFilters && {
    activeFacetFilters: newest.activeFacetFilters,
  }),
});
