import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { BackButton } from '@/ui/screen/BackButton';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';

interface Props {
  title: string;
  /** Android's back key calls it too, even while the buttons are disabled. */
  navigateBack: () => void;
  buttonLabel: string;
  onButtonPress: () => void;
  buttonTextStyle?: StyleProp<TextStyle>;
  disableButtons?: boolean;
  /** The style of the text button while it is disabled. */
  disabledStyle?: StyleProp<ViewStyle>;
}

/** The header of the vehicle screens: back button, title and a text button. */
export function VehicleHeader({
  title,
  navigateBack,
  buttonLabel,
  onButtonPress,
  buttonTextStyle,
  disableButtons = false,
  disabledStyle,
}: Props) {
  return (
    <BaseHeaderLayout>
      <BackButton onPress={navigateBack} disabled={disableButtons} />
      <ScaledText accessibilityRole="header" aria-level={1} numberOfLines={1} style={styles.title}>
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
  title: { ...typography.bodyDemi, flex: 1 },
  button: {
    ...ownSize,
    flexShrink: 0,
    paddingHorizontal: scale(8),
    backgroundColor: palette.transparent,
  },
  disabledButton: { backgroundColor: palette.transparent },
});
