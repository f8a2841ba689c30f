import type { Observable } from 'rxjs';
import type {
  GenericProductSearchRequest,
  GenericProductSearchResult,
  ProductSearchRequest,
  ProductSearchResult,
} from '../../contract/catalog/search';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { ServiceApi } from '../ServiceApi';
import type { ProductPricingService } from './ProductPricingService';

/** Product search and its suggestions. */
export class SearchService {
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    /** Only exposed for callers: search results keep the prices they arrive with. */
    readonly pricingService: ProductPricingService,
  ) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
  }

  search(query: ProductSearchRequest): Observable<ProductSearchResult> {
    return this.searchRequest(query);
  }

  searchRequest(query: ProductSearchRequest): Observable<ProductSearchResult> {
    return this.api.get('/search', this.parseSearchQuery(query));
  }

  /** Products without prices and delivery. */
  genericSearch(query: GenericProductSearchRequest): Observable<GenericProductSearchResult> {
    return this.api.get('/search/generic', this.parseSearchQuery(query));
  }

  autosuggest(term: string, maxCount = 10): Observable<string[]> {
    // A typed "\u" would be read as the start of a Unicode escape.
    return this.api.get('/autosuggest', { term: term.replace(/\\u+/g, 'u'), maxCount });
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
}
