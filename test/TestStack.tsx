import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { trackOpenedScreens } from '@/core/navigation/openedScreens';
import { appRouter } from '@/shell/navigation/appRouter';

type Events = {
  transitionStart: { data: { closing: boolean } };
  transitionEnd: { data: { closing: boolean } };
};

type Props = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  StackNavigationState<ParamListBase>,
  object,
  Events,
  unknown
>;

/** The app's stack without native transitions: screens open at once, and covered ones stay mounted but hidden. */
function TestNavigator(props: Props) {
  const { state, navigation, descriptors, NavigationContent } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    Record<never, never>,
    object,
    Events
  >(StackRouter, {
    ...props,
    screenListeners: trackOpenedScreens,
    UNSTABLE_router: appRouter,
  });
  const openKey = state.routes[state.index]?.key;
  useEffect(() => {
    for (const type of ['transitionStart', 'transitionEnd'] as const) {
      navigation.emit({ type, target: openKey, data: { closing: false } });
    }
  }, [navigation, openKey]);
  return (
    <NavigationContent>
      {state.routes.map(({ key }) => (
        <View key={key} style={key === openKey ? styles.open : styles.covered}>
          {descriptors[key]?.render()}
        </View>
      ))}
    </NavigationContent>
  );
}

const styles = StyleSheet.create({ open: { flex: 1 }, covered: { display: 'none' } });

export const TestStack = createNavigatorFactory(TestNavigator)();
