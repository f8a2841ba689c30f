import { trackOpenedScreens } from '@/core/navigation/openedScreens';
import type { RouteParams } from '@/core/navigation/routeParams';
import type { ScreenEntry } from './createScreenTable';
import { IdentityProtectedArea } from './IdentityProtectedArea';
import { rootScreens } from './rootScreens';
import { createRootStack, rootStackProps } from './rootStack';

const Stack = createRootStack<RouteParams>();

const buildScreen = (
  Screen: typeof Stack.Screen,
  { name, component, screenOptions, identityProtected, getIdentityProtectedOptions }: ScreenEntry,
) =>
  identityProtected ? (
    <Screen key={name} name={name} options={screenOptions}>
      {({ route }) => (
        <IdentityProtectedArea component={component} {...getIdentityProtectedOptions?.(route)} />
      )}
    </Screen>
  ) : (
    <Screen key={name} name={name} component={component} options={screenOptions} />
  );

const screens = rootScreens.map((entry) => buildScreen(Stack.Screen, entry));

/** The one stack that holds all screens. */
export const RootNavigator = () => (
  <Stack.Navigator {...rootStackProps} screenListeners={trackOpenedScreens} initialRouteName="Home">
    {screens}
  </Stack.Navigator>
);
