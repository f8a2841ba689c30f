import type { Store } from '@client/contract/vehicles/store';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Map as StoreMap } from './Map';

/** The still map of one store. It reaches under the header above it and the selection tab below. */
export function StoreDetailsMap({ store }: { store: Store }) {
  const stores = useMemo(() => [store], [store]);
  return (
    <View style={styles.area}>
      <StoreMap stores={stores} a11yHidden />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: scale(264), marginTop: -scale(16), marginBottom: -scale(40), pointerEvents: 'none' },
});
