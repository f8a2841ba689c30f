import { type ReactElement, type ReactNode, useMemo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import {
  DisabledEmptyRadioButton,
  DisabledSelectedRadioButton,
  EmptyRadioButton,
  SelectedRadioButton,
} from '../icons/choiceIcons';
import type { IconImage } from '../icons/drawIcon';
import { Icon } from './Icon';
import { Touchable, type TouchableProps } from './Touchable';
import { inaccessible } from './viewUtils';

const defaultIconSize = scale(16);

interface Props
  extends Pick<
    TouchableProps,
    'onPress' | 'accessible' | 'accessibilityLabel' | 'accessibilityHint' | 'accessibilityRole'
  > {
  disabled?: boolean;
  checked?: boolean;
  label?: string;
  /** Rendered between the radio icon and the label. */
  LabelIcon?: ReactElement;
  children?: ReactNode;
  buttonStyle?: StyleProp<ViewStyle>;
  checkedButtonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  checkedTextStyle?: StyleProp<TextStyle>;
  withoutIcon?: boolean;
  /** Hides the button from screen readers, when its row acts as the radio. */
  a11yHidden?: boolean;
  iconSize?: number;
  getIcon?: (checked: boolean, disabled: boolean) => IconImage;
}

const getDefaultIcon = (checked: boolean, disabled: boolean) => {
  if (checked) return disabled ? DisabledSelectedRadioButton : SelectedRadioButton;
  return disabled ? DisabledEmptyRadioButton : EmptyRadioButton;
};

/** A radio button with its label. It fills the free space, unless its style has `ownSize`. */
export function RadioButton({
  onPress,
  disabled = false,
  checked = false,
  label,
  LabelIcon,
  children,
  buttonStyle,
  checkedButtonStyle,
  textStyle,
  checkedTextStyle,
  accessible = true,
  accessibilityLabel = label && `${label} Selector`,
  accessibilityHint,
  accessibilityRole = 'radio',
  withoutIcon = false,
  a11yHidden = false,
  iconSize = defaultIconSize,
  getIcon = getDefaultIcon,
}: Props) {
  const icon = useMemo(
    () =>
      !withoutIcon && (
        <View style={styles.icon}>
          <Icon Image={getIcon(checked, disabled)} imageSize={iconSize} />
        </View>
      ),
    [checked, disabled, iconSize, getIcon, withoutIcon],
  );
  return (
    <Touchable
      onPress={onPress}
      disabled={disabled}
      accessible={accessible}
      focusable={accessible}
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      accessibilityRole={accessibilityRole}
      aria-selected={checked}
      {...(a11yHidden && inaccessible())}
      style={[styles.button, buttonStyle, checked && checkedButtonStyle]}
    >
      {icon}
      {LabelIcon}
      {label && (
        <ScaledText style={[styles.label, textStyle, checked && checkedTextStyle]}>{label}</ScaledText>
      )}
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1, flexDirection: 'row', alignItems: 'center', padding: scale(12) },
  icon: { marginRight: scale(8) },
  label: { ...typography.smallLabelDemi, flex: 1 },
});
