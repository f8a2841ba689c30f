import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';
import { Price } from '@/ui/display/Price';
import { InfoIcon } from '@/ui/icons/commonIcons';

interface Props {
  price?: number;
  onPress: () => void;
  iconSize?: number;
  /** Puts the amount below the label. */
  concise?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

const defaultIconSize = scale(12);
const hitSlop = { top: scale(5), right: scale(5), bottom: 0, left: 0 };

/** The deposit on a part that can be returned for recycling. */
export function CorePrice({
  price = 0,
  onPress,
  iconSize = defaultIconSize,
  concise,
  style,
  textStyle,
}: Props) {
  const text = { maxFontSizeScaleFactor: 1.2, style: [styles.text, textStyle] };
  return (
    <Touchable onPress={onPress} hitSlop={hitSlop} style={[concise ? styles.column : styles.line, style]}>
      <ScaledText {...text} testID="Core Charge">
        {'Refundable Core\u00a0'}
      </ScaledText>
      <View style={styles.amount}>
        <ScaledText {...text}>+</ScaledText>
        <Price {...text} price={price} style={[text.style, styles.beforeIcon]} />
        <InfoIcon width={iconSize} height={iconSize} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
  },
  column: { alignSelf: 'flex-start' },
  amount: { flexDirection: 'row', alignItems: 'center' },
  text: { ...typography.captionDemi, lineHeight: scale(20) },
  beforeIcon: { marginRight: scale(4) },
});
