import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { OrderItem } from '@client/contract/commerce/cart';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { isOrderItem } from '@/core/orders/cartLines';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

interface Props {
  item:
    | Pick<ProductWithOldPrice, 'excludedFromPromotions'>
    | Pick<OrderItem, 'orderItemId' | 'excludedFromPromotions' | 'excludedFromDiscountNames'>;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

/** The notice on a product or cart line that discounts don't apply to; renders nothing for the others. */
export function PromotionEligibility({ item, style, labelStyle }: Props) {
  if (!item.excludedFromPromotions) return null;
  const names = isOrderItem(item) ? item.excludedFromDiscountNames : [];
  const discounts =
    names.length === 0
      ? 'discounts'
      : `${names.join(', ')} ${names.length === 1 ? 'promotion' : 'promotions'}`;
  const label = `Excluded from ${discounts}, except Velmora rewards`;
  return (
    <PrivacyWrapper privacy="mask" containerStyle={[styles.notice, style]}>
      <ScaledText accessibilityLabel={label} style={[styles.label, labelStyle]}>
        {label}
      </ScaledText>
    </PrivacyWrapper>
  );
}

const styles = StyleSheet.create({
  notice: { marginTop: scale(8) },
  label: { ...typography.caption, color: palette.mediumVoid },
});
