import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import type { IconImage } from '../icons/drawIcon';
import { ButtonSpinner } from './ButtonSpinner';
import { Touchable, type TouchableProps } from './Touchable';

interface Props extends Omit<TouchableProps, 'children' | 'disabled'> {
  /** An element is rendered unchanged. */
  label: string | ReactElement;
  Icon?: IconImage;
  textStyle?: StyleProp<TextStyle>;
  rounded?: boolean;
  disabled?: boolean;
  isLoading?: boolean;
  disabledStyle?: StyleProp<ViewStyle>;
  disabledTextStyle?: StyleProp<TextStyle>;
}

/** A yellow button that fills the free space, unless its style has `ownSize`. */
export function TouchableBlock({
  label,
  Icon,
  style,
  textStyle,
  rounded,
  disabled,
  isLoading = false,
  disabledStyle,
  disabledTextStyle,
  ...rest
}: Props) {
  return (
    <Touchable
      aria-disabled={disabled}
      disabled={disabled}
      style={[
        styles.block,
        rounded && styles.rounded,
        style,
        disabled && styles.disabledBlock,
        disabled && disabledStyle,
      ]}
      {...rest}
    >
      {Icon && (
        <View style={styles.icon}>
          <Icon width={scale(16)} height={scale(16)} />
        </View>
      )}
      {typeof label === 'string' ? (
        <ScaledText
          style={[styles.label, textStyle, disabled && styles.disabledLabel, disabled && disabledTextStyle]}
        >
          {label}
        </ScaledText>
      ) : (
        label
      )}
      {isLoading && <ButtonSpinner disabled={disabled} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  block: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: scale(48),
    paddingHorizontal: scale(16),
    backgroundColor: palette.orvaneYellow,
  },
  rounded: { borderRadius: scale(4) },
  disabledBlock: { backgroundColor: palette.lightGray },
  icon: { marginRight: scale(12) },
  label: { ...typography.labelDemi, flexShrink: 1 },
  disabledLabel: { color: palette.lightVoid },
});
