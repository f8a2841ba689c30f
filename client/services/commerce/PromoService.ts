import type { Observable } from 'rxjs';
import type { UpdateCartItemResponse } from '../../contract/commerce/cart';
import type { AddPromotionResponse } from '../../contract/commerce/cartRoutes';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import type { CartWatcherService } from '../../core/identity/CartWatcherService';
import type { ObservableQueue } from '../../core/streams/ObservableQueue';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** Promotion codes on the cart. Its requests wait in the cart's queue. */
export class PromoService {
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    private readonly cartWatcher: Pick<CartWatcherService, 'watch'>,
    private readonly requestQueue: Pick<ObservableQueue, 'enqueue'>,
  ) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
  }

  applyCode(code: string): Observable<AddPromotionResponse> {
    return this.queue(this.api.post('/cart/promotion', { code }));
  }

  cancelCode(code: string): Observable<UpdateCartItemResponse> {
    return this.queue(this.api.delete(path`/cart/promotion/${code}`));
  }

  private queue<Body extends { orderId: string }>(request$: Observable<Body>) {
    return this.requestQueue.enqueue(this.cartWatcher.watch(request$));
  }
}
