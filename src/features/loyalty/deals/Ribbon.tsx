import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { RibbonFold } from '@/ui/icons/membershipIcons';

const foldWidth = scale(4);
const foldHeight = scale(8);
const height = scale(32);

interface Props {
  label: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A yellow flag that folds around the left edge of a card. */
export function Ribbon({ label, style, textStyle }: Props) {
  return (
    <View style={style}>
      <View style={styles.flag}>
        <View style={styles.box}>
          <ScaledText numberOfLines={1} style={[styles.label, textStyle]}>
            {label}
          </ScaledText>
        </View>
        <View style={styles.slant} />
      </View>
      <View style={styles.fold}>
        <RibbonFold width={foldWidth} height={foldHeight} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  flag: { flexDirection: 'row' },
  box: {
    flexShrink: 1,
    justifyContent: 'center',
    height,
    paddingLeft: scale(12),
    paddingRight: scale(4),
    borderTopLeftRadius: scale(8),
    backgroundColor: palette.orvaneYellow,
  },
  label: { ...typography.captionDemi, textTransform: 'uppercase', color: palette.neutralGray },
  slant: {
    borderTopWidth: height,
    borderRightWidth: height / 2,
    borderTopColor: palette.orvaneYellow,
    borderRightColor: palette.transparent,
  },
  fold: { width: scale(3), height: foldHeight / 2 },
});
