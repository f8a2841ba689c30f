import type { Store } from '@client/contract/vehicles/store';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Map as StoreMap } from './Map';

/** The still map of one store. It reaches under the header above it and the selection tab below. */
export function StoreDetailsMap({ store }: { store: Store }) {
  const stores = useMemo(() => [store], [store]);
  const hasLargeText = useFontSizeScaleFactor() > 1;
  return (
    <View style={[styles.area, hasLargeText && styles.low]}>
      <StoreMap stores={stores} a11yHidden />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: scale(264), marginTop: -scale(16), marginBottom: -scale(40), pointerEvents: 'none' },
  // The map doesn't scroll away, and would leave a small phone only a few lines of enlarged text.
  low: { height: scale(168) },
});
