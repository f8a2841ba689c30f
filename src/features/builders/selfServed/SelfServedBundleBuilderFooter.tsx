import { StyleSheet, View } from 'react-native';
import { Font } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { roundedFooterStyle, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Price } from '@/ui/display/Price';

// The footer never scrolls away: at the largest text size it would leave a small phone little room for the list.
const MAX_TEXT_SCALE = 1.2;

interface Props {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  /** Shows the total and the note on discounts. */
  showBundleInfo?: boolean;
  total: number;
  bundleType: string;
}

export function SelfServedBundleBuilderFooter({
  label,
  onPress,
  disabled = false,
  accessibilityLabel,
  showBundleInfo = true,
  total,
  bundleType,
}: Props) {
  return (
    <View style={styles.panel}>
      {showBundleInfo && (
        <>
          <View accessible style={styles.total}>
            <ScaledText maxFontSizeScaleFactor={MAX_TEXT_SCALE} style={styles.totalLabel}>
              {bundleType} Total
            </ScaledText>
            <Price price={total} maxFontSizeScaleFactor={MAX_TEXT_SCALE} />
          </View>
          <View style={styles.note}>
            <ScaledText maxFontSizeScaleFactor={MAX_TEXT_SCALE} style={styles.noteText}>
              Any applicable discount will be calculated in your cart.
            </ScaledText>
          </View>
        </>
      )}
      <ActionButton
        accessibilityLabel={accessibilityLabel}
        disabled={disabled}
        onPress={onPress}
        maxFontSizeScaleFactor={MAX_TEXT_SCALE}
        containerStyle={[styles.button, disabled && styles.disabledButton]}
      >
        {label}
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    ...roundedFooterStyle,
    gap: scale(8),
    paddingHorizontal: scale(16),
    paddingVertical: scale(12),
  },
  total: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: scale(8) },
  totalLabel: {
    ...typography.title,
    flexShrink: 1,
    fontFamily: Font.FuturaPTCond,
    textTransform: 'uppercase',
  },
  note: { padding: scale(6), borderRadius: scale(4), backgroundColor: palette.customLightGreen },
  noteText: { ...typography.caption, textAlign: 'center' },
  button: { paddingVertical: 0 },
  disabledButton: { borderWidth: 1, borderColor: palette.grayer, backgroundColor: palette.pure },
});
