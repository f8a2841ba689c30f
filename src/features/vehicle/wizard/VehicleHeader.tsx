import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { BackButton } from '@/ui/screen/BackButton';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';

type VehicleHeaderProps = {
  title: string;
  /** Android's back key calls it too, even while the buttons are disabled. */
  navigateBack: () => void;
  buttonLabel: string;
  onButtonPress: () => void;
  buttonTextStyle?: StyleProp<TextStyle>;
  disableButtons?: boolean;
  /** Of the text button while it is disabled. */
  disabledStyle?: StyleProp<ViewStyle>;
};

/** The header of the screens around a vehicle: a way back, a title, and a button with a text. */
export function VehicleHeader({
  title,
  navigateBack,
  buttonLabel,
  onButtonPress,
  buttonTextStyle,
  disableButtons = false,
  disabledStyle,
}: VehicleHeaderProps) {
  return (
    <BaseHeaderLayout>
      <BackButton onPress={navigateBack} disabled={disableButtons} />
      <ScaledText accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </ScaledText>
      <TouchableBlock
        label={buttonLabel}
        accessibilityLabel={`${buttonLabel} Button`}
        onPress={onButtonPress}
        disabled={disableButtons}
        style={styles.button}
        textStyle={buttonTextStyle}
        disabledStyle={[styles.disabledButton, disabledStyle]}
      />
    </BaseHeaderLayout>
  );
}

const styles = StyleSheet.create({
  title: {
    flex: 1,
    fontSize: scaleFont(16),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(24),
    color: palette.orvaneVoid,
  },
  // A browser takes 0 alone for no width at all.
  button: {
    flex: 0,
    flexBasis: 'auto',
    flexShrink: 0,
    paddingHorizontal: scale(8),
    backgroundColor: palette.transparent,
  },
  disabledButton: { backgroundColor: palette.transparent },
});
