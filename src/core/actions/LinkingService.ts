import { catchError, EMPTY, Observable, switchMap } from 'rxjs';
import { phoneOS } from '@/platform/device/phone';
import { linking } from '@/platform/system/linking';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { logger } from '../api/logger';
import { parseUrl } from '../texts/parseUrl';
import { redactUrl } from '../texts/redactUrl';
import { hasUnsafeScheme } from '../texts/urlUtils';
import { AppActionService } from './AppActionService';
import { whenInView$ } from './whenInView';

const INITIAL_URL_TIMEOUT = 2000;

/** Follows the links that reach the app from outside, and opens those that lead out of it. */
class LinkingServiceImpl {
  /** Listens for as long as the JavaScript runs, which on Android can outlive the app's components. */
  constructor() {
    this.deepLinkUrl()
      .pipe(
        // A new link cancels one that is still being followed, or that waits to be seen.
        switchMap((url) =>
          whenInView$.pipe(
            switchMap(() => AppActionService.createAndExecute(url, true)),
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

  /** Resolves with the link that launched the app, or null if the phone fails or doesn't respond in time. */
  getInitialURL(): Promise<string | null> {
    const url = linking.getInitialUrl().catch((error) => {
      logger.error('Error reading the link that launched the app', error);
      return null;
    });
    const timeout = new Promise<null>((resolve) => {
      setTimeout(resolve, INITIAL_URL_TIMEOUT, null);
    });
    return Promise.race([url, timeout]);
  }

  async openUrl(url: string): Promise<unknown> {
    // A URL that we can't parse has no scheme here, but the phone may still find one in it.
    const { scheme } = parseUrl(url);
    const canOpen = !!scheme && !hasUnsafeScheme(url) && (await linking.canOpen(url));
    if (!canOpen) throw new Error(`Cannot open URL: ${redactUrl(url)}`);
    // On Android the app claims the whole website, so the system would send the URL straight back to it.
    const isClaimed = phoneOS === 'android' && /^https?$/.test(scheme) && AppActionService.matchDomain(url);
    return isClaimed ? linking.openInBrowser(url) : linking.open(url);
  }

  /** Opens the app's page in the phone's settings. */
  openSettings(): Promise<void> {
    return linking.openSettings();
  }
}

export const LinkingService = new LinkingServiceImpl();
