import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { getRadioIcon } from '@/ui/controls/getRadioIcon';
import { Icon } from '@/ui/controls/Icon';
import { RadioButton } from '@/ui/controls/RadioButton';
import { Touchable } from '@/ui/controls/Touchable';
import { PenErrorIcon, PenIcon } from '@/ui/icons/fulfillmentIcons';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { TouchSurface } from '../options/TouchSurface';

interface Props {
  label: string;
  selected: boolean;
  onPress: () => void;
  disabled?: boolean;
  /** Greys the label. */
  isUnavailable?: boolean;
  /** Shows a spinner in place of the texts. */
  isLoading?: boolean;
  /** The line under the label. */
  children?: ReactNode;
}

/** One choice of the Fulfillment Method tray. Screen readers reach its radio button and the line under it one by one. */
export function MethodChoice({
  label,
  selected,
  onPress,
  disabled = false,
  isUnavailable = false,
  isLoading = false,
  children,
}: Props) {
  return (
    <TouchSurface onPress={disabled ? undefined : onPress} style={styles.choice}>
      <RadioButton
        label={isLoading ? undefined : label}
        accessibilityLabel={label}
        checked={selected}
        disabled={disabled}
        onPress={onPress}
        getIcon={getRadioIcon}
        iconSize={radioSize}
        buttonStyle={styles.radio}
        textStyle={[typography.bodyDemi, isUnavailable && styles.unavailable]}
      >
        {isLoading && <LoadingIndicator visible size="small" style={ownSize} />}
      </RadioButton>
      {!isLoading && !!children && <View style={styles.details}>{children}</View>}
    </TouchSurface>
  );
}

type ChoiceTextProps = { text: string; isError?: boolean; isSmall?: boolean };

export const ChoiceText = ({ text, isError = false, isSmall = false }: ChoiceTextProps) => (
  <ScaledText style={[styles.text, isSmall && styles.small, isError && styles.error]}>{text}</ScaledText>
);

type EditButtonProps = { text: string; hint: string; isError?: boolean; onPress: () => void };

/** The place of a choice, a street or a ZIP code, with a pen to change it. */
export const EditButton = ({ text, hint, isError = false, onPress }: EditButtonProps) => (
  <Touchable accessibilityHint={hint} hitSlop={editHitSlop} onPress={onPress} style={styles.edit}>
    <ScaledText numberOfLines={1} style={[styles.place, isError && styles.error]}>
      {text}
    </ScaledText>
    <Icon Image={isError ? PenErrorIcon : PenIcon} imageSize={scale(12)} />
  </Touchable>
);

const radioSize = scale(20);
// Not upwards, where it would take the taps meant for the radio button.
const editHitSlop = { ...generateHitSlop(scale(12)), top: 0 };
const lineHeight = Math.max(24, scale(24));

const styles = StyleSheet.create({
  // As high with a spinner as with two lines, so that the tray doesn't jump.
  choice: { justifyContent: 'center', minHeight: 2 * lineHeight + scale(24), paddingVertical: scale(12) },
  radio: { ...ownSize, minHeight: lineHeight, padding: 0 },
  unavailable: { color: palette.lightVoid },
  details: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    marginLeft: radioSize + scale(8),
  },
  text: { ...typography.small, flexShrink: 1, color: palette.mediumVoid },
  small: { ...typography.caption, marginTop: scale(2), color: palette.mediumVoid },
  error: { color: palette.darkRed },
  edit: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(6),
    maxWidth: '100%',
    minHeight: lineHeight,
  },
  place: { ...typography.smallDemi, flexShrink: 1, textDecorationLine: 'underline' },
});
