import { observableFromAsync } from '@client/core/streams/observableFromAsync';
import { type Observable, Subscription, switchMap, timer } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { PerformanceTracker } from '@/core/api/PerformanceTracker';
import { ProductService } from '@/core/catalog/ProductService';
import { AppConfigService } from '@/core/config/AppConfigService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import type { References } from '@/core/store/config';
import type { AppStore } from '@/core/store/RootState';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { clearStateOnFirstLaunch } from '@/core/thunks/appLifecycleActions';
import { fetchFreeShippingThreshold } from '@/core/thunks/cartActions';
import { getSourceUrl, setReferences } from '@/core/thunks/configActions';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { verifyIdentityProtectedRoutes } from '../navigation/verifyIdentityProtectedRoutes';
import { APIWatcherService } from './APIWatcherService';
import { IdentityService } from './IdentityService';
import { RemoteMaintenanceError } from './RemoteMaintenanceError';
import { requestTrackingPermissionIfNecessary } from './requestTrackingPermissionIfNecessary';
import {
  initializeDyScan,
  initializeQuantumMetric,
  initializeTealium,
  initializeWunderkind,
} from './startSdks';
import { unsubscribeSafely } from './unsubscribeSafely';

/** Background loading waits this long, so that it doesn't compete with the first screen. */
const BACKGROUND_DELAY = 1000;

/** The latest run's background loads; the next run cancels them first. */
let initAppSubscriptions: Subscription | undefined;

/**
 * Prepares the app for its first screen: checks whether the shop is open and who the user is. Everything else
 * is only started here, not awaited.
 */
export const initApp = (): Observable<void> =>
  observableFromAsync(async (waitFor) => {
    releaseStaleResourcesIfAny();
    const { dispatch } = StateStoreHolder.store as AppStore;

    await PerformanceTracker.awaitAndTrack('initApp#clearStateOnFirstLaunch', () =>
      dispatch(clearStateOnFirstLaunch()),
    ).catch(logAndThrow('clearStateOnFirstLaunch failed'));

    // Called before the first request, which can find that the stored user's session has ended.
    const identity$ = IdentityService.init();
    const isInMaintenance$ = LaunchDarklyService.retrieveFlag$(
      LaunchDarklyFlags.EnableMaintenanceMode,
      false,
    );
    if (await waitFor(isInMaintenance$)) throw new RemoteMaintenanceError();

    await PerformanceTracker.awaitAndTrack('initApp#IdentityService.init', () => waitFor(identity$)).catch(
      logAndThrow('Failed to initialise identity'),
    );

    addReleasableResource(
      LaunchDarklyService.retrieveFlag$(LaunchDarklyFlags.EnableNrLogsRequestLogging, false).subscribe(
        (isOn) => APIClient.api.setRequestLogging(isOn),
      ),
    );
    addReleasableResource(timer(BACKGROUND_DELAY).subscribe(() => loadInBackground(dispatch)));
    verifyIdentityProtectedRoutes();

    await PerformanceTracker.awaitAndTrack(
      'initApp#requestTrackingPermissionIfNecessary',
      requestTrackingPermissionIfNecessary,
    );
    initializeQuantumMetric();
    void initializeTealium();
    void AccessibilityService.init();
    initializeDyScan();
    void initializeWunderkind();
  });

const addReleasableResource = (subscription: Subscription) => initAppSubscriptions?.add(subscription);

function releaseStaleResourcesIfAny(): void {
  unsubscribeSafely(initAppSubscriptions, 'initAppSubscriptions');
  initAppSubscriptions = new Subscription();
}

function loadInBackground(dispatch: AppStore['dispatch']): void {
  const { EnableAutomaticMaintenanceMode, References } = LaunchDarklyFlags;
  void LaunchDarklyService.retrieveFlag(EnableAutomaticMaintenanceMode, false).then((isOn) =>
    isOn ? APIWatcherService.observeTooManyFailedRequests() : undefined,
  );
  void LaunchDarklyService.retrieveFlag<References>(References, AppConfigService.defaultReferences).then(
    (references) => dispatch(setReferences(references)),
  );
  const error = (failure: unknown) => logger.warn('A background load failed', failure);
  const loads: (() => Observable<unknown>)[] = [
    () => dispatch(getSourceUrl()),
    () => ProductService.getProductBrands(),
    () => dispatch(fetchFreeShippingThreshold()),
  ];
  // Each starts in a task of its own, so that a tap can be handled between them.
  for (const load of loads) addReleasableResource(timer(0).pipe(switchMap(load)).subscribe({ error }));
}

const logAndThrow = (message: string) => (error: unknown) => {
  logger.error(message, error);
  throw error;
};
