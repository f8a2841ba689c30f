import { Subscription, switchMap } from 'rxjs';
import { marketingCloudBridge } from '@/platform/vendors/marketingCloud';
import { AppActionService } from '../actions/AppActionService';
import { whenInView$ } from '../actions/whenInView';
import { logger } from '../api/logger';

/** Follows the links that the user taps in notifications and in-app messages. */
class MarketingCloudUrlHandlerImpl {
  private readonly eventName: string | undefined;
  private stopListener: (() => void) | undefined;
  private following = Subscription.EMPTY;

  constructor() {
    const eventName: unknown = marketingCloudBridge.ON_TAPPED_URL;
    if (typeof eventName === 'string') this.eventName = eventName;
    else logger.warn('Expected event name to be of type string ', { eventName });
  }

  listenAndHandleUrls(): void {
    if (!this.eventName) return;
    this.stopListening();
    this.stopListener = marketingCloudBridge.addListener(this.eventName, (event) => {
      if (event.url) this.follow(event.url);
      else logger.warn('Expected to find url in received event', { event });
    });
  }

  stopListening(): void {
    this.stopListener?.();
    this.stopListener = undefined;
  }

  /** A tap on a notification may have launched the app, which then has no screens yet, or come while a form is open. */
  private follow(url: string): void {
    this.following.unsubscribe();
    this.following = whenInView$
      .pipe(switchMap(() => AppActionService.createAndExecute(url)))
      .subscribe({ error: (error) => logger.error('Error following a link of a notification', error) });
  }
}

export const MarketingCloudUrlHandler = new MarketingCloudUrlHandlerImpl();
