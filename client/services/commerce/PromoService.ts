import type { Observable } from 'rxjs';
import type { UpdateCartItemResponse } from '../../contract/commerce/cart';
import type { AddPromotionResponse } from '../../contract/commerce/cartRoutes';
import type { HttpConfig } from '../../contract/registry/http';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import type { CartWatcherService } from '../../core/identity/CartWatcherService';
import type { ObservableQueue } from '../../core/streams/ObservableQueue';
import { path } from '../path';
import { requestBody } from '../requestBody';

/** Promotion codes on the cart. Its requests wait in the cart's queue. */
export class PromoService {
  constructor(
    private readonly auth: AuthInterface,
    private readonly cartWatcher: Pick<CartWatcherService, 'watch'>,
    private readonly requestQueue: Pick<ObservableQueue, 'enqueue'>,
  ) {}

  applyCode(code: string): Observable<AddPromotionResponse> {
    return this.send(() => ({ method: 'POST', url: '/cart/promotion', data: { code } }));
  }

  cancelCode(code: string): Observable<UpdateCartItemResponse> {
    return this.send(() => ({ method: 'DELETE', url: path`/cart/promotion/${code}` }));
  }

  private send<Body extends { orderId: string }>(describe: () => HttpConfig) {
    return this.requestQueue.enqueue(
      this.cartWatcher.watch(requestBody<Body>(this.auth, describe, { authentication: 'required' })),
    );
  }
}
