import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { useSelector } from 'react-redux';
import { getOrderItemId, getProductId } from '@/core/orders/cartLines';
import { calculateItemsQuantity, getPartialOrderItems } from '@/core/store/cart';
import { isSameDayDelivery } from '../common/cartItemUtils';
import type { FulfillmentOption } from '../common/FulfillmentOption';
import type { StockedItem } from '../common/useAvailability';

const getSameDayDeliveryItemQuantity = (cartItems: PartialOrderItem[], productId: string) =>
  calculateItemsQuantity(cartItems.filter((item) => item.productId === productId && isSameDayDelivery(item)));

/** Whether a same-day delivery can supply a quantity on top of the cart's other same-day lines of the product. */
export function useSameDayDeliveryAvailability(deliveryOptions: FulfillmentOption['deliveryOptions']) {
  const cartItems = useSelector(getPartialOrderItems);
  const isProductAvailable = (item: StockedItem, quantity: number): boolean => {
    const otherLines = cartItems.filter(({ orderItemId }) => orderItemId !== getOrderItemId(item));
    const needed = getSameDayDeliveryItemQuantity(otherLines, getProductId(item)) + quantity;
    return needed <= (deliveryOptions?.availableQuantity ?? 0);
  };
  return { isProductAvailable };
}
