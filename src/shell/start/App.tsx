import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { appStateStore } from '@/core/store/appStateStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { useTypefaces } from '@/ui/base/useTypefaces';
import { ActiveModalProvider } from '@/ui/modals/ActiveModalProvider';
import { LoadingAppWrapperContainer } from '../navigation/LoadingAppWrapperContainer';
import { TabTraysProvider } from '../tabBar/TabTraysProvider';

StateStoreHolder.setGlobalStore(appStateStore);

export function App() {
  if (!useTypefaces()) return null;
  return (
    <Provider store={appStateStore}>
      <SafeAreaProvider>
        <TabTraysProvider>
          <ActiveModalProvider>
            <LoadingAppWrapperContainer isRefreshingPricingState={false} />
          </ActiveModalProvider>
        </TabTraysProvider>
      </SafeAreaProvider>
    </Provider>
  );
}
