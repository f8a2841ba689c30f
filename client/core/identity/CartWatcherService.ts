import { Subject } from 'rxjs';

/** "unexpected-order-change": somebody has changed the cart from another device. */
type CartWatcherEvent = 'unexpected-order-change';

/** Notices that the cart's order is no longer the one this device has been working on. */
export class CartWatcherService {
  private orderId: string | undefined;
  private readonly unexpectedOrderChange$ = new Subject<void>();

  readonly events = {
    /** Gives the function that takes the listener off again. */
    on: (_event: CartWatcherEvent, listener: () => void): (() => void) => {
      const subscription = this.unexpectedOrderChange$.subscribe(listener);
      return () => subscription.unsubscribe();
    },
  };

  /** To be told the order id of every answer that names the cart's order. */
  onRequest(orderId: string): void {
    const isUnexpected = this.orderId !== undefined && this.orderId !== orderId;
    this.orderId = orderId;
    if (isUnexpected) this.unexpectedOrderChange$.next();
  }

  /** The next order id is taken as it comes: the cart has ended or changed hands by our own doing. */
  reset(): void {
    this.orderId = undefined;
  }
}
