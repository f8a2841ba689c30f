import type { OrderItemWithoutDeliveryInfo } from '@client/contract/commerce/cart';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getItemsQuantity } from '@/core/store/cart';
import { isSameDayDelivery, isShipToHome } from '@/features/fulfillment/common/cartItemUtils';
import { scale } from '@/ui/base/scale';
import type { CheckoutOrder } from '../common/checkoutTypes';
import { OrderPricing } from './OrderPricing';
import type { GiftCardPayment } from './pricingConstructors';
import type { Savings } from './SavingsBreakdown';

interface Props extends Omit<Savings, 'discountedProducts'> {
  order?: CheckoutOrder;
  orderItems: readonly OrderItemWithoutDeliveryInfo[];
  giftCardPayment?: GiftCardPayment;
  /** The checkout has a usable shipping address. */
  addressIsSet?: boolean;
}

/** The cart's price summary. With a gift card it ends in the balance due instead of the order total. */
export const CartSummary = memo(function CartSummary({ order, orderItems, ...rest }: Props) {
  const itemCount = useSelector(getItemsQuantity);
  if (!order) return null;

  const { total, balanceDue, ...charges } = order;
  return (
    <View style={styles.section}>
      <OrderPricing
        {...rest}
        pricing={rest.giftCardPayment ? { ...charges, balanceDue } : { ...charges, orderTotal: total }}
        itemCount={itemCount}
        discountedProducts={orderItems.filter(({ promoCodes }) => promoCodes?.length)}
        hasShippedItems={orderItems.some(isShipToHome)}
        hasSameDayDeliveryItems={orderItems.some(isSameDayDelivery)}
        showSameDayDeliveryWarning
        useUpdatedVersion
        itemCountInSummary
      />
    </View>
  );
});

const styles = StyleSheet.create({ section: { margin: scale(16) } });
