import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { SetStateAction } from 'react';
import { BehaviorSubject, filter, type Observable, Subscription, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import type {
  RefinementPreferences,
  SearchPreferences,
  SearchResultExtraData,
} from '@/core/catalog/searchPreferences';
import type { useOnceNear } from '@/core/navigation/useOnceNear';
import { getDefaultVehicleId, getIsGarageLoaded } from '@/core/store/garage';
import { readStore } from '@/core/store/readStore';
import { getFilterByVehicle } from '@/core/store/search';
import { getDefaultStoreId } from '@/core/store/stores';
import { StateCell } from '@/core/streams/StateCell';
import { GarageService } from '@/core/thunks/GarageService';
import { ToastService } from '@/core/toasts/ToastService';
import {
  hasLostVehicle,
  loadProductPage,
  type PageRequest,
  type Preferences,
  type ProductPage,
} from './loadProductPage';

/** What is wanted now, and what has been found for it. */
interface ProductPages extends Preferences {
  /** What the screen's opener has asked for last. */
  opened: Preferences;
  isLoading: boolean;
  /** Whether the first page couldn't be loaded. */
  hasFailed?: boolean;
  products: readonly ProductWithOldPrice[];
  /** The number of products in each loaded page. */
  productsPerPage: readonly number[];
  totalProductsCount: number;
  /** Of the first page. */
  searchResultExtraData?: SearchResultExtraData;
}

interface Options extends Pick<PageRequest, 'allowRedirects' | 'reloadGarage' | 'onProductsFound'> {
  /** Keeps the selected filters when the default vehicle changes. */
  keepsFilters: boolean;
  /** Starts over when the default store changes. */
  followsStore: boolean;
}

const PAGE_SIZE = 10;
/**
 * In milliseconds. The prices in the products' records may change overnight. Whoever returns sooner would lose their
 * place in the list for nothing.
 */
const LONGEST_USE = 8 * 60 * 60 * 1000;
const noPages = {
  products: [],
  productsPerPage: [],
  totalProductsCount: 0,
  searchResultExtraData: undefined,
};

/**
 * Loads a product list page by page, and starts over when the search, an active refinement or the vehicle is replaced.
 * Each first page writes what it offers and the vehicle it used back into the refinements.
 */
export class ProductPager {
  readonly pages: StateCell<ProductPages>;
  private running?: Subscription;
  /** What the pages, or the first one on its way, were asked for with. */
  private asked?: ReturnType<ProductPager['getQuery']>;
  private redirectedSearch?: SearchPreferences;
  private offset = 0;
  private total?: number;
  /** When the first page was last asked for. */
  private startedAt = 0;
  private restarts = 0;
  /** The default store when the first page was last asked for, as far as it is known. */
  private storeId?: string | null;
  private readonly refinementsOpened$ = new BehaviorSubject<void>(undefined);

  constructor(
    opened: Preferences,
    private readonly options: Options,
  ) {
    this.pages = new StateCell<ProductPages>({ ...opened, ...noPages, opened, isLoading: true });
  }

  /**
   * Loads, and follows the shopper's garage and default store, until the returned function is called. Each `restart$` repeats
   * a first page that has failed, and begins an outdated list anew. `onceNear` holds back what happens to garage and store
   * while the list lies deep in the stack.
   */
  connect(
    restart$: Observable<unknown>,
    storeId$: Observable<string | null | undefined>,
    onceNear: ReturnType<typeof useOnceNear>,
  ): () => void {
    // What the screen's opener has asked for since is newer.
    const untilOpened = <Id>(ids$: Observable<Id>) =>
      this.refinementsOpened$.pipe(switchMap(() => ids$.pipe(onceNear)));
    const subscriptions = [
      restart$.subscribe(() => {
        if (this.total === undefined) this.loadMore();
        else if (Date.now() - this.startedAt >= LONGEST_USE) this.startOver();
      }),
      GarageService.removedVehicleId$
        .pipe(
          filter((id) => id === this.pages.get().refinementPreferences.activeVehicleIdFilter),
          untilOpened,
        )
        .subscribe((id) => this.leaveVehicle(id)),
      GarageService.defaultVehicleId$
        .pipe(
          filter(() => !!readStore(getFilterByVehicle)?.enabled),
          untilOpened,
        )
        .subscribe((id) => this.followVehicle(id)),
      storeId$.pipe(onceNear).subscribe((id) => this.followStore(id)),
    ];
    this.startOver();
    return () => {
      for (const subscription of [...subscriptions, this.running]) subscription?.unsubscribe();
    };
  }

  /** Takes over those of the preferences that the screen's opener has replaced. */
  open(opened: Preferences): void {
    const { searchPreferences, refinementPreferences } = opened;
    const before = this.pages.get().opened;
    if (refinementPreferences !== before.refinementPreferences) this.refinementsOpened$.next();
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
        typeof change === 'function' ? change(this.pages.get().refinementPreferences) : change,
    });

  loadMore = (reset = false): void => {
    if (reset) {
      this.restarts++;
      this.startOverIfOutdated();
    } else if (!this.running && (this.total === undefined || this.offset < this.total)) {
      // Without its vehicle, the next page would be that of another search.
      if (this.offset > 0 && hasLostVehicle(this.pages.get().refinementPreferences)) this.startOver();
      else this.load();
    }
  };

  private change(changes: Partial<ProductPages>): void {
    this.pages.set(changes);
    this.startOverIfOutdated();
  }

  /** Whatever makes the list start over when it is replaced. */
  private getQuery({ searchPreferences, refinementPreferences }: Preferences = this.pages.get()) {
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
    const keys = Object.keys(wanted) as (keyof typeof wanted)[];
    if (!asked || keys.every((key) => wanted[key] === asked[key])) return;
    // A running first page may end first, for its redirect and write-back still apply. Those of another search
    // would not.
    const isSameSearch = [asked.searchPreferences, this.redirectedSearch].includes(wanted.searchPreferences);
    if (!this.running || this.offset > 0 || !isSameSearch) this.startOver();
  }

  private startOver(): void {
    this.running?.unsubscribe();
    this.asked = this.getQuery();
    this.redirectedSearch = undefined;
    this.startedAt = Date.now();
    this.storeId = readStore(getDefaultStoreId);
    this.offset = 0;
    this.total = undefined;
    this.pages.set(noPages);
    this.load();
  }

  private load(): void {
    const { searchPreferences, refinementPreferences } = this.pages.get();
    this.pages.set({ isLoading: true, hasFailed: false });
    const page$ = loadProductPage({
      ...this.options,
      offset: this.offset,
      searchPreferences,
      refinementPreferences,
      onRedirect: (redirected) => {
        this.redirectedSearch = redirected;
        this.setSearchPreferences(redirected);
      },
    });
    // Set before the load begins, which may change the vehicle at once.
    this.running = new Subscription();
    this.running.add(
      page$.subscribe({
        next: (page) => this.show(page, refinementPreferences),
        error: (error) => this.fail(error),
      }),
    );
  }

  private show({ result, firstPage }: ProductPage, atStart: RefinementPreferences): void {
    const { products, numberOfProducts } = result;
    const pages = this.pages.get();
    this.running = undefined;
    this.offset += Math.max(PAGE_SIZE, products.length);
    this.total = numberOfProducts;
    // What has moved between two requests comes twice, and the list shows no row at all for a repeated key.
    const listedIds = new Set(pages.products.map(({ id }) => id));
    const allProducts = [...pages.products, ...products.filter(({ id }) => !listedIds.has(id))];
    if (firstPage && this.asked) {
      this.asked = { ...this.getQuery(firstPage.searched), restarts: this.asked.restarts };
    }
    this.change({
      isLoading: false,
      products: allProducts,
      productsPerPage: [...pages.productsPerPage, products.length],
      totalProductsCount: this.offset < numberOfProducts ? numberOfProducts : allProducts.length,
      ...(firstPage && {
        searchResultExtraData: firstPage.extraData,
        refinementPreferences: writeBack(firstPage.usedRefinements, atStart, pages.refinementPreferences),
      }),
    });
  }

  private fail(error: Error): void {
    logger.error('Error while loading paginated data', error);
    // "Not found" is an answer.
    if (error instanceof NotFoundError) this.total = this.offset;
    else if (this.offset === 0) ToastService.showErrorToast(error);
    this.running = undefined;
    this.change({ isLoading: false, hasFailed: this.total === undefined });
  }

  /** Without the removed vehicle, the next page would be that of another search. */
  private leaveVehicle(removedId: string): void {
    const defaultVehicleId = readStore(getDefaultVehicleId);
    this.followVehicle(defaultVehicleId === removedId ? undefined : defaultVehicleId);
  }

  /** Learning the default store isn't a change: the server searches with it whether or not the app has loaded it. */
  private followStore(storeId: string | null | undefined): void {
    if (this.storeId === undefined) this.storeId = storeId;
    else if (this.options.followsStore && storeId !== undefined && storeId !== this.storeId)
      this.loadMore(true);
  }

  private followVehicle(vehicleId: string | undefined): void {
    const { refinementPreferences } = this.pages.get();
    const { activeFacetFilters, activeCategoryFilters } = refinementPreferences;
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
