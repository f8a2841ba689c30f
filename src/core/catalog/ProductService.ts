import type {
  ProductBrand,
  ProductSpecificMessages,
  ProductWithOldPrice,
} from '@client/contract/catalog/product';
import { BaseError } from '@client/contract/errors/BaseError';
import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { catchError, defer, map, type Observable, of, switchMap, tap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import type { CampaignData } from '../navigation/routeParams';
import { shared } from '../streams/shared';
import { shareParallelRequestsById } from '../streams/shareParallelRequestsById';
import { RefinementPreferencesBuilder } from './RefinementPreferencesBuilder';

class BrandNotFoundError extends BaseError {
  constructor(readonly data: { brandTerm: string }) {
    super({ name: 'BrandNotFoundError', message: 'Brand not found' });
  }
}

// The product screen and its store tray ask at the same moment.
const loadMessages = shareParallelRequestsById((id) => APIClient.product.getProductSpecificMessages(id));

/** Brands, products by id, and the notices on them. */
export const ProductService = {
  getProductBrands: (): Observable<ProductBrand[]> =>
    defer(() => APIClient.product.brands.getProductBrands()).pipe(shared()),

  /** Opens the product list of the brand whose web address ends with the term. */
  searchBrand: (brandTerm: string, campaignData?: CampaignData): Observable<ProductBrand> =>
    ProductService.getProductBrands().pipe(
      map((brands) => {
        const brand = brands.find(({ url }) => url.split('/').at(-1) === brandTerm);
        if (!brand) throw new BrandNotFoundError({ brandTerm });
        return brand;
      }),
      tap(({ name }) =>
        NavigationService.navigate(
          Routes.Products({
            campaignData,
            searchPreferences: { brand: { name, term: brandTerm } },
            refinementPreferences: new RefinementPreferencesBuilder().build(),
          }),
        ),
      ),
    ),

  /** Emits `undefined` for an id that isn't in the catalogue. */
  getProduct: (id: string, vehicle?: Partial<Vehicle>): Observable<ProductWithOldPrice | undefined> =>
    ProductService.getProducts([id], vehicle).pipe(map(([product]) => product)),

  /** Emits the products in the order of the ids, omitting any that aren't in the catalogue. */
  getProducts: (productIds: string[], vehicle?: Partial<Vehicle>): Observable<ProductWithOldPrice[]> =>
    defer(() => APIClient.product.getProductsByIds({ productIds, vehicle })),

  // These take a stream of ids: each new value cancels the previous request.

  getProductSpecificMessages: (productId$: Observable<string>): Observable<ProductSpecificMessages> =>
    productId$.pipe(switchMap(loadMessages)),

  /** The ids of the products that a notice promises a rebate on. */
  getRebateProducts: (productIds$: Observable<string[]>): Observable<string[]> =>
    productIds$.pipe(switchMap((productIds) => APIClient.product.getEligibleForRebateProducts(productIds))),

  /** After a failure, treats the product as buyable and completes. */
  getProductSpecificMessagesSafe: (productId$: Observable<string>): Observable<ProductSpecificMessages> =>
    ProductService.getProductSpecificMessages(productId$).pipe(
      catchError((error) => {
        logger.error('Error loading product specific messages', error);
        return of({ buyable: true, messages: [] });
      }),
    ),

  getRebateProductsSafe: (productIds$: Observable<string[]>): Observable<string[]> =>
    ProductService.getRebateProducts(productIds$).pipe(
      catchError((error) => {
        logger.error('Error loading rebate eligible products', error);
        return of([]);
      }),
    ),
};
