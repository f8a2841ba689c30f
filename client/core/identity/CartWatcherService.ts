import { defer, type Observable, Subject, tap } from 'rxjs';
import { isRefusal } from '../streams/isRefusal';

/** "unexpected-order-change": the cart was changed from another device. */
type CartWatcherEvent = 'unexpected-order-change';

/** Detects when the cart's order is no longer the one this device has been working on. */
export class CartWatcherService {
  private orderId: string | undefined;
  /** How many operations of our own are replacing the order right now. */
  private changesUnderWay = 0;
  /** Incremented on each reset and after each change. A response counts only in its request's generation. */
  private generation = 0;
  private readonly unexpectedOrderChange$ = new Subject<void>();

  readonly events = {
    /** Returns the function that removes the listener. */
    on: (_event: CartWatcherEvent, listener: () => void): (() => void) => {
      const subscription = this.unexpectedOrderChange$.subscribe(listener);
      return () => subscription.unsubscribe();
    },
  };

  /** Reports the order that the response names, unless the request overlapped a reset or a change of our own. */
  watch<Body extends { orderId?: string }>(request$: Observable<Body>): Observable<Body> {
    return defer(() => {
      const { generation } = this;
      return request$.pipe(
        tap(({ orderId }) => {
          if (orderId && generation === this.generation && this.changesUnderWay === 0)
            this.onRequest(orderId);
        }),
      );
    });
  }

  /** Records the cart's order id, and emits the event if it differs from the previous one. */
  onRequest(orderId: string): void {
    const isUnexpected = this.orderId !== undefined && this.orderId !== orderId;
    this.orderId = orderId;
    if (isUnexpected) this.unexpectedOrderChange$.next();
  }

  /** Accepts whichever order id comes next. Call it after ending the cart or moving it to another user. */
  reset(): void {
    this.orderId = undefined;
    this.generation++;
  }

  /**
   * Ignores every request that overlaps the time from now until the returned function is first called. While we replace
   * the order, a response may name the old one or the new one, whichever the server had when the request reached it.
   */
  pause(): () => void {
    let isPaused = true;
    this.changesUnderWay++;
    return () => {
      if (!isPaused) return;
      isPaused = false;
      this.changesUnderWay--;
      this.generation++;
    };
  }

  /** Pauses while the request is in flight, and resumes before its outcome is delivered. */
  private pauseDuring<Body>(request$: Observable<Body>): Observable<Body> {
    return defer(() => {
      const resume = this.pause();
      return request$.pipe(tap({ next: resume, error: resume, finalize: resume }));
    });
  }

  /** Runs a request that ends the order. Unless it is refused, any next order id is accepted afterwards. */
  endOrder<Body>(request$: Observable<Body>): Observable<Body> {
    return this.pauseDuring(request$).pipe(
      tap({
        next: () => this.reset(),
        error: (failure) => {
          if (!isRefusal(failure)) this.reset();
        },
      }),
    );
  }
}
