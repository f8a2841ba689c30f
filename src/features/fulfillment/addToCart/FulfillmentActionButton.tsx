/*
 * Draws the two faces that one place in a row can take: a button to press and a bordered notice
 * that tells how a save ended. Both start from the same box and label styles and the same limit on
 * text scaling, so that swapping one for the other keeps the layout steady.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { defaultButtonHeight, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import type { IconImage } from '@/ui/icons/drawIcon';
import { AddedIcon, FailedIcon } from '@/ui/icons/fulfillmentIcons';

const iconSize = scale(18);
// The button shares its row with the stepper or the price.
const MAX_TEXT_SCALE = 1.2;

interface Props {
  label: string;
  accessibilityHint?: string;
  Image?: IconImage;
  isDark: boolean;
  isLoading: boolean;
  disabled: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/**
 * `memo` compares the props shallowly, so it only helps a caller that passes a stable `onPress`
 * and stable style objects.
 */
export const FulfillmentActionButton = memo(function FulfillmentActionButton({
  label,
  accessibilityHint,
  Image,
  isDark,
  isLoading,
  disabled,
  onPress,
  style,
  textStyle,
}: Props) {
  // Disabled wins over dark: a button that is both gets dark gray text, and the `disabled` style,
  // coming last, also replaces the dark background. With neither, no color is passed at all, which
  // leaves the label's own style and the icon's default in force.
  const color = (disabled && palette.darkGray) || (isDark && palette.pure) || undefined;
  return (
    <ActionButton
      accessibilityLabel={label}
      accessibilityHint={accessibilityHint}
      isLoading={isLoading}
      disabled={disabled}
      onPress={onPress}
      containerStyle={[styles.box, style, isDark && styles.dark, disabled && styles.disabled]}
    >
      {/* Icon and spinner together would break the label on a card. */}
      {Image && !isLoading && <Icon Image={Image} imageSize={iconSize} {...(color && { color })} />}
      <ScaledText
        maxFontSizeScaleFactor={MAX_TEXT_SCALE}
        style={[styles.label, textStyle, color && { color }]}
      >
        {label}
      </ScaledText>
    </ActionButton>
  );
});

type SaveResultProps = { hasFailed: boolean; savedItemLabel: string; style?: StyleProp<ViewStyle> };

/** Takes the button's place for a moment after a save. */
export function SaveResult({ hasFailed, savedItemLabel, style }: SaveResultProps) {
  // The caller words only the success. The same label is announced to screen readers and shown.
  const label = hasFailed ? 'Failed' : savedItemLabel;
  const color = hasFailed ? palette.orvaneRed : palette.customDarkGreen;
  return (
    <View {...useAnnouncement(label)} style={[styles.box, style, styles.result, { borderColor: color }]}>
      <Icon Image={hasFailed ? FailedIcon : AddedIcon} imageSize={iconSize} />
      <ScaledText maxFontSizeScaleFactor={MAX_TEXT_SCALE} style={[styles.label, { color }]}>
        {label}
      </ScaledText>
    </View>
  );
}

/**
 * `minHeight` instead of a fixed height lets the box grow when a long or enlarged label wraps, and
 * `flexShrink` on the label makes it wrap beside the icon instead of pushing out of the box.
 */
const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(6),
    minHeight: defaultButtonHeight,
    paddingHorizontal: scale(8),
    paddingVertical: scale(4),
    borderRadius: scale(8),
  },
  label: { ...typography.labelDemi, flexShrink: 1, textAlign: 'center' },
  dark: { backgroundColor: palette.orvaneVoid },
  disabled: { borderWidth: 1, borderColor: palette.grayer, backgroundColor: palette.pure },
  result: { borderWidth: 1, backgroundColor: palette.pure },
});
