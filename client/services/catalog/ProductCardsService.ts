import { catchError, defaultIfEmpty, forkJoin, map, type Observable, of } from 'rxjs';
import type {
  ProductCardCategory,
  ProductCardResponse,
  ProductCardsResponse,
} from '../../contract/catalog/productCard';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** The entry cards of the guided builders. */
export class ProductCardsService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
  }

  /** The cards of one category, or all of them. */
  getProductCards(category?: ProductCardCategory): Observable<ProductCardsResponse> {
    return this.api.get('/productCards', category);
  }

  getProductCardSchema({ id }: { id: string }): Observable<ProductCardResponse> {
    return this.api.get(path`/productCards/${id}`);
  }

  /**
   * Fetches the cards of all of a product's categories, without duplicates. Categories that fail are skipped.
   */
  getProductBuilders(product: { categoryPathMaps: string[] }): Observable<ProductCardResponse[]> {
    const cardLists = product.categoryPathMaps.map((categoryPathMap) =>
      this.getProductCards({ categoryPathMap }).pipe(
        map(({ productCards }) => productCards),
        catchError(() => of([])),
      ),
    );
    return forkJoin(cardLists).pipe(
      defaultIfEmpty([]),
      map((lists) => lists.flat().filter(isFirstWithItsId)),
    );
  }
}

const isFirstWithItsId = ({ id }: ProductCardResponse, index: number, cards: ProductCardResponse[]) =>
  cards.findIndex((card) => card.id === id) === index;
