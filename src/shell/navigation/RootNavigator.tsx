import { getPathFromState, type LinkingOptions, NavigationContainer } from '@react-navigation/native';
import { Suspense } from 'react';
import type { RouteParams } from '@/core/navigation/routeParams';
import { homeScreens } from '@/features/home/screens';
import { createRootStack, rootStackProps } from './rootStack';

const Stack = createRootStack<RouteParams>();

// Gives each screen an address in the browser preview; a screen that is not listed would reload to the first one.
const linking: LinkingOptions<RouteParams> = {
  prefixes: [],
  config: { screens: { Home: '' } },
  // Functions among the parameters would stand in the address with their source text.
  getPathFromState: (state, options) => getPathFromState(JSON.parse(JSON.stringify(state)), options),
};

export function RootNavigator() {
  return (
    <NavigationContainer linking={linking} documentTitle={{ formatter: () => 'ORVMobile' }}>
      <Stack.Navigator {...rootStackProps} screenLayout={({ children }) => <Suspense>{children}</Suspense>}>
        <Stack.Screen name="Home" component={homeScreens.Home} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}
