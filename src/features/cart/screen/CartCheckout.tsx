import { useCallback, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useUserProfile } from '@/core/api/useUserProfile';
import { getIsCartEmpty } from '@/core/store/cart';
import { useFDOShippingPolicy } from '@/features/fulfillment/addToCart/useFDOShippingPolicy';
import { useSavedForLater } from '@/features/product/common/useSavedForLater';
import { palette } from '@/ui/base/palette';
import { emptyUnmountStyle, Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { CartCheckoutHeader } from './CartCheckoutHeader';
import { CartList } from './CartList';
import { CartPopups } from './CartPopups';
import { EmptyCart } from './EmptyCart';
import { useCartHeader } from './useCartHeader';
import { useCartTracking } from './useCartTracking';
import { useCheckout } from './useCheckout';
import { useCheckoutLifecycle } from './useCheckoutLifecycle';

/** The cart and the checkout, on one page. */
export function CartCheckout() {
  const list = useRef<ScrollView>(null);
  const scrollToTop = useCallback(() => list.current?.scrollTo({ y: 0 }), []);
  const checkout = useCheckout(scrollToTop);
  useCheckoutLifecycle(checkout);
  useCartTracking(checkout);
  const header = useCartHeader(checkout);
  const policy = useFDOShippingPolicy(false);
  const { savedForLaterItems } = useSavedForLater(useUserProfile());
  const { state, status, placeOrder } = checkout;
  // A placed order stays visible until the shopper has answered the question about the payment.
  const isEmpty = useSelector(getIsCartEmpty) && !state.isPaymentSubmitted;

  const content = isEmpty ? (
    <ScrollView contentContainerStyle={styles.emptyContent}>
      <EmptyCart
        isUserLogged={checkout.isRegistered}
        savedForLaterItems={savedForLaterItems}
        addSavedForLaterItemToCart={checkout.productActions.addSavedProduct}
      />
    </ScrollView>
  ) : (
    <CartList ref={list} checkout={checkout} policy={policy} savedForLaterItems={savedForLaterItems} />
  );

  return (
    <ScreenLayout
      header={<CartCheckoutHeader {...header} />}
      popup={<CartPopups checkout={checkout} />}
      style={{ container: isEmpty ? styles.empty : styles.filled }}
    >
      <Loading
        isLoading={status.showsSpinner || placeOrder.isLoadingGPayPayment}
        mustFinish={state.isPlacingOrder || placeOrder.isLoadingGPayPayment}
        noUnmount
        noUnmountStyle={emptyUnmountStyle}
      >
        {!state.isResettingCheckout && content}
      </Loading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  filled: { backgroundColor: palette.lightGray },
  empty: { backgroundColor: palette.pure },
  emptyContent: { flexGrow: 1 },
});
