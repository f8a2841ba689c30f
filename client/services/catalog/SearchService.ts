import type { Observable } from 'rxjs';
import type {
  GenericProductSearchRequest,
  GenericProductSearchResult,
  ProductSearchRequest,
  ProductSearchResult,
} from '../../contract/catalog/search';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { requestBody } from '../requestBody';
import type { ProductPricingService } from './ProductPricingService';

/** Product search and its suggestions. */
export class SearchService {
  constructor(
    private readonly auth: AuthInterface,
    /** Only exposed for callers: search results keep the prices they arrive with. */
    readonly pricingService: ProductPricingService,
  ) {}

  search(query: ProductSearchRequest): Observable<ProductSearchResult> {
    return this.searchRequest(query);
  }

  searchRequest(query: ProductSearchRequest): Observable<ProductSearchResult> {
    return this.get('/search', this.parseSearchQuery(query));
  }

  /** Products without prices and delivery. */
  genericSearch(query: GenericProductSearchRequest): Observable<GenericProductSearchResult> {
    return this.get('/search/generic', this.parseSearchQuery(query));
  }

  autosuggest(term: string, maxCount = 10): Observable<string[]> {
    // A typed "\u" would be read as the start of a Unicode escape.
    return this.get('/autosuggest', { term: term.replace(/\\u+/g, 'u'), maxCount });
  }

  /** Builds the query parameters. A search for SKUs always requests all values of every facet. */
  parseSearchQuery(query: ProductSearchRequest) {
    if (!('products' in query)) return query;
    const { products } = query;
    return {
      ...query,
      products: Array.isArray(products) ? products.join(',') : products,
      allowMultiSelect: true,
    };
  }

  private get<Body>(url: string, params: object): Observable<Body> {
    return requestBody(this.auth, () => ({ method: 'GET', url, params }), { authentication: 'not-required' });
  }
}
