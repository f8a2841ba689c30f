import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useTypefaces } from '@/ui/base/useTypefaces';
import { RootNavigator } from '../navigation/RootNavigator';

export function App() {
  if (!useTypefaces()) return null;
  return (
    <SafeAreaProvider>
      <RootNavigator />
    </SafeAreaProvider>
  );
}
