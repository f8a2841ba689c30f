import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { SearchDarkIcon } from '@/ui/icons/commonIcons';
import { BarcodeScanButton } from '../suggestions/BarcodeScanButton';

export const defaultSearchTitle = 'Search Orvane Auto Parts';

const iconSizeBig = scale(28);
const iconSizeSmall = scale(20);

interface Props {
  title: string;
  onPress: () => void;
  onBarcodeButtonPress?: () => void;
  withSearchIcon?: boolean;
  searchIconSize?: 'big' | 'small';
  accessibilityLabel?: string;
  activeOpacity?: number;
  /** The style of the row around the field. */
  buttonStyle?: StyleProp<ViewStyle>;
  /** The style of the field. */
  containerStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Looks like a search field, but is a button: typing happens on the search screen. */
export function SearchBox({
  title,
  onPress,
  onBarcodeButtonPress,
  withSearchIcon = true,
  searchIconSize = 'big',
  accessibilityLabel = 'Search Parts',
  activeOpacity = 0.6,
  buttonStyle,
  containerStyle,
  iconStyle,
  textStyle,
}: Props) {
  return (
    <View style={[styles.row, buttonStyle]}>
      <View style={[styles.field, containerStyle]}>
        {/* The label is here because screen readers skip that of a plain row. */}
        <Touchable
          accessibilityLabel={accessibilityLabel}
          activeOpacity={activeOpacity}
          onPress={onPress}
          style={styles.button}
        >
          {withSearchIcon && (
            <View style={iconStyle}>
              <Icon
                Image={SearchDarkIcon}
                imageSize={searchIconSize === 'big' ? iconSizeBig : iconSizeSmall}
              />
            </View>
          )}
          <ScaledText numberOfLines={1} style={[styles.title, textStyle]}>
            {title}
          </ScaledText>
        </Touchable>
        <BarcodeScanButton onPress={onBarcodeButtonPress} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  field: {
    flex: 1,
    flexDirection: 'row',
    height: scale(48),
    borderRadius: scale(4),
    backgroundColor: palette.lightGray,
  },
  button: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scale(8), paddingLeft: scale(12) },
  title: { ...typography.label, flex: 1, color: palette.mediumVoid },
});
