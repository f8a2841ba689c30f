import { useState } from 'react';
import { Dimensions } from 'react-native';
import { initialWindowMetrics, type Metrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { persistStore } from 'redux-persist';
import { PersistGate } from 'redux-persist/integration/react';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { useRenderTracking } from '@/core/api/useRenderTracking';
import { CurrentTimeProvider } from '@/core/device/CurrentTimeProvider';
import { LocationProvider } from '@/core/device/LocationProvider';
import { appStateStore } from '@/core/store/appStateStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { useBehaviorSubject } from '@/core/streams/useBehaviorSubject';
import { CartWatcherService } from '@/core/thunks/CartWatcherService';
import { platformWarnings } from '@/platform/runtime/platformWarnings';
import { setUnhandledErrorHandler } from '@/platform/runtime/setUnhandledErrorHandler';
import { loadFlagSdk } from '@/platform/vendors/loadFlagSdk';
import { FontSizeProvider } from '@/ui/base/FontSizeProvider';
import { useTypefaces } from '@/ui/base/useTypefaces';
import { ActiveModalProvider } from '@/ui/modals/ActiveModalProvider';
import { AlertHost } from '@/ui/modals/AlertHost';
import { PermissionRationaleProvider } from '@/ui/modals/PermissionRationaleProvider';
import { ToastHost } from '@/ui/modals/ToastHost';
import { ignoresStrayTaps } from '@/ui/screen/ignoresStrayTaps';
import { AppRenderer } from '../navigation/AppRenderer';
import { NoNetworkModal } from '../notices/NoNetworkModal';
import { RedirectModal } from '../notices/RedirectModal';
import { TabTraysProvider } from '../tabBar/TabTraysProvider';
import { AppErrorBoundary } from './AppErrorBoundary';
import { AppInitializer } from './AppInitializer';
import { AppLifecycleManager } from './AppLifecycleManager';
import { Splash } from './Splash';
import { defineShortcuts } from './useAppShortcuts';

setUnhandledErrorHandler((error, isFatal) => {
  logger.error(`Global unhandled ${isFatal ? 'fatal error' : 'error'}`, error);
  logger.flushInBackground();
});
platformWarnings.setHandler((message, error) => logger.warn(message, error));
defineShortcuts();
const persistor = persistStore(appStateStore);
StateStoreHolder.setGlobalStore(appStateStore);
StateStoreHolder.setGlobalPersistor(persistor);
CartWatcherService.initialize();
void loadFlagSdk();

// A browser reports its metrics late; without initial ones nothing would render until then.
const wholeWindow: Metrics = {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

export function App() {
  useRenderTracking('App');
  const [isInitialized, setIsInitialized] = useState(false);
  const [isRefreshingPricingState, setIsRefreshingPricingState] = useState(false);
  const networkState = useBehaviorSubject(APIClient.networkStateService.currentNetworkState$);
  const canRenderText = useTypefaces();
  return (
    <AppErrorBoundary>
      <Provider store={appStateStore}>
        <FontSizeProvider>
          <SafeAreaProvider initialMetrics={initialWindowMetrics ?? wholeWindow} {...ignoresStrayTaps}>
            <LocationProvider>
              <CurrentTimeProvider>
                <TabTraysProvider>
                  <PersistGate persistor={persistor}>
                    <ActiveModalProvider>
                      <PermissionRationaleProvider>
                        <AppInitializer isInitialized={isInitialized} setIsInitialized={setIsInitialized} />
                        <AppLifecycleManager setIsRefreshingPricingState={setIsRefreshingPricingState} />
                        {canRenderText && (
                          <>
                            <AppRenderer
                              isRefreshingPricingState={isRefreshingPricingState}
                              networkState={networkState}
                              isInitialized={isInitialized}
                            />
                            <NoNetworkModal networkState={networkState} />
                            <RedirectModal />
                          </>
                        )}
                      </PermissionRationaleProvider>
                    </ActiveModalProvider>
                    <ToastHost />
                    <AlertHost />
                  </PersistGate>
                  <Splash />
                </TabTraysProvider>
              </CurrentTimeProvider>
            </LocationProvider>
          </SafeAreaProvider>
        </FontSizeProvider>
      </Provider>
    </AppErrorBoundary>
  );
}
