import { retryWhile } from '@client/core/streams/retryWhile';
import {
  combineLatest,
  defer,
  filter,
  finalize,
  type Observable,
  of,
  race,
  switchMap,
  take,
  tap,
  timer,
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

interface Listeners {
  /** Called for each failure, also when the start-up is then tried again. */
  onFailure: (failure: unknown) => void;
  onInitialized: () => void;
  /** However it ended, also when nobody waits for it any more; with the link that opened the app, if there was one. */
  onEnd: (openingUrl: string | null) => void;
}

/** Makes the app ready, trying again while that can help, and then follows the link that opened it. */
export const startUp = ({ onFailure, onInitialized, onEnd }: Listeners): Observable<unknown> =>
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
      switchMap(([, url]) => (url ? followOnceReady(url) : of(undefined))),
      tap(() => MarketingCloudModule.enableUrlHandling()),
    );
    return PerformanceTracker.observeAndTrack('AppInitializer#combine', () => run$).pipe(
      finalize(() => onEnd(openingUrl)),
    );
  });

/** Without a screen in time, the link is followed all the same. */
const followOnceReady = (url: string) =>
  race(NavigationService.ready$.pipe(filter(Boolean)), timer(NAVIGATION_TIMEOUT)).pipe(
    take(1),
    switchMap(() =>
      PerformanceTracker.observeAndTrack('AppInitializer#createAndExecute', () =>
        AppActionService.createAndExecute(url, true),
      ),
    ),
  );
