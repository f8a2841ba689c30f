import { catchError, defaultIfEmpty, forkJoin, map, type Observable, of } from 'rxjs';
import type {
  ProductCardCategory,
  ProductCardResponse,
  ProductCardsResponse,
} from '../../contract/catalog/productCard';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { requestBody } from '../requestBody';

const options = { authentication: 'not-required' } as const;

/** The entry cards of the guided builders. */
export class ProductCardsService {
  constructor(private readonly auth: AuthInterface) {}

  /** The cards of one category, or all of them. */
  getProductCards(category?: ProductCardCategory): Observable<ProductCardsResponse> {
    return requestBody(this.auth, () => ({ method: 'GET', url: '/productCards', params: category }), options);
  }

  getProductCardSchema({ id }: { id: string }): Observable<ProductCardResponse> {
    return requestBody(this.auth, () => ({ method: 'GET', url: path`/productCards/${id}` }), options);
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
