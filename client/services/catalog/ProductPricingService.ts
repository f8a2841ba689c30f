import { catchError, first, map, type Observable, of, tap } from 'rxjs';
import type {
  PriceReferral,
  PricesWithDiscount,
  ProductPrice,
  ProductPriceWithDiscountInfo,
} from '../../contract/catalog/price';
import type { BasicProductInfoWithOldPrice } from '../../contract/catalog/product';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import type { Logger } from '../../core/logger/Logger';
import { CacheService } from '../../core/streams/CacheService';
import { ServiceApi } from '../ServiceApi';

type PricedProduct = Pick<
  BasicProductInfoWithOldPrice,
  'id' | 'overwriteWithLatestMarketPrices' | 'onSale' | 'regularPrice' | 'salePrice' | 'coreCharge'
>;

/** It lacks the amounts of a product that neither the market nor the catalogue has a price for. */
export type CurrentPrice = Pick<ProductPriceWithDiscountInfo, 'id'> & Partial<ProductPriceWithDiscountInfo>;

interface CurrentPrices extends Omit<PricesWithDiscount, 'prices'> {
  prices: CurrentPrice[];
}

/**
 * Current prices. A product's record holds catalogue prices, which may be out of date; its
 * `overwriteWithLatestMarketPrices` flag says when the market price must be fetched.
 */
export class ProductPricingService {
  /** The latest market prices by product id, for when the API fails. */
  private readonly cache = new CacheService<ProductPriceWithDiscountInfo>({ ttl: 5 * 60 * 1000, max: 1000 });
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    private readonly logger: Pick<Logger, 'warn'>,
  ) {
    this.api = new ServiceApi(auth, {
      authentication: 'not-required',
      retryIfDifferentUser: true,
      retryRequestCount: 0,
    });
    this.api.onLogout(() => this.cache.clear());
  }

  /** Emits a price for every product, and never fails. With a promotion code, it includes the discounts. */
  getPricesForProducts(products: readonly PricedProduct[], promoCode?: string): Observable<CurrentPrices> {
    return this.retrievePricesForProducts(products, (productIds) =>
      this.getPricesSafe(productIds, promoCode),
    );
  }

  /** Like `getPricesForProducts`, for a store other than the user's. `storeId` may be "default". */
  getPricesForProductsForStore(
    products: readonly PricedProduct[],
    referral: PriceReferral,
    storeId: string,
    promoCode?: string,
  ): Observable<CurrentPrices> {
    return this.retrievePricesForProducts(products, (productIds) =>
      this.getPricesForStoreSafe(productIds, referral, storeId, promoCode),
    );
  }

  getPrices(productIds: readonly string[], promoCode?: string): Observable<PricesWithDiscount> {
    return this.fetchPrices('/products/prices', 'required', productIds, { promoCode }).pipe(
      tap(({ prices }) => {
        for (const price of prices) this.cache.set(price.id, price);
      }),
    );
  }

  /** Fetches prices, falling back to the cached ones. */
  getPricesSafe(productIds: readonly string[], promoCode?: string): Observable<PricesWithDiscount> {
    return this.getPrices(productIds, promoCode).pipe(
      catchError((error: unknown) => {
        this.logger.warn('Unable to fetch products pricing due to an error', { error });
        const known = productIds.map((productId) => this.cache.get(productId));
        return of({ prices: known.filter((price) => price !== undefined) });
      }),
    );
  }

  getPricesForStore(
    productIds: readonly string[],
    referral: PriceReferral,
    storeId: string,
    promoCode?: string,
  ): Observable<PricesWithDiscount> {
    return this.fetchPrices('/products/prices/byStore', 'not-required', productIds, {
      storeId,
      referral,
      promoCode,
    });
  }

  /** Fetches a store's prices, falling back to none. */
  getPricesForStoreSafe(
    productIds: readonly string[],
    referral: PriceReferral,
    storeId: string,
    promoCode?: string,
  ): Observable<PricesWithDiscount> {
    return this.getPricesForStore(productIds, referral, storeId, promoCode).pipe(
      catchError((error: unknown) => {
        this.logger.warn('Unable to fetch products pricing for store due to an error', { error });
        return of({ prices: [] });
      }),
    );
  }

  /** Copies prices into the records of their products. */
  applyPricesToProducts<Product extends PricedProduct>(
    products: readonly Product[],
    prices: readonly ProductPrice[],
  ): Product[] {
    const pricesById = new Map(prices.map((price) => [price.id, price]));
    return products.map((product) => {
      const price = pricesById.get(product.id);
      if (!price) {
        this.logger.warn('No pricing for product. Defaulting to previously known prices', { product });
        // biome-ignore lint/correctness/useHookAtTopLevel: not a hook, despite its name
        return this.useUnbxdPrice(product);
      }
      const { unitPrice, regularRetail, corePrice = 0 } = price;
      return {
        ...product,
        salePrice: unitPrice,
        regularPrice: regularRetail,
        coreCharge: corePrice,
        onSale: unitPrice < regularRetail,
      };
    });
  }

  /** Leaves the price as the search provider delivered it. */
  useUnbxdPrice<Product extends PricedProduct>(product: Product): Product {
    return product;
  }

  /**
   * Fetches prices for the products that need them. The catalogue prices of all others come first in the
   * result.
   */
  retrievePricesForProducts(
    products: readonly PricedProduct[],
    fetch: (productIds: string[]) => Observable<PricesWithDiscount>,
  ): Observable<CurrentPrices> {
    const outdated = products.filter((product) => product.overwriteWithLatestMarketPrices);
    return fetch(outdated.map(({ id }) => id)).pipe(
      first(),
      map(({ prices, promotion }) => {
        const priced = new Set(prices.map(({ id }) => id));
        const others = products.filter(({ id }) => !priced.has(id));
        return { prices: [...others.map(getCataloguePrice), ...prices], promotion };
      }),
    );
  }

  private fetchPrices(
    url: string,
    pricingState: 'required' | 'not-required',
    productIds: readonly string[],
    query: object,
  ): Observable<PricesWithDiscount> {
    if (productIds.length === 0) return of({ prices: [] });
    return this.api.get(url, { productIds: productIds.join(','), ...query }, { pricingState });
  }
}

/** Returns the search provider's price. */
const getCataloguePrice = ({ id, regularPrice, salePrice, coreCharge = 0 }: PricedProduct): CurrentPrice => ({
  id,
  regularRetail: regularPrice,
  // A sale price of 0 means that there is none.
  unitPrice: salePrice || regularPrice,
  ...(coreCharge > 0 && { corePrice: coreCharge }),
});
