import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { SetStateAction } from 'react';
import { filter, type Observable, Subscription } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import type {
  RefinementPreferences,
  SearchPreferences,
  SearchResultExtraData,
} from '@/core/catalog/searchPreferences';
import { getFilterByVehicle } from '@/core/catalog/searchSelectors';
import { getDefaultVehicleId, getIsGarageLoaded } from '@/core/store/garage';
import { readStore } from '@/core/store/readStore';
import { StateCell } from '@/core/streams/StateCell';
import { GarageService } from '@/core/thunks/GarageService';
import { ToastService } from '@/core/toasts/ToastService';
import { loadProductPage, type PageRequest, type Preferences, type ProductPage } from './loadProductPage';

/** What is wanted now, and what has been found for it. */
interface ProductPages extends Preferences {
  isLoading: boolean;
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

  constructor(
    private opened: Preferences,
    private readonly options: Options,
  ) {
    this.pages = new StateCell<ProductPages>({ ...opened, ...noPages, isLoading: true });
  }

  /**
   * Loads, and follows the shopper's garage, until the returned function is called. Each `restart$` repeats a first page that
   * has failed, and begins an outdated list anew.
   */
  connect(restart$: Observable<unknown>): () => void {
    const subscriptions = [
      restart$.subscribe(() => {
        if (this.total === undefined) this.loadMore();
        else if (Date.now() - this.startedAt >= LONGEST_USE) this.startOver();
      }),
      APIClient.auth.identityDiff$
        .pipe(filter(([previous, current]) => previous?.userId !== current?.userId))
        .subscribe(() => this.forgetUsedVehicle()),
      GarageService.removedVehicleId$
        .pipe(filter((id) => id === this.pages.get().refinementPreferences.activeVehicleIdFilter))
        .subscribe((id) => this.leaveVehicle(id)),
      GarageService.defaultVehicleId$
        .pipe(filter(() => !!readStore(getFilterByVehicle)?.enabled))
        .subscribe((id) => this.followVehicle(id)),
    ];
    this.startOver();
    return () => {
      for (const subscription of [...subscriptions, this.running]) subscription?.unsubscribe();
    };
  }

  /** Takes over those of the preferences that the screen's opener has replaced. */
  open(opened: Preferences): void {
    const { searchPreferences, refinementPreferences } = opened;
    const before = this.opened;
    this.opened = opened;
    this.change({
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
    } else if (!this.running && (this.total === undefined || this.offset < this.total)) this.load();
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
    this.offset = 0;
    this.total = undefined;
    this.pages.set(noPages);
    this.load();
  }

  private load(): void {
    const { searchPreferences, refinementPreferences } = this.pages.get();
    this.pages.set({ isLoading: true });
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
    // "Not found" is an answer. After any other failure, the empty view alone would say that we don't sell it.
    if (error instanceof NotFoundError) this.total = this.offset;
    else if (this.offset === 0) ToastService.showErrorToast(error);
    this.running = undefined;
    this.change({ isLoading: false });
  }

  /** When it is no longer the shopper's. */
  private forgetUsedVehicle(): void {
    const { searchResultExtraData: data } = this.pages.get();
    if (data) this.change({ searchResultExtraData: { ...data, usedVehicle: {} } });
  }

  /** Without the removed vehicle, the next page would be that of another search. */
  private leaveVehicle(removedId: string): void {
    const defaultVehicleId = readStore(getDefaultVehicleId);
    this.followVehicle(defaultVehicleId === removedId ? undefined : defaultVehicleId);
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

/** Merges the refinements that a load used into the newest ones. A vehicle chosen since the load began stays. */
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
});
