import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';

interface Props {
  code: string;
  style?: StyleProp<ViewStyle>;
  trackSelectPromotion: () => void;
}

/** A coupon's code, with the button that applies it to the cart. */
export function DealCode({ code, style, trackSelectPromotion }: Props) {
  const [run, isApplying] = useTask();
  const applyCode = () => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.CouponsAndDeals,
      action: 'add to cart',
      label: code,
    });
    return CartService.applyCode(code, { onApplied: trackSelectPromotion });
  };
  const apply = () =>
    run(applyCode, {
      next: () => ToastService.showInformativeToast('Promo code applied to cart'),
      error: () => ToastService.showErrorToast("Sorry, this promo code can't be used now."),
    });
  return (
    <View style={[styles.box, style]}>
      <ScaledText numberOfLines={1} maxFontSizeScaleFactor={1.25} style={styles.code}>
        {code}
      </ScaledText>
      <ActionButton
        color="diminished"
        disabled={isApplying}
        isLoading={isApplying}
        onPress={apply}
        accessibilityHint={code}
        containerStyle={styles.button}
        labelStyle={styles.label}
      >
        Add to Cart
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(8),
    padding: scale(6),
    paddingLeft: scale(12),
    borderWidth: 1,
    borderRadius: scale(8),
    borderColor: palette.grayer,
  },
  code: { ...typography.bodyDemi, flex: 1, minWidth: 0 },
  button: { minHeight: scale(36), paddingVertical: scale(6), paddingHorizontal: scale(12) },
  label: { fontSize: typography.smallLabel.fontSize },
});
