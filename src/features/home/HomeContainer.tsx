import { useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { APIClient } from '@/core/api/APIClient';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';

type ShopState = 'asking' | 'open' | 'unreachable';

/** The first screen: says whether the shop answers. */
export function HomeContainer() {
  const { top } = useSafeAreaInsets();
  const { state, ask } = useShopState();
  return (
    <View style={styles.screen} testID="home">
      <View style={[styles.header, { paddingTop: top + scale(24) }]}>
        <ScaledText style={styles.brand} accessibilityRole="header">
          ORVMobile
        </ScaledText>
        <ScaledText style={styles.claim}>Parts that fit, at your store or at your door.</ScaledText>
      </View>
      <View style={styles.body} accessibilityLiveRegion="polite">
        {state === 'asking' && <ActivityIndicator color={palette.darkGray} accessibilityLabel="Loading" />}
        {state === 'open' && <ScaledText style={styles.message}>The shop is open.</ScaledText>}
        {state === 'unreachable' && (
          <>
            <ScaledText style={styles.message}>The shop can’t be reached.</ScaledText>
            <Pressable
              accessibilityRole="button"
              onPress={ask}
              style={({ pressed }) => [styles.button, pressed && styles.buttonPressed]}
            >
              <ScaledText style={styles.buttonLabel}>Try again</ScaledText>
            </Pressable>
          </>
        )}
      </View>
    </View>
  );
}

function useShopState() {
  const [state, setState] = useState<ShopState>('asking');
  const [attempt, setAttempt] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new attempt asks again
  useEffect(() => {
    setState('asking');
    const asking = APIClient.serverStatus.getServerStatus().subscribe({
      next: () => setState('open'),
      error: () => setState('unreachable'),
    });
    return () => asking.unsubscribe();
  }, [attempt]);
  const ask = useCallback(() => setAttempt((count) => count + 1), []);
  return { state, ask };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.pure },
  header: {
    padding: scale(24),
    backgroundColor: palette.orvaneYellow,
    borderBottomLeftRadius: scale(16),
    borderBottomRightRadius: scale(16),
  },
  brand: { fontSize: scale(34), fontWeight: '700', fontFamily: 'futurapt_cond', color: palette.orvaneBlack },
  claim: { marginTop: scale(4), fontSize: scale(16), color: palette.orvaneVoid },
  body: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: scale(24), gap: scale(24) },
  message: { fontSize: scale(18), color: palette.orvaneVoid, textAlign: 'center' },
  button: {
    minHeight: scale(48),
    paddingHorizontal: scale(32),
    justifyContent: 'center',
    borderRadius: scale(24),
    backgroundColor: palette.orvaneYellow,
  },
  buttonPressed: { opacity: 0.7 },
  buttonLabel: { fontSize: scale(16), fontWeight: '600', color: palette.orvaneVoid },
});
