import { memo, useEffect } from 'react';
import {
  catchError,
  defer,
  distinctUntilChanged,
  EMPTY,
  exhaustMap,
  filter,
  lastValueFrom,
  Subscription,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { KochavaService } from '@/core/analytics/KochavaService';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { useLocation } from '@/core/device/useLocation';
import { defaultMinAppVersion, type FlagOf, LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { MarketingCloudUrlHandler } from '@/core/push/MarketingCloudUrlHandler';
import { useMobilePushAttributeChanges } from '@/core/push/useMobilePushAttributeChanges';
import { getIsInRemoteMaintenance, getIsInServiceMaintenance } from '@/core/store/config';
import { readStore } from '@/core/store/readStore';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useCleanup } from '@/core/streams/useCleanup';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { updateAppLifecycleId } from '@/core/thunks/appLifecycleActions';
import { CartService } from '@/core/thunks/CartService';
import { getPartialOrderItems } from '@/core/thunks/cartActions';
import { getServerStatus, setIsVersionSupported, setRemoteMaintenance } from '@/core/thunks/configActions';
import { phoneOS } from '@/platform/device/phone';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { rootScreens } from '../navigation/rootScreens';
import { APIWatcherService } from './APIWatcherService';
import { isSupportedAppVersion } from './appVersion';
import { reestablishPricingState } from './reestablishPricingState';

const {
  EnableAutomaticMaintenanceMode,
  EnableFirebaseEventDataCollection,
  EnableKochavaEventDataCollection,
  EnableMaintenanceMode,
  MinVersion,
} = LaunchDarklyFlags;

/** How long the spinner covers a screen whose prices have changed. */
const REFRESH_TIME = 1000;

/** The longest that it covers a screen whose prices are awaited: a hanging request takes a minute. */
const LONGEST_COVER = 8000;

function isScreenKept() {
  const openName = NavigationInspectorService.getCurrentRouteName();
  return !rootScreens.find(({ name }) => name === openName)?.reopenOnReturn;
}

const creators = {
  getPartialOrderItems,
  getServerStatus,
  setIsVersionSupported,
  setRemoteMaintenance,
  updateAppLifecycleId,
};

interface Props {
  setIsRefreshingPricingState: (isRefreshing: boolean) => void;
}

/** Keeps the app in sync with the flags, and with whatever changed while it was in the background. */
export const AppLifecycleManager = memo(function AppLifecycleManager({ setIsRefreshingPricingState }: Props) {
  const actions = useActions(creators);
  const cleanup = useCleanup();
  const { enabled: isLocationEnabled = false } = useLocation();

  useEffect(() => {
    const watches = new Subscription();
    const watch = <Value,>(flag: FlagOf<Value>, defaultValue: Value, apply: (value: Value) => void) =>
      watches.add(LaunchDarklyService.retrieveAndWatchFlag$(flag, defaultValue).subscribe(apply));
    watch(MinVersion, defaultMinAppVersion, (version) =>
      actions.setIsVersionSupported(isSupportedAppVersion(version)),
    );
    watch(EnableMaintenanceMode, false, actions.setRemoteMaintenance);
    watch(EnableFirebaseEventDataCollection, false, AnalyticsService.setIsFirebaseDataCollectionEnabled);
    watches.add(trackWithKochava$.subscribe());
    watches.add(
      CartService.refreshPartialItems$
        .pipe(switchMap(() => actions.getPartialOrderItems().pipe(catchError(ignoreLoggedError))))
        .subscribe(),
    );
    // What the open screens have requested in vain would stay missing on them.
    watches.add(
      lostConnectionsRestored$.subscribe(() => {
        announcePriceChange();
        networkIsBack$.next();
      }),
    );
    MarketingCloudUrlHandler.listenAndHandleUrls();
    return () => {
      watches.unsubscribe();
      MarketingCloudUrlHandler.stopListening();
    };
  }, [actions]);

  useEffect(() => wunderkind.setLocationTrackingEnabled(isLocationEnabled), [isLocationEnabled]);
  useMobilePushAttributeChanges();

  useOnAppStateChangeEffect(['active'], async () => {
    logger.info('App lifecycle manager: reestablishing pricing state');
    let cover = Subscription.EMPTY;
    try {
      const wasInvalid = await APIClient.auth.pricingState.stateIsInvalidOrExpired();
      // Valid prices may stay visible until new ones arrive.
      if (wasInvalid && !isScreenKept()) {
        setIsRefreshingPricingState(true);
        cover = timer(LONGEST_COVER).subscribe(() => setIsRefreshingPricingState(false));
      }
      const result = await lastValueFrom(
        reestablishPricingState(UserStateRepositoryImpl.userProfile$.value?.userId),
      );
      const hasChanged = result?.status === 'created' || result?.status === 'updated';
      // Checked again: the shopper, or a link, may have opened another screen meanwhile.
      const mustReplace = hasChanged && !isScreenKept();
      // Replaced first, the old screen doesn't load everything once more.
      if (mustReplace) NavigationService.refresh();
      if (hasChanged) announcePriceChange();
      if (mustReplace && !wasInvalid) {
        setIsRefreshingPricingState(true);
        cleanup.add(timer(REFRESH_TIME).subscribe(() => setIsRefreshingPricingState(false)));
        return;
      }
    } catch (error) {
      logger.error('Unable to reestablish pricing state', error);
    } finally {
      cover.unsubscribe();
    }
    setIsRefreshingPricingState(false);
  });

  useOnAppStateChangeEffect([phoneOS === 'ios' ? 'inactive' : 'background'], async () => {
    if (await LaunchDarklyService.retrieveFlag(EnableAutomaticMaintenanceMode, false)) {
      APIWatcherService.stopObservingTooManyFailingRequests();
    }
    void LaunchDarklyService.flush();
    logger.flushInBackground();
    AnalyticsService.trackGAEvent({
      category: EventCategory.AppLifecycle,
      action: 'inactive',
      label: 'click',
    });
  });

  useOnAppStateChangeEffect(['active', 'background', 'inactive'], (state) =>
    logger.info(`App state changed to ${state}`),
  );

  useOnAppStateChangeEffect(['active'], async () => {
    if (readStore(getIsInServiceMaintenance)) {
      cleanup.add(actions.getServerStatus().subscribe({ error: ignoreLoggedError }));
    }
    if (readStore(getIsInRemoteMaintenance)) {
      actions.setRemoteMaintenance(await LaunchDarklyService.retrieveFlag(EnableMaintenanceMode, false));
    }
    if (await LaunchDarklyService.retrieveFlag(EnableAutomaticMaintenanceMode, false)) {
      await APIWatcherService.observeTooManyFailedRequests();
    }
  });

  useOnAppStateChangeEffect(['active'], () => actions.updateAppLifecycleId());

  return null;
});

/** Emits when the network is back after calls have failed for lack of it. */
const lostConnectionsRestored$ = defer(() => APIClient.api.response$).pipe(
  filter(
    ({ status }) =>
      status === undefined &&
      APIClient.networkStateService.currentNetworkState$.value.isInternetReachable === false,
  ),
  exhaustMap(() => APIClient.networkStateService.whenReachable$),
);

/** Runs the attribution tracker for the current user, as long as its flag is on. */
const trackWithKochava$ = defer(() => UserStateRepositoryImpl.userProfile$).pipe(
  switchMap((profile) =>
    profile
      ? LaunchDarklyService.retrieveAndWatchFlag$(EnableKochavaEventDataCollection, true).pipe(
          distinctUntilChanged(),
          tap((isEnabled) => KochavaService.configureOrShutdown(isEnabled, profile.userId, profile.email)),
        )
      : EMPTY,
  ),
);
