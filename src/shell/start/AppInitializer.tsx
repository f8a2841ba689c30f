import { memo, useEffect, useLayoutEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { animationFrameScheduler, asyncScheduler, observeOn, Subscription, timer } from 'rxjs';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { PerformanceTracker } from '@/core/api/PerformanceTracker';
import { SearchService } from '@/core/catalog/SearchService';
import { LocationService } from '@/core/device/LocationService';
import { PermissionService } from '@/core/device/PermissionService';
import { getIsInMaintenance, getIsInServiceMaintenance } from '@/core/store/config';
import { readStore } from '@/core/store/readStore';
import { useActions } from '@/core/store/useActions';
import { useCleanup } from '@/core/streams/useCleanup';
import { hideSplash, showSplash } from '@/core/thunks/appLifecycleActions';
import { getServerStatus, setRemoteMaintenance, setServiceMaintenance } from '@/core/thunks/configActions';
import { phoneOS } from '@/platform/device/phone';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { RemoteMaintenanceError } from '../notices/RemoteMaintenanceError';
import { APIWatcherService } from './APIWatcherService';
import { IdentityService } from './IdentityService';
import { requestTrackingPermissionIfNecessary } from './requestTrackingPermissionIfNecessary';
import { startUp } from './startUp';

const SPLASH_END = 300;

/** What a slow phone still draws by then is in the next frame, which stands when the task after it begins. */
const firstScreenIsDrawn$ = timer(SPLASH_END).pipe(
  observeOn(animationFrameScheduler),
  observeOn(asyncScheduler),
);

const creators = { showSplash, hideSplash, setRemoteMaintenance, setServiceMaintenance, getServerStatus };

interface Props {
  isInitialized: boolean;
  setIsInitialized: (isInitialized: boolean) => void;
}

/** Starts the app behind the splash screen; again whenever maintenance begins or ends, until it has succeeded. */
export const AppInitializer = memo(function AppInitializer({ isInitialized, setIsInitialized }: Props) {
  const isInMaintenance = useSelector(getIsInMaintenance);
  const actions = useActions(creators);
  const cleanup = useCleanup();
  const run = useRef(Subscription.EMPTY);
  const splashEnd = useRef(Subscription.EMPTY);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the maintenance alone starts another run
  useLayoutEffect(() => {
    if (isInitialized) return;
    // One that is still trying makes room.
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
        // Set by a try that failed before this one, it would keep the user out.
        if (readStore(getIsInServiceMaintenance)) {
          cleanup.add(actions.getServerStatus().subscribe({ error: () => {} }));
        }
      },
      onLinkPostponed(follow$) {
        cleanup.add(follow$.subscribe({ error: (error) => logger.error('Error following a link', error) }));
      },
      onEnd(openingUrl) {
        splashEnd.current = firstScreenIsDrawn$.subscribe(() => {
          AnalyticsService.trackAppLaunch(openingUrl);
          actions.hideSplash();
        });
      },
    }).subscribe({ error: () => {} }); // onFailure has dealt with it
    cleanup.add(run.current);
  }, [isInMaintenance]);

  useEffect(() => {
    APIWatcherService.addOnAPIOverloadedListener(() => {
      logger.info('Detected API Overload');
      actions.setServiceMaintenance(true);
    });
    SearchService.initialize();
    return () => {
      SearchService.destroy();
      APIWatcherService.destroy();
      IdentityService.releaseResources();
      AccessibilityService.releaseResources();
      APIClient.networkStateService.releaseResources();
      LinkingService.releaseResources();
      PermissionService.releaseResources();
      LocationService.releaseResource();
    };
  }, [actions]);

  useOnAppStateChangeEffect(['active'], () => {
    if (phoneOS !== 'ios') return;
    PerformanceTracker.awaitAndTrack(
      'AppInitializer#useOnAppStateChangeEffect#requestTrackingPermissionIfNecessary',
      requestTrackingPermissionIfNecessary,
    ).catch(() => {}); // logged by the tracker
  });

  return null;
});
