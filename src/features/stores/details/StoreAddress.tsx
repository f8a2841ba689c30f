import type { Store } from '@client/contract/vehicles/store';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

interface Props {
  store: Store;
  addressContainerStyle?: StyleProp<ViewStyle>;
  addressStyle?: StyleProp<TextStyle>;
  /** The style of the row with city, state and ZIP code. */
  addressInfoStyle?: StyleProp<ViewStyle>;
  addressInfoTextStyle?: StyleProp<TextStyle>;
}

/** A store's street address, above its city, state and ZIP code. */
export function StoreAddress({
  store: { address, city, state, zip },
  addressContainerStyle,
  addressStyle,
  addressInfoStyle,
  addressInfoTextStyle,
}: Props) {
  const infoStyle = [styles.info, addressInfoTextStyle];
  return (
    <View style={addressContainerStyle}>
      <ScaledText
        accessibilityLabel={`Store Address ${address}`}
        numberOfLines={1}
        enlargedLines={2}
        style={[styles.address, addressStyle]}
      >
        {address}
      </ScaledText>
      <View style={[styles.row, addressInfoStyle]}>
        <ScaledText accessibilityLabel={`Store City ${city}`} style={infoStyle}>{`${city}, `}</ScaledText>
        <ScaledText accessibilityLabel={`Store State ${state}`} style={infoStyle}>{`${state} `}</ScaledText>
        <ScaledText accessibilityLabel={`Store Zip Code ${zip}`} style={infoStyle}>
          {zip}
        </ScaledText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  address: { ...typography.smallBold, lineHeight: scale(24), color: palette.orvaneBlack },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  info: { ...typography.captionLabel, color: palette.orvaneBlack },
});
