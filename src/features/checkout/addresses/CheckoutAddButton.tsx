import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { AddCircleDisabledIcon, AddCircleIcon } from '@/ui/icons/checkoutFormIcons';

const addIconSize = scale(14);

interface Props {
  label: string;
  accessibilityLabel?: string;
  disabled?: boolean;
  onPress?: () => void;
  Icon?: ReactElement;
  hasShadow?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A white card that starts adding something to the order: an address, a card, a pickup person. */
export function CheckoutAddButton({
  label,
  accessibilityLabel = label,
  disabled = false,
  onPress,
  Icon: leadingIcon,
  hasShadow = false,
  style,
}: Props) {
  return (
    <Touchable
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={onPress}
      style={[styles.card, hasShadow && cardShadow, style]}
    >
      {leadingIcon}
      <ScaledText style={[styles.label, disabled && styles.disabled]}>{label}</ScaledText>
      <Icon Image={disabled ? AddCircleDisabledIcon : AddCircleIcon} imageSize={addIconSize} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: scale(16),
    paddingVertical: scale(14),
    paddingHorizontal: scale(16),
    borderWidth: 1,
    borderColor: palette.pure,
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  label: {
    ...typography.small,
    flex: 1,
    marginLeft: scale(10),
    marginRight: scale(4),
    lineHeight: scale(22),
    color: palette.black,
  },
  disabled: { color: palette.lighterVoid },
});
