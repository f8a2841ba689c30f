import type { StoreBanner } from '@client/contract/vehicles/store';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { BrindlexPin, ORVPin, StorePinOutline } from '@/ui/icons/mapIcons';

const size = { width: scale(40), height: scale(48) };
export const storePinHeight = size.height;

/** A store's pin on the map, in the look of its brand. */
export function StorePin({ banner, isSelected = false }: { banner: StoreBanner; isSelected?: boolean }) {
  const Pin = banner === 'ORV' ? ORVPin : BrindlexPin;
  return (
    // Android takes a picture of this view for the marker, so it must not be flattened away.
    <View collapsable={false} style={size}>
      <Pin {...size} />
      {isSelected && (
        <View style={StyleSheet.absoluteFill}>
          <StorePinOutline {...size} />
        </View>
      )}
    </View>
  );
}
