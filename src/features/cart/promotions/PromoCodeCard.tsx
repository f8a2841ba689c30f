import type { PromoCode } from '@client/contract/commerce/cart';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { LabelTagIcon } from '@/ui/icons/cartLineIcons';
import { CardCloseButton } from '../items/CardCloseButton';

interface Props {
  promoCode: PromoCode;
  onRemovePromoCode: () => void;
  style?: StyleProp<ViewStyle>;
}

const formatDiscount = (amount: number) => (amount === 0 ? '' : ` (-$${Math.abs(amount).toFixed(2)})`);

/** Splits a code into words that a screen reader can say: "bigSale_25" becomes "Big Sale 25". */
const toStartCase = (code: string) =>
  (code.match(/[A-Z]+(?![a-z])|[A-Z]?[a-z]+|\d+/g) ?? [])
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

/** A code or reward that is on the order, with its discount. */
export function PromoCodeCard({
  promoCode: { code, name, amount, active },
  onRemovePromoCode,
  style,
}: Props) {
  const color = active ? palette.customDarkGreen : palette.mediumVoid;
  return (
    <View
      role="group"
      accessibilityLabel={`${toStartCase(code)} ${name}`}
      style={[styles.card, !active && styles.inactive, style]}
    >
      <View style={styles.icon}>
        <Icon Image={LabelTagIcon} imageSize={scale(16)} color={color} />
      </View>
      <View style={styles.column}>
        {!active && <ScaledText style={typography.smallBold}>No parts in cart apply</ScaledText>}
        <View style={styles.codeRow}>
          <PrivacyWrapper privacy="mask" containerStyle={styles.code}>
            <ScaledText numberOfLines={1} style={[typography.smallDemi, { color }]}>
              {code}
            </ScaledText>
          </PrivacyWrapper>
          <ScaledText style={[typography.smallDemi, !active && { color }]}>
            {formatDiscount(amount)}
          </ScaledText>
        </View>
        <ScaledText style={typography.caption}>
          {`${name.trim()}.\u00a0`}
          <ScaledText
            accessibilityRole="link"
            onPress={() => NavigationService.navigate(Routes.PurchaseTerms())}
            style={styles.link}
          >
            Exclusions Apply
          </ScaledText>
        </ScaledText>
      </View>
      <CardCloseButton
        accessibilityLabel="Remove Promo Card"
        onPress={() => onRemovePromoCode()}
        reach={12}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: scale(8),
    marginTop: scale(12),
    padding: scale(12),
    borderRadius: scale(8),
    backgroundColor: palette.customLightGreen,
  },
  inactive: { backgroundColor: palette.lightGray },
  icon: { marginTop: scale(2) },
  column: { flex: 1, gap: scale(2) },
  codeRow: { flexDirection: 'row' },
  code: { flexShrink: 1 },
  link: { color: palette.lightBlue, textDecorationLine: 'underline' },
});
