import { catchError, EMPTY, Observable, type Subscription, switchMap } from 'rxjs';
import { linking } from '@/platform/system/linking';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { logger } from '../api/logger';
import { parseUrl } from '../texts/parseUrl';
import { redactUrl } from '../texts/redactUrl';
import { AppActionService } from './AppActionService';

const INITIAL_URL_TIMEOUT = 2000;

/** These run code or show what only this app should see, in whatever opens them. */
const unsafeSchemes = ['javascript', 'vbscript', 'data', 'blob', 'file', 'content'];

/** Follows the links that reach the app from outside, and opens those that lead out of it. */
class LinkingServiceImpl {
  private readonly subscription: Subscription;

  constructor() {
    this.subscription = this.deepLinkUrl()
      .pipe(
        // A new link takes the place of one that is still being followed.
        switchMap((url) =>
          AppActionService.createAndExecute(url, true).pipe(
            catchError((error) => {
              logger.error('Error following a link', error);
              return EMPTY;
            }),
          ),
        ),
      )
      .subscribe();
  }

  /** The links that arrive while the app runs. */
  deepLinkUrl(): Observable<string> {
    return new Observable((subscriber) =>
      linking.addUrlListener((url) => {
        AnalyticsService.trackAppLaunch(url);
        subscriber.next(url);
      }),
    );
  }

  /** The link that the app was started with; nothing when the phone doesn't say in time. */
  getInitialURL(): Promise<string | null> {
    const timeout = new Promise<null>((resolve) => {
      setTimeout(resolve, INITIAL_URL_TIMEOUT, null);
    });
    return Promise.race([linking.getInitialUrl(), timeout]);
  }

  async openUrl(url: string): Promise<unknown> {
    const { scheme = '' } = parseUrl(url);
    const canOpen = !unsafeSchemes.includes(scheme) && (await linking.canOpen(url));
    if (!canOpen) throw new Error(`Cannot open URL: ${redactUrl(url)}`);
    return linking.open(url);
  }

  /** The app's own page in the phone's settings. */
  openSettings(): Promise<void> {
    return linking.openSettings();
  }

  releaseResources(): void {
    this.subscription.unsubscribe();
  }
}

export const LinkingService = new LinkingServiceImpl();
