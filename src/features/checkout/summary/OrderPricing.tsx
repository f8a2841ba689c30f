import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { countOf } from '@/core/texts/countOf';
import { Font, FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { InfoButton } from '@/ui/controls/InfoButton';
import { Divider } from '@/ui/display/Divider';
import { GrayWarningIcon } from '@/ui/icons/checkoutFormIcons';
import { PriceRow, type PriceRowLook } from './PriceRow';
import { constructPricing, type PricingInput } from './pricingConstructors';
import { type Savings, SavingsBreakdown } from './SavingsBreakdown';

interface Props extends PricingInput, Savings {
  /** The number of units in the order. */
  itemCount?: number;
  showSameDayDeliveryWarning?: boolean;
  /** Without an address, shipping and tax are estimates. */
  addressIsSet?: boolean;
  divided?: boolean;
  /** The cart's look: a white card. */
  useUpdatedVersion?: boolean;
  /** Moves the item count from the subtotal to the title. */
  itemCountInSummary?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  /** The style of the row list. */
  style?: StyleProp<ViewStyle>;
}

/** The "Order Summary" of a cart or a placed order: every amount from the subtotal to what is left to pay. */
export function OrderPricing({
  pricing,
  giftCardPayment,
  hasShippedItems,
  hasSameDayDeliveryItems,
  itemCount = 0,
  showSameDayDeliveryWarning = false,
  addressIsSet = false,
  divided = false,
  useUpdatedVersion: isCard = false,
  itemCountInSummary = false,
  titleStyle,
  style,
  ...savings
}: Props) {
  const lines = constructPricing({ pricing, giftCardPayment, hasShippedItems, hasSameDayDeliveryItems });
  const count = ` (${countOf(itemCount, 'item')})`;
  const look = isCard ? cardLook : defaultLook;
  const totalLook = isCard ? cardTotalLook : defaultLook;
  const greenLook = { ...look, priceStyle: [look.priceStyle, isCard ? styles.green : styles.darkGreen] };
  const delivery = (charge: number) =>
    isCard && charge === 0 ? { ...greenLook, withZeroLabel: true } : look;
  const divider = divided && <Divider />;
  return (
    <View>
      <ScaledText accessibilityRole="header" style={[styles.title, titleStyle]}>
        {`Order Summary${itemCountInSummary ? count : ''}`}
      </ScaledText>
      <View style={[isCard && styles.card, style]}>
        <PriceRow {...look} label={`Subtotal${itemCountInSummary ? '' : count}`} value={pricing.subTotal} />
        {divider}
        {lines.totalAdjustment && (
          <>
            <PriceRow {...greenLook} {...lines.totalAdjustment} />
            <SavingsBreakdown {...savings} look={greenLook} />
            {divider}
          </>
        )}
        {lines.totalCoreCharge && (
          <>
            <PriceRow
              {...look}
              {...lines.totalCoreCharge}
              infoButton={<CoreChargeInfoButton />}
              priceAccessibilityLabel="Core Charges Price"
            />
            {divider}
          </>
        )}
        {lines.sameDayDeliveryCharge && (
          <>
            <PriceRow {...delivery(lines.sameDayDeliveryCharge.value)} {...lines.sameDayDeliveryCharge} />
            {showSameDayDeliveryWarning && <SameDayWarning />}
            {divider}
          </>
        )}
        {lines.totalShipping && (
          <>
            <PriceRow
              {...delivery(lines.totalShipping.value)}
              label={addressIsSet ? 'Shipping' : 'Estimated Shipping'}
              value={lines.totalShipping.value}
            />
            {divider}
          </>
        )}
        {lines.totalFees && (
          <>
            <PriceRow {...look} {...lines.totalFees} />
            {divider}
          </>
        )}
        <PriceRow {...look} label={addressIsSet ? 'Tax' : 'Estimated Tax'} value={pricing.totalTax} />
        {divider}
        {lines.orderTotal && (
          <>
            <PriceRow {...totalLook} {...lines.orderTotal} />
            {divider}
          </>
        )}
        {lines.giftCardPayment && (
          <PriceRow {...look} {...lines.giftCardPayment} priceStyle={[look.priceStyle, styles.green]} />
        )}
        {isCard && giftCardPayment && (
          <>
            {divider}
            <PriceRow {...totalLook} label="Balance Due" value={pricing.balanceDue} />
          </>
        )}
      </View>
    </View>
  );
}

function CoreChargeInfoButton() {
  return (
    <InfoButton
      accessibilityLabel="Core charge details"
      accessibilityHint="More information regarding core charge"
      onPress={() => NavigationService.navigate(Routes.CoreChargeInfo())}
    />
  );
}

function SameDayWarning() {
  return (
    <View style={styles.warning}>
      <Icon Image={GrayWarningIcon} imageSize={scale(14)} />
      <ScaledText style={styles.warningText}>
        Same Day Home Delivery orders cannot be cancelled once the order is placed. Ship to Home and Same Day
        Home Delivery items will be delivered to the same address.
      </ScaledText>
    </View>
  );
}

const plainLabel = { fontFamily: Font.FuturaPT, textTransform: 'none' } as const;

const styles = StyleSheet.create({
  title: { ...typography.subtitle, marginBottom: scale(12) },
  card: {
    ...cardShadow,
    paddingVertical: scale(12),
    paddingHorizontal: scale(16),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  cardRow: { paddingVertical: scale(4) },
  cardLabel: { ...typography.small, ...plainLabel, fontWeight: FontWeight.Medium },
  totalRow: { paddingTop: scale(8), paddingBottom: scale(4) },
  totalLabel: { ...typography.subtitle, ...plainLabel },
  green: { color: palette.orvaneGreen },
  darkGreen: { color: palette.customDarkGreen },
  warning: { flexDirection: 'row', gap: scale(8), paddingBottom: scale(4) },
  warningText: { ...typography.caption, flex: 1, color: palette.mediumVoid },
});

const defaultLook: PriceRowLook = {};
const cardLook: PriceRowLook = {
  style: styles.cardRow,
  textStyle: styles.cardLabel,
  priceStyle: typography.smallDemi,
};
const cardTotalLook: PriceRowLook = {
  style: styles.totalRow,
  textStyle: styles.totalLabel,
  priceStyle: typography.subtitle,
};
