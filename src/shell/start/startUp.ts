import { retryWhile } from '@client/core/streams/retryWhile';
import {
  combineLatest,
  defer,
  filter,
  finalize,
  type Observable,
  of,
  switchMap,
  take,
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

interface Listeners {
  /** Called for each failure, even if start-up is then retried. */
  onFailure: (failure: unknown) => void;
  onInitialized: () => void;
  /** Navigation was not ready in time, so the run ends without the link; `follow$` follows it once navigation is. */
  onLinkPostponed: (follow$: Observable<unknown>) => void;
  /** Called however the run ends, even if cancelled, with the link that opened the app, if any. */
  onEnd: (openingUrl: string | null) => void;
}

/** Prepares the app, retrying while that can help, and then follows the link that opened it. */
export const startUp = ({
  onFailure,
  onInitialized,
  onLinkPostponed,
  onEnd,
}: Listeners): Observable<unknown> =>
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
      switchMap(([, url]) => (url ? followOnceReady(url, onLinkPostponed) : of(undefined))),
      tap(() => MarketingCloudModule.enableUrlHandling()),
    );
    return PerformanceTracker.observeAndTrack('AppInitializer#combine', () => run$).pipe(
      finalize(() => onEnd(openingUrl)),
    );
  });

/** Waits only briefly: a maintenance page can be up in place of the screens, and the splash must not hide it for long. */
function followOnceReady(url: string, postpone: Listeners['onLinkPostponed']): Observable<unknown> {
  const ready$ = NavigationService.ready$.pipe(filter(Boolean), take(1));
  const follow = () =>
    PerformanceTracker.observeAndTrack('AppInitializer#createAndExecute', () =>
      AppActionService.createAndExecute(url, true),
    );
  return ready$.pipe(
    timeout({ first: NAVIGATION_TIMEOUT, with: () => of(false) }),
    switchMap((isReady) => {
      if (isReady) return follow();
      postpone(ready$.pipe(switchMap(follow)));
      return of(undefined);
    }),
  );
}
