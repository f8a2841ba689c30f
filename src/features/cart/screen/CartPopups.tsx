import { useCallback, useEffect, useState } from 'react';
import { getProductId } from '@/core/orders/cartLines';
import { UpdateDefaultPaymentPopup } from '@/features/checkout/common/UpdateDefaultPaymentPopup';
import { DeletePaymentModal } from '@/features/checkout/payment/DeletePaymentModal';
import { SimpleFulfillmentTray } from '@/features/fulfillment/addToCart/SimpleFulfillmentTray';
import { DeliveryErrorModal } from '@/features/fulfillment/cartSections/DeliveryErrorModal';
import { getDefaultFulfillmentOption } from '@/features/fulfillment/common/fulfillmentUtils';
import { getOrderItemSddAvailability } from '@/features/fulfillment/common/sameDayDeliveryUtils';
import { ProductDetailsTrayWrapper } from '@/features/product/details/ProductDetailsTrayWrapper';
import { findCurrentLine } from '../common/cartView';
import type { Checkout } from './useCheckout';

/** The dialogs and trays of the cart screen. */
export function CartPopups({ checkout }: { checkout: Checkout }) {
  const { session, state, cart, delivery, productActions } = checkout;
  const { fulfillmentTrayItem: trayItem, selectedItem } = state;
  const line = trayItem?.isEditing ? findCurrentLine(cart, trayItem.product) : undefined;
  const trayProduct = line ?? trayItem?.product;
  const hideTray = useCallback(() => session.state.set({ openTray: undefined }), [session]);

  const [isDeliveryErrorModalVisible, setIsDeliveryErrorModalVisible] = useState(false);
  const hideDeliveryError = useCallback(() => setIsDeliveryErrorModalVisible(false), []);
  useEffect(() => {
    if (cart.hasIncompatibleItems) setIsDeliveryErrorModalVisible(true);
  }, [cart.hasIncompatibleItems]);

  return (
    <>
      <DeliveryErrorModal
        isVisible={isDeliveryErrorModalVisible}
        onClose={hideDeliveryError}
        orderPrice={cart.orderPrice}
        orderItems={cart.orderItems}
      />
      <DeletePaymentModal {...state.deletePaymentModal} onClose={session.closeDeletePaymentModal} />
      {state.defaultPaymentPopup && <UpdateDefaultPaymentPopup {...state.defaultPaymentPopup} />}
      {trayProduct && (
        <SimpleFulfillmentTray
          isVisible={state.openTray === 'Fulfillment'}
          hideTray={hideTray}
          onTrayHide={() => session.state.set({ fulfillmentTrayItem: undefined })}
          item={trayProduct}
          quantity={line?.quantity ?? 1}
          sddZip={cart.sameDayDeliveryZip}
          deliveryInfo={delivery.getProductDeliveryInfo(getProductId(trayProduct))}
          fulfillmentOption={getDefaultFulfillmentOption(
            trayProduct,
            line && getOrderItemSddAvailability(line, delivery.deliveryEstimate),
          )}
          onFulfillmentOptionChange={productActions.onFulfillmentOptionChange}
          isSavingItem={state.isSavingItem}
          shouldUseQuantitiesInCart
        />
      )}
      {selectedItem && (
        <ProductDetailsTrayWrapper
          isVisible={state.openTray === 'Product Details'}
          hideTray={hideTray}
          onTrayHide={() => session.state.set({ selectedItem: undefined })}
          productId={selectedItem.productId}
          getPrice={() => selectedItem.price}
        />
      )}
    </>
  );
}
