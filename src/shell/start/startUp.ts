import { retryWhile } from '@client/core/streams/retryWhile';
import {
  AsyncSubject,
  catchError,
  combineLatest,
  defer,
  finalize,
  type Observable,
  of,
  type Subscription,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { LinkingService } from '@/core/actions/LinkingService';
import { logger } from '@/core/api/logger';
import { PerformanceTracker } from '@/core/api/PerformanceTracker';
import { NavigationService } from '@/core/navigation/NavigationService';
import { MarketingCloudModule } from '@/core/push/MarketingCloudModule';
import { initApp } from './initApp';
import { internetIsNotReachable } from './internetIsNotReachable';

const NAVIGATION_TIMEOUT = 1500;
/** How long the splash then covers the app while the opening link's requests are under way. */
const LINK_TIMEOUT = 3000;

interface Options {
  /** Called for each failure, even if start-up is then retried. */
  onFailure: (failure: unknown) => void;
  onInitialized: () => void;
  /** Called however the run ends, even if cancelled, with the link that opened the app, if any. */
  onEnd: (openingUrl: string | null) => void;
  /** Holds the opening link's action, which can outlast the run. */
  cleanup: Subscription;
}

/** Prepares the app, retrying while that can help, and then follows the link that opened it. */
export const startUp = ({ onFailure, onInitialized, onEnd, cleanup }: Options): Observable<unknown> =>
  defer(() => {
    let openingUrl: string | null = null;

    const initApp$ = PerformanceTracker.observeAndTrack('AppInitializer#initApp', initApp).pipe(
      tap({
        error: (error) => {
          logger.error('Error while initializing app', error);
          onFailure(error);
        },
      }),
    );
    const openingUrl$ = PerformanceTracker.observeAndTrack('AppInitializer#getInitialURL', () =>
      defer(() => LinkingService.getInitialURL()),
    ).pipe(
      tap((url) => {
        openingUrl = url;
      }),
    );

    const run$ = combineLatest([initApp$, openingUrl$]).pipe(
      retryWhile(internetIsNotReachable('AppInitializer')),
      tap(() => PerformanceTracker.executeAndTrack('AppInitializer#setIsInitialized', onInitialized)),
      switchMap(([, url]) => (url ? followBehindSplash(url, cleanup) : of(undefined))),
      tap(() => MarketingCloudModule.enableUrlHandling()),
    );
    return PerformanceTracker.observeAndTrack('AppInitializer#combine', () => run$).pipe(
      finalize(() => onEnd(openingUrl)),
    );
  });

/**
 * Follows the link, so that the splash reveals its screen and no other. The splash waits only briefly: a maintenance page
 * can be up in place of the screens, and a request may never get a response. The link is then followed in view.
 */
function followBehindSplash(url: string, cleanup: Subscription): Observable<unknown> {
  const { whenReady$ } = NavigationService;
  const followed$ = new AsyncSubject<unknown>();
  cleanup.add(whenReady$.pipe(switchMap(() => follow(url))).subscribe(followed$));
  return whenReady$.pipe(
    timeout({ first: NAVIGATION_TIMEOUT }),
    switchMap(() => followed$.pipe(timeout({ first: LINK_TIMEOUT }))),
    catchError(() => of(undefined)), // It took too long.
  );
}

const follow = (url: string): Observable<unknown> =>
  PerformanceTracker.observeAndTrack('AppInitializer#createAndExecute', () =>
    AppActionService.createAndExecute(url, true),
  ).pipe(
    catchError((error) => {
      logger.error('Error following a link', error);
      return of(undefined);
    }),
  );
