import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { appStateStore } from '@/core/store/appStateStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { useTypefaces } from '@/ui/base/useTypefaces';
import { RootNavigator } from '../navigation/RootNavigator';

StateStoreHolder.setGlobalStore(appStateStore);

export function App() {
  if (!useTypefaces()) return null;
  return (
    <Provider store={appStateStore}>
      <SafeAreaProvider>
        <RootNavigator />
      </SafeAreaProvider>
    </Provider>
  );
}
