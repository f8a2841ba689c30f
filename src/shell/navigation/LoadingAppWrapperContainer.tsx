import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useRenderTracking } from '@/core/api/useRenderTracking';
import { NavigationHistoryProvider } from '@/core/navigation/NavigationHistoryProvider';
import { getIsSplashHidden } from '@/core/store/appLifecycle';
import { getIsSyncing } from '@/core/store/identity';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useCleanup } from '@/core/streams/useCleanup';
import { fetchFreeShippingThreshold } from '@/core/thunks/cartActions';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { palette } from '@/ui/base/palette';
import { KeyboardSpace } from '@/ui/modals/KeyboardSpace';
import { SafeAreaLayout } from '@/ui/modals/SafeAreaLayout';
import { Loading } from '@/ui/screen/Loading';
import { AccountLocked } from '../notices/AccountLocked';
import { ExpiredPassword } from '../notices/ExpiredPassword';
import { ReleaseNotesInAppMessage } from '../notices/ReleaseNotesInAppMessage';
import { useAppShortcuts } from '../start/useAppShortcuts';
import { AppNavigationContainer } from './AppNavigationContainer';
import { RootNavigator } from './RootNavigator';
import { useScreenChange } from './useScreenChange';
import { useSimpleViewTracking } from './useSimpleViewTracking';

const actions = { fetchFreeShippingThreshold };

// A constant element, so that a screen change doesn't re-render it.
const content = (
  <>
    <RootNavigator />
    <AccountLocked />
    <ExpiredPassword />
    <ReleaseNotesInAppMessage />
  </>
);

/** The app itself: its screens and the notices over them. */
export function LoadingAppWrapperContainer({
  isRefreshingPricingState,
}: {
  isRefreshingPricingState: boolean;
}) {
  useRenderTracking('LoadingAppWrapperContainer');
  const isSyncing = useSelector(getIsSyncing);
  const isSplashHidden = useSelector(getIsSplashHidden);
  const { currentRouteName, previousRouteName, onScreenChange } = useScreenChange();
  useSimpleViewTracking(currentRouteName);
  useAppShortcuts();

  const cleanup = useCleanup();
  const { fetchFreeShippingThreshold } = useActions(actions);
  useOnAppStateChangeEffect(['active'], () => {
    // On failure the old threshold stays.
    cleanup.add(fetchFreeShippingThreshold().subscribe({ error: ignoreLoggedError }));
  });

  return (
    <SafeAreaLayout>
      <KeyboardSpace>
        <Loading
          isLoading={isSplashHidden && (isSyncing || isRefreshingPricingState)}
          message={isSyncing ? 'Re-authenticating' : ''}
          backdropColor={palette.pure}
          noUnmount
          noUnmountStyle={styles.noUnmount}
        >
          <AppNavigationContainer onScreenChange={onScreenChange}>
            <NavigationHistoryProvider previousRouteName={previousRouteName}>
              {content}
            </NavigationHistoryProvider>
          </AppNavigationContainer>
        </Loading>
      </KeyboardSpace>
    </SafeAreaLayout>
  );
}

const styles = StyleSheet.create({ noUnmount: { opacity: 0 } });
