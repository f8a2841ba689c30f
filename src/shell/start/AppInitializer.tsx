import { memo, useContext, useEffect, useLayoutEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import {
  animationFrameScheduler,
  asyncScheduler,
  catchError,
  debounceTime,
  filter,
  observeOn,
  pairwise,
  Subscription,
  switchMap,
  timer,
} from 'rxjs';
import { isCoveredByModal$ } from '@/core/actions/whenInView';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { PerformanceTracker } from '@/core/api/PerformanceTracker';
import { SearchService } from '@/core/catalog/SearchService';
import { getIsInMaintenance, getIsInServiceMaintenance } from '@/core/store/config';
import { readStore } from '@/core/store/readStore';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useCleanup } from '@/core/streams/useCleanup';
import { hideSplash, showSplash } from '@/core/thunks/appLifecycleActions';
import { getServerStatus, setRemoteMaintenance, setServiceMaintenance } from '@/core/thunks/configActions';
import { phoneOS } from '@/platform/device/phone';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { ModalQueueContext } from '@/ui/modals/ModalQueue';
import { APIWatcherService } from './APIWatcherService';
import { RemoteMaintenanceError } from './RemoteMaintenanceError';
import { requestTrackingPermissionIfNecessary } from './requestTrackingPermissionIfNecessary';
import { startUp } from './startUp';

const SPLASH_END = 300;

/** A slow phone may still be rendering by then, so also wait for the next frame and the task after it. */
const firstScreenIsRendered$ = timer(SPLASH_END).pipe(
  observeOn(animationFrameScheduler),
  observeOn(asyncScheduler),
);

const creators = { showSplash, hideSplash, setRemoteMaintenance, setServiceMaintenance, getServerStatus };

interface Props {
  isInitialized: boolean;
  setIsInitialized: (isInitialized: boolean) => void;
}

/**
 * Starts the app behind the splash screen, and retries whenever maintenance begins or ends until it succeeds.
 */
export const AppInitializer = memo(function AppInitializer({ isInitialized, setIsInitialized }: Props) {
  const isInMaintenance = useSelector(getIsInMaintenance);
  const actions = useActions(creators);
  const cleanup = useCleanup();
  const run = useRef(Subscription.EMPTY);
  const splashEnd = useRef(Subscription.EMPTY);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a change of maintenance state starts another run
  useLayoutEffect(() => {
    if (isInitialized) return;
    // Cancel a run that is still in progress.
    run.current.unsubscribe();
    splashEnd.current.unsubscribe();
    actions.showSplash();
    run.current = startUp({
      onFailure(failure) {
        if (failure instanceof RemoteMaintenanceError) actions.setRemoteMaintenance(true);
        else actions.setServiceMaintenance(true);
      },
      onInitialized() {
        setIsInitialized(true);
        // Left over from an earlier failed attempt, the flag would keep the user out.
        if (readStore(getIsInServiceMaintenance)) {
          cleanup.add(actions.getServerStatus().subscribe({ error: ignoreLoggedError }));
        }
      },
      onEnd(openingUrl) {
        splashEnd.current = firstScreenIsRendered$.subscribe(() => {
          AnalyticsService.trackAppLaunch(openingUrl);
          actions.hideSplash();
        });
      },
      cleanup,
    }).subscribe({ error: ignoreLoggedError }); // onFailure has dealt with it
    cleanup.add(run.current);
  }, [isInMaintenance]);

  // Android can replace the activity, and all components, while the JavaScript lives on. So only what starts here ends
  // here: the services that listen since their modules were loaded go on.
  const modals = useContext(ModalQueueContext);
  useEffect(() => {
    const modalWatch = modals.isEmpty().subscribe((isEmpty) => isCoveredByModal$.next(!isEmpty));
    const maintenanceWatch = APIClient.networkStateService.currentNetworkState$
      .pipe(
        pairwise(),
        filter(([before, now]) => before.isInternetReachable === false && now.isInternetReachable === true),
        // At that very moment a request may still fail.
        debounceTime(1000),
        // A start that is under way asks by itself.
        filter(() => run.current.closed && readStore(getIsInServiceMaintenance) === true),
        switchMap(() => actions.getServerStatus().pipe(catchError(ignoreLoggedError))),
      )
      .subscribe();
    const stops = [
      () => modalWatch.unsubscribe(),
      () => maintenanceWatch.unsubscribe(),
      SearchService.initialize(),
      APIWatcherService.addOnAPIOverloadedListener(() => {
        logger.info('Detected API Overload');
        actions.setServiceMaintenance(true);
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [actions, modals]);

  useOnAppStateChangeEffect(['active'], () => {
    if (phoneOS !== 'ios') return;
    PerformanceTracker.awaitAndTrack(
      'AppInitializer#useOnAppStateChangeEffect#requestTrackingPermissionIfNecessary',
      requestTrackingPermissionIfNecessary,
    ).catch(ignoreLoggedError);
  });

  return null;
});
