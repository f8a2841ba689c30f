import { map, type Observable, of, tap } from 'rxjs';
import type { ProductAvailabilityRequest, ProductsAvailability } from '../../contract/catalog/availability';
import type {
  BasicProductInfo,
  BasicProductInfoResult,
  BasicProductInfoWithOldPrice,
  GetFitmentInfoResponse,
  ProductFitment,
  ProductFitmentResult,
  ProductSortingCriteria,
  ProductSpecificMessages,
  ProductSpecificMessagesForProducts,
  ProductsInfo,
  ProductWithOldPrice,
} from '../../contract/catalog/product';
import type {
  FilterOption,
  InterchangePartNumberRequest,
  ProductSearchRequest,
  ProductSearchResult,
  SearchRequestBaseParams,
  SearchZipCode,
  TermSearchRequest,
} from '../../contract/catalog/search';
import type { Vehicle } from '../../contract/vehicles/vehicle';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';
import { ProductBrandService } from './ProductBrandService';
import { ProductQuestionService } from './ProductQuestionService';
import { ProductReviewService } from './ProductReviewService';
import { ProductVideoService } from './ProductVideoService';
import type { SearchService } from './SearchService';

/** What to search for and how. If several search criteria are set, the first wins. */
export interface ProductSearchInput
  extends Omit<SearchRequestBaseParams, 'filters' | 'offset' | 'order'>,
    SearchZipCode,
    Pick<TermSearchRequest, 'withoutVehicleForInterchangeableParts'>,
    Pick<InterchangePartNumberRequest, 'manufacturerCode'> {
  productIds?: string[];
  searchPhrase?: string;
  /** The number of a barcode. */
  upc?: string;
  categoryGroupId?: string;
  categoryPath?: string;
  brand?: string;
  interchangePartNumber?: string;

  sortingCriteria: ProductSortingCriteria;
  filterOptions?: FilterOption[];
  /** The number of products to skip. */
  pageOffset?: number;
}

interface ProductsForVehicle {
  productIds: string[];
  vehicle?: Partial<Vehicle>;
}

type Part = Pick<BasicProductInfo, 'manufacturerCode' | 'partNumber'>;

const cacheOptions = { ttl: 5 * 60 * 1000, max: 1000 };

