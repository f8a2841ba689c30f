import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ComponentType, lazy, Suspense, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { trackOpenedScreens } from '@/core/navigation/openedScreens';
import { actions } from '@/core/store/appLifecycle';
import { createAppStateStore } from '@/core/store/createAppStateStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { FontSizeProvider } from '../base/FontSizeProvider';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { useTypefaces } from '../base/useTypefaces';
import { ActiveModalProvider } from '../modals/ActiveModalProvider';
import { AlertHost } from '../modals/AlertHost';
import { PermissionRationaleProvider } from '../modals/PermissionRationaleProvider';
import { ToastHost } from '../modals/ToastHost';

// Each piece is a separate chunk, so a broken one doesn't affect the others.
declare const require: {
  context(folder: string, deep: boolean, names: RegExp, mode: 'lazy'): Pieces;
};
type Pieces = { (path: string): Promise<Record<string, ComponentType>>; keys(): string[] };
const pieces = require.context('../..', true, /\.gallery\.tsx$/, 'lazy');

const paths = new Map(pieces.keys().map((path) => [path.replace(/^.*\/|\.gallery\.tsx$/g, ''), path]));
const names = [...paths.keys()];

const asked = new URLSearchParams(location.search);
const fontSize = asked.get('font') ?? '100';
const width = asked.get('width') ?? 'phone';
const os = asked.get('os') ?? 'android';
const piece = location.pathname.split('/')[2] || names[0] || '';

const open = (changes: { piece?: string; font?: string; width?: string; os?: string }) => {
  const { piece: name, ...settings } = { piece, font: fontSize, width, os, ...changes };
  // A full page load, because style sizes and the frame around the app are fixed at load time.
  (top ?? window).location.href = `/gallery/${name}?${new URLSearchParams(settings)}`;
};

const Piece = lazy(async () => ({ default: (await pieces(paths.get(piece) ?? ''))[piece] as ComponentType }));
const Stack = createStackNavigator();

/**
 * Shows pieces of the app in their states, in the browser preview at `/gallery/<Name>?font=150&width=tablet`. Each has a
 * file `<Name>.gallery.tsx` in any folder that exports a component of that name.
 */
export function Showcase() {
  const [store] = useState(() => {
    const created = createAppStateStore();
    created.dispatch(actions.updateFontSizePercentage(Number(fontSize)));
    StateStoreHolder.setGlobalStore(created);
    return created;
  });
  if (!useTypefaces()) return null;
  return (
    <Provider store={store}>
      <FontSizeProvider>
        <SafeAreaProvider>
          <ActiveModalProvider>
            <PermissionRationaleProvider>
              <NavigationContainer>
                <Stack.Navigator
                  screenListeners={trackOpenedScreens}
                  screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}
                >
                  <Stack.Screen name={piece} component={Page} />
                </Stack.Navigator>
              </NavigationContainer>
            </PermissionRationaleProvider>
          </ActiveModalProvider>
          <ToastHost />
          <AlertHost />
        </SafeAreaProvider>
      </FontSizeProvider>
    </Provider>
  );
}

function Page() {
  return (
    <>
      <View style={styles.bar}>
        <Choice values={names} chosen={piece} onChoose={(name) => open({ piece: name })} />
        <View style={styles.settings}>
          <Choice values={['100', '150']} chosen={fontSize} onChoose={(font) => open({ font })} />
          <Choice
            values={['phone', 'tablet']}
            chosen={width}
            onChoose={(wanted) => open({ width: wanted })}
          />
          <Choice values={['android', 'ios']} chosen={os} onChoose={(wanted) => open({ os: wanted })} />
        </View>
      </View>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Suspense>
          <Piece />
        </Suspense>
      </ScrollView>
    </>
  );
}

type ChoiceProps = { values: string[]; chosen: string; onChoose: (value: string) => void };

function Choice({ values, chosen, onChoose }: ChoiceProps) {
  return (
    <View style={styles.choice}>
      {values.map((value) => (
        <ScaledText
          key={value}
          accessibilityRole="button"
          aria-current={value === chosen}
          maxFontSizeScaleFactor={1}
          onPress={() => onChoose(value)}
          style={[styles.value, value === chosen && styles.chosen]}
        >
          {value}
        </ScaledText>
      ))}
    </View>
  );
}

// The gallery's own controls aren't scaled: they are tools, not exhibits.
const styles = StyleSheet.create({
  bar: { padding: 8, gap: 6, backgroundColor: palette.neutralGray },
  settings: { flexDirection: 'row', gap: 16 },
  choice: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  value: { paddingHorizontal: 8, paddingVertical: 3, borderRadius: 4, fontSize: 12, color: palette.mildGray },
  chosen: { backgroundColor: palette.orvaneYellow, color: palette.orvaneBlack },
  page: { flex: 1, backgroundColor: palette.slightGray },
  content: { padding: 16, paddingBottom: 64 },
});
