import { catchError, map, type Observable, of, switchMap, tap } from 'rxjs';
import type { ProductsAvailability } from '../../contract/catalog/availability';
import { GenericUserNotAllowedError } from '../../contract/errors/typedErrors';
import type {
  GeoSearchResponse,
  GetDefaultStoreIdResponse,
  SetDefaultStoreIdResponse,
  Store,
  UserClosestStore,
} from '../../contract/vehicles/store';
import type { Coordinates } from '../../contract/vehicles/vehicle';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { catchAs } from '../../core/streams/catchAs';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import type { ProductService } from '../catalog/ProductService';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

export interface StoreSearch {
  coordinates?: Coordinates;
  /** In miles. */
  radius?: number;
  count?: number;
  /** The cursor from the previous response, for the next page of stores. */
  nextCursor?: number;
  isB2CEnabled?: boolean;
  isOnlineEnabled?: boolean;
  /** Used only by the app, and never sent. */
  useTestStores?: boolean;
}

export interface InventoryByStore {
  stores: Store[];
  storeInventory: ProductsAvailability;
}

type SharedOperation = 'getClosestToUserStore' | 'getDefaultStoreId';

/** The retailer's stores, and which of them is the user's. */
export class StoreService {
  readonly getClosestToUserStore: () => Observable<UserClosestStore>;
  /** Emits undefined when the user has no default store. */
  readonly getDefaultStoreId: () => Observable<string | undefined>;
  /** Keyed by store number. Distances are not cached, as they belong to one search. */
  private readonly cache = new CacheService<Store>({ ttl: 60 * 60 * 1000, max: 100 });
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    private readonly product: Pick<ProductService, 'getProductsAvailability'>,
    sharedRequests: Partial<Record<SharedOperation, boolean>> = {},
  ) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.getClosestToUserStore = optionallySharedRequest(sharedRequests.getClosestToUserStore, () =>
      this.api.get<UserClosestStore>('/stores/closestToUser'),
    );
    this.getDefaultStoreId = optionallySharedRequest(sharedRequests.getDefaultStoreId, () =>
      this.api.get<GetDefaultStoreIdResponse>('/user/defaultStoreId').pipe(
        map(({ defaultStoreId }) => defaultStoreId),
        catchAs(GenericUserNotAllowedError, undefined),
      ),
    );
    this.api.onLogout(() => this.clearCache());
  }

  clearCache(): void {
    this.cache.clear();
  }

  /** The nearest first, each with its distance. */
  getNearestStores({ useTestStores: _, ...search }: StoreSearch): Observable<GeoSearchResponse> {
    const { coordinates } = search;
    const location = coordinates ? `${coordinates.latitude},${coordinates.longitude}` : '';
    return this.api.get<GeoSearchResponse>('/stores', { ...search, location }).pipe(
      tap(({ stores }) => {
        for (const { distanceMiles: _, ...store } of stores) this.cache.set(store.id, store);
      }),
    );
  }

  getStoreById(storeNumber: string): Observable<Store> {
    return this.cache.getOrFetch(storeNumber, () => this.fetchStore(storeNumber));
  }

  fetchStore(storeNumber: string): Observable<Store> {
    return this.api.get(path`/stores/${storeNumber}`);
  }

  setDefaultStoreId(storeNumber: string): Observable<string> {
    return this.api
      .put<SetDefaultStoreIdResponse>(
        '/user/defaultStoreId',
        { storeNumber },
        { authentication: 'promote-to-guest' },
      )
      .pipe(map(({ defaultStoreId }) => defaultStoreId));
  }

  /** Emits the number of the new default store. */
  setNearestStoreAsDefault(search: StoreSearch): Observable<string> {
    return this.getNearestStores(search).pipe(
      switchMap(({ stores: [nearest] }) => {
        if (!nearest) throw new Error('There are no stores near the requested location!');
        return this.setDefaultStoreId(nearest.id);
      }),
    );
  }

  /** Never fails: an error counts as no stores. */
  getInventoryByStore(search: StoreSearch, productIds: string[]): Observable<InventoryByStore> {
    const nothing: InventoryByStore = { stores: [], storeInventory: { stores: {} } };
    return this.getNearestStores(search).pipe(
      switchMap(({ stores }) =>
        stores.length === 0
          ? of(nothing)
          : this.product
              .getProductsAvailability({ productIds, storeIds: stores.map(({ id }) => id) })
              .pipe(map((storeInventory) => ({ stores, storeInventory }))),
      ),
      catchError(() => of(nothing)),
    );
  }
}
