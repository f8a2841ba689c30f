import type { Observable } from 'rxjs';
import type { GetVideosResponse } from '../../contract/catalog/product';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { CacheService } from '../../core/streams/CacheService';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

export class ProductVideoService {
  /** By product id. */
  private readonly cache = new CacheService<GetVideosResponse>({ ttl: 60 * 60 * 1000, max: 1000 });
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.api.onLogout(() => this.clearCache());
  }

  clearCache(): void {
    this.cache.clear();
  }

  getProductVideos(productId: string): Observable<GetVideosResponse> {
    return this.cache.getOrFetch(productId, () => this.fetchProductVideos(productId));
  }

  fetchProductVideos(productId: string): Observable<GetVideosResponse> {
    return this.api.get(path`/products/${productId}/videos`);
  }
}
