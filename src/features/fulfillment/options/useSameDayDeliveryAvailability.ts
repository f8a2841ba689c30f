import { useSelector } from 'react-redux';
import { getOrderItemId, getProductId } from '@/core/orders/cartLines';
import { countProduct, getPartialOrderItems } from '@/core/store/cart';
import { isSameDayDelivery } from '../common/cartItemUtils';
import type { FulfillmentOption } from '../common/FulfillmentOption';
import type { StockedItem } from '../common/useAvailability';

/** Whether a same-day delivery can supply a quantity on top of the cart's other same-day lines of the product. */
export function useSameDayDeliveryAvailability(deliveryOptions: FulfillmentOption['deliveryOptions']) {
  const cartItems = useSelector(getPartialOrderItems);
  const isProductAvailable = (item: StockedItem, quantity: number): boolean => {
    const otherLines = cartItems.filter(
      (line) => isSameDayDelivery(line) && line.orderItemId !== getOrderItemId(item),
    );
    return (
      countProduct(otherLines, getProductId(item)) + quantity <= (deliveryOptions?.availableQuantity ?? 0)
    );
  };
  return { isProductAvailable };
}
