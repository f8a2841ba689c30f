import { useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { useTask } from '@/core/streams/useTask';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LinkButton } from '@/ui/controls/LinkButton';

type State = 'asking' | 'open' | 'unreachable';

/** Says whether the shop answers. */
export function ShopState() {
  const { state, ask } = useShopState();
  return (
    <View style={styles.line} accessibilityLiveRegion="polite">
      {state === 'asking' && <ActivityIndicator color={palette.darkGray} accessibilityLabel="Loading" />}
      {state === 'open' && <ScaledText style={styles.text}>The shop is open.</ScaledText>}
      {state === 'unreachable' && (
        <>
          <ScaledText style={styles.text}>The shop can’t be reached.</ScaledText>
          <LinkButton onPress={ask}>Try again</LinkButton>
        </>
      )}
    </View>
  );
}

function useShopState() {
  const [state, setState] = useState<State>('asking');
  const [run] = useTask();
  const ask = useCallback(() => {
    setState('asking');
    run(() => APIClient.serverStatus.getServerStatus(), {
      next: () => setState('open'),
      error: () => setState('unreachable'),
    });
  }, [run]);
  useEffect(ask, [ask]);
  return { state, ask };
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', gap: scale(8), padding: scale(24) },
  text: { ...typography.smallLabel, color: palette.mediumVoid },
});
