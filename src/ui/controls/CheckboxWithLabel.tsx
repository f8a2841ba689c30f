import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { useFontSizeScaleFactor } from '../base/useFontSizeScaleFactor';
import { Checkbox } from './Checkbox';
import { inaccessible } from './viewUtils';

const lineHeight = scale(20);

interface Props {
  onPress?: () => void;
  selected?: boolean;
  text?: string;
  /** Adds an asterisk after the text. */
  isRequired?: boolean;
  disabled?: boolean;
  accessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** The style of the box. */
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

export function CheckboxWithLabel({
  onPress,
  selected,
  text = '',
  isRequired = false,
  disabled = false,
  accessibilityLabel = text,
  containerStyle,
  style,
  labelStyle,
}: Props) {
  // Centres the box on the first line at any font size setting.
  const marginTop = ((useFontSizeScaleFactor() - 1) * lineHeight) / 2;
  return (
    <View style={[styles.container, containerStyle]}>
      <Checkbox
        selected={selected}
        disabled={disabled}
        style={[{ marginTop }, style]}
        onPress={onPress}
        accessibilityLabel={accessibilityLabel}
      />
      <ScaledText
        {...inaccessible()}
        onPress={disabled ? undefined : onPress}
        style={[styles.label, labelStyle]}
      >
        {text}
        {isRequired && <ScaledText style={[styles.label, labelStyle, styles.asterisk]}>*</ScaledText>}
      </ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  container: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    alignSelf: 'stretch',
    paddingTop: scale(8),
    paddingBottom: scale(16),
  },
  label: {
    ...typography.body,
    flexShrink: 1,
    // A line is taller than the box, so that wrapped lines don't touch.
    marginVertical: -scale(2),
    paddingLeft: scale(8),
    lineHeight,
    color: palette.darkVoid,
  },
  asterisk: { paddingLeft: 0, color: palette.darkRed },
});
