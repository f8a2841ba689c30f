import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Touchable } from '@/ui/controls/Touchable';
import type { IconImage } from '@/ui/icons/drawIcon';
import { CornerCheckmarkIcon } from '@/ui/icons/fulfillmentIcons';
import { TouchSurface } from './TouchSurface';

/** How a tray marks its selected option. */
export interface SelectionLook {
  CheckmarkIcon?: IconImage;
  selectedStyle?: StyleProp<ViewStyle>;
}

interface Props extends SelectionLook {
  label: string;
  icon?: ReactNode;
  addressComponent?: ReactNode;
  deliveryComponent?: ReactNode;
  /** Puts address and delivery beside the label, unless the text is enlarged. */
  inlineDeliveryInfo?: boolean;
  disabled?: boolean;
  loading?: boolean;
  selected?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  /** Below the row, across the whole width. */
  children?: ReactNode;
}

export const optionIconSize = scale(20);
const checkmarkSize = scale(26);

/** One option of a fulfillment tray. Screen readers reach its label, texts and links one by one. */
export function FulfillmentButton({
  label,
  icon,
  addressComponent,
  deliveryComponent,
  inlineDeliveryInfo = false,
  disabled = false,
  loading = false,
  selected = false,
  onPress,
  CheckmarkIcon = CornerCheckmarkIcon,
  style,
  selectedStyle,
  accessibilityLabel = label,
  children,
}: Props) {
  const isInline = useFontSizeScaleFactor() <= 1 && inlineDeliveryInfo;
  const select = selected || disabled || loading ? undefined : onPress;
  return (
    <TouchSurface
      onPress={select}
      style={[styles.frame, style, selected && [styles.selected, selectedStyle], disabled && styles.disabled]}
    >
      <View style={styles.row}>
        <View style={styles.icon}>{icon}</View>
        <View style={[styles.column, isInline && styles.inline]}>
          <Touchable
            accessibilityRole="radio"
            accessibilityLabel={accessibilityLabel}
            aria-selected={selected}
            disabled={disabled || loading || !onPress}
            // The selected one ignores presses: disabled, it would sound unavailable.
            onPress={() => select?.()}
            style={styles.choice}
          >
            <ScaledText
              style={[styles.label, disabled && styles.disabledLabel, loading && styles.loadingLabel]}
            >
              {label}
            </ScaledText>
          </Touchable>
          {addressComponent}
          {deliveryComponent}
        </View>
      </View>
      {children}
      {selected && (
        <View style={styles.checkmark}>
          <CheckmarkIcon width={checkmarkSize} height={checkmarkSize} />
        </View>
      )}
    </TouchSurface>
  );
}

const labelHeight = Math.max(24, scale(24));

const styles = StyleSheet.create({
  frame: {
    marginHorizontal: scale(16),
    marginTop: scale(12),
    borderWidth: 1,
    borderColor: palette.grayer,
    borderRadius: scale(4),
    backgroundColor: palette.pure,
    overflow: 'hidden',
  },
  selected: { borderColor: palette.neutralGray },
  disabled: { backgroundColor: palette.slightGray },
  row: { flexDirection: 'row', padding: scale(12), paddingRight: scale(20) },
  icon: { justifyContent: 'center', height: labelHeight, marginRight: scale(8) },
  column: { flex: 1 },
  inline: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: scale(6) },
  choice: { justifyContent: 'center', minHeight: labelHeight },
  label: { ...typography.smallBold, textTransform: 'uppercase' },
  disabledLabel: { color: palette.mediumVoid },
  loadingLabel: { color: palette.lightGray },
  checkmark: { position: 'absolute', top: 0, right: 0 },
});