/** Products: finding and reading them, their stock, whether they fit a vehicle, and the notices on them. */
export class ProductService {
  /** Keyed by product id and the id of the vehicle that the fitment is for. */
  private readonly productCache = new CacheService<ProductWithOldPrice>(cacheOptions);
  private readonly basicProductInfoCache = new CacheService<BasicProductInfoWithOldPrice>(cacheOptions);
  readonly videos: ProductVideoService;
  readonly brands: ProductBrandService;
  readonly reviews: ProductReviewService;
  readonly questions: ProductQuestionService;
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    private readonly searchService: Pick<SearchService, 'search'>,
  ) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.videos = new ProductVideoService(auth);
    this.brands = new ProductBrandService(auth);
    this.reviews = new ProductReviewService(auth);
    this.questions = new ProductQuestionService(auth);
    this.api.onLogout(() => this.clearCache());
  }

  clearCache(): void {
    this.productCache.clear();
    this.basicProductInfoCache.clear();
  }

  /** Fetches products in the order of the ids, omitting unknown ones. */
  getProductsByIds({ productIds, vehicle }: ProductsForVehicle): Observable<ProductWithOldPrice[]> {
    const toKey = (productId: string) => [productId, vehicle?.id] as const;
    return this.productCache.getOrFetchMany(
      productIds.map(toKey),
      (missing) => this.fetchProducts({ productIds: missing.map(([productId]) => productId), vehicle }),
      ({ id }) => toKey(id),
    );
  }

  fetchProducts({ productIds, vehicle }: ProductsForVehicle): Observable<ProductWithOldPrice[]> {
    return this.searchBySKUs(productIds, vehicle).pipe(map(({ products }) => products));
  }

  searchBySKUs(productIds: string[], vehicle?: Partial<Vehicle>, zipCode?: string) {
    return this.api.get<ProductsInfo>('/products', { vehicle, productIds: productIds.join(','), zipCode });
  }

  search(input: ProductSearchInput): Observable<ProductSearchResult> {
    return this.fetchProductPage(input);
  }

  loadPage(input: ProductSearchInput): Observable<ProductWithOldPrice[]> {
    return this.fetchProductPage(input).pipe(map(({ products }) => products));
  }

  /** Caches the results, so that a product opens from a list without a request. */
  fetchProductPage(input: ProductSearchInput): Observable<ProductSearchResult> {
    return this.searchService.search(toSearchRequest(input)).pipe(
      tap(({ products, usedVehicle }) => {
        // The search may have used a different vehicle from the requested one.
        for (const product of products) this.productCache.set([product.id, usedVehicle.id], product);
      }),
    );
  }

  getProductsAvailability({
    productIds,
    storeIds,
  }: ProductAvailabilityRequest): Observable<ProductsAvailability> {
    if (productIds.length === 0 || storeIds.length === 0) return of({ stores: {} });
    return this.api.get('/inventory', {
      productIds: Array.isArray(productIds) ? productIds.join(',') : productIds,
      storeIds,
    });
  }

  /** `vehicle` is one vehicle id or several. */
  getFitment(skus: string[], vehicle: string | string[]): Observable<GetFitmentInfoResponse> {
    if (skus.length === 0 || vehicle.length === 0) return of([]);
    return this.api.get('/products/fitmentInfo', { sku: skus.join(','), vehicle });
  }

  /** Checks how products fit the vehicle of a specification link. Unknown products have no result. */
  checkFitmentForACESVehicle<Product extends Part>(
    products: readonly Product[],
    specLink: string,
    options: { provideAlternativeProducts?: boolean; numberOfAlternativeProducts?: number } = {},
  ): Observable<Map<Product, ProductFitment | undefined>> {
    const parts = products.map((product) => this.toFitmentKey(product));
    return this.api.get<ProductFitmentResult>('/products/fitment', { parts, specLink, ...options }).pipe(
      map((fitment) => {
        const toEntry = (product: Product) =>
          [product, this.getProductsFromPart(product, fitment.products)] as const;
        return new Map(products.map(toEntry));
      }),
    );
  }

  toFitmentKey({ manufacturerCode, partNumber }: Part): string {
    return `${manufacturerCode}:${partNumber}`;
  }

  getProductsFromPart(product: Part, products: Record<string, ProductFitment>): ProductFitment | undefined {
    return products[this.toFitmentKey(product)];
  }

  getProductSpecificMessages(productId: string) {
    return this.api.get<ProductSpecificMessages>(path`/products/${productId}/messages`);
  }

  getMessagesForProducts(productIds: string[]) {
    return this.api.get<ProductSpecificMessagesForProducts>('/products/messages', {
      productIds: productIds.join(','),
    });
  }

  /** Emits the ids of the products that have a rebate notice. */
  getEligibleForRebateProducts(productIds: string[]): Observable<string[]> {
    if (productIds.length === 0) return of([]);
    return this.getMessagesForProducts(productIds).pipe(
      map((entries) =>
        entries
          .filter(({ productMessages }) => this.hasMessageWithRebate(productMessages))
          .map(({ productId }) => productId),
      ),
    );
  }

  hasMessageWithRebate({ messages }: ProductSpecificMessages): boolean {
    return messages.some(({ text }) => text.toLowerCase().includes('rebate'));
  }

  /** Fetches user-independent product data in the order of the ids, omitting unknown products. */
  getBasicProductInfo(productIds: string[]): Observable<BasicProductInfoWithOldPrice[]> {
    return this.basicProductInfoCache.getOrFetchMany(
      productIds,
      (missing) => this.fetchBasicProductInfo(missing),
      ({ id }) => id,
    );
  }

  fetchBasicProductInfo(productIds: string[]): Observable<BasicProductInfoWithOldPrice[]> {
    return this.api
      .get<BasicProductInfoResult>('/products/basicProductInfo', { productIds: productIds.join(',') })
      .pipe(map(({ products }) => products));
  }

  /** Takes the id of a product or of its catalogue entry. */
  getBasicProductInfoByCatEntryId(id: string): Observable<BasicProductInfoWithOldPrice[]> {
    return this.api
      .get<BasicProductInfoResult>(path`/products/byCatEntryId/${id}/basicProductInfo`)
      .pipe(map(({ products }) => products));
  }
}

function toSearchRequest({
  productIds,
  searchPhrase,
  upc,
  categoryGroupId,
  categoryPath,
  brand,
  interchangePartNumber,
  sortingCriteria,
  filterOptions,
  pageOffset,
  ...others
}: ProductSearchInput): ProductSearchRequest {
  const query = { filters: filterOptions, offset: pageOffset, order: sortingCriteria.key, ...others };
  if (productIds?.length) return { ...query, products: productIds };
  if (searchPhrase) return { ...query, term: searchPhrase };
  if (upc) return { ...query, upc };
  if (categoryGroupId) return { ...query, categoryGroupId };
  if (categoryPath) return { ...query, categoryPath };
  if (brand) return { ...query, brand };
  if (interchangePartNumber) return { ...query, interchangePartNumber };
  return { ...query, term: '' };
}
