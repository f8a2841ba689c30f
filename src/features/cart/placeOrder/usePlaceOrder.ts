import { useIsRegistered, useUserProfile } from '@/core/api/useUserProfile';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useLastSavedCreditCard } from '@/features/checkout/common/useLastSavedCreditCard';
import { useApplePay } from '@/features/checkout/wallets/useApplePay';
import { useGooglePay } from '@/features/checkout/wallets/useGooglePay';
import type { CheckoutSession } from '../common/CheckoutSession';
import { submitOrder } from './submitOrder';

interface Inputs {
  ccPaymentInstructionId?: string;
  storedCardId?: string;
  getCvc: () => string;
}

/** Connects the place-order press to the wallets and the user. */
export function usePlaceOrder(session: CheckoutSession, inputs: Inputs) {
  const { ccPaymentInstructionId, storedCardId, getCvc } = inputs;
  const { trackPaymentInfo } = session;
  const isUserLogged = useIsRegistered();
  const defaultUserEmail = useUserProfile()?.email;
  const applePay = useApplePay({ trackPaymentInfo });
  const googlePay = useGooglePay({ trackPaymentInfo });
  const lastSavedCard = useLastSavedCreditCard(ccPaymentInstructionId);

  const onPress = useStableCallback(() =>
    submitOrder(session, {
      ...lastSavedCard,
      isRegistered: isUserLogged,
      storedCardId,
      cvc: getCvc(),
      purchaseWith: (wallet, order) => {
        const { hasHomeShippedItems, hasSameDayDeliveryItems } = session.cart.view;
        const purchase = {
          order,
          giftCardPayment: session.state.get().giftCardPayment,
          isUserLogged,
          defaultUserEmail,
        };
        return wallet === 'apple pay'
          ? applePay.purchase({
              ...purchase,
              hasShipToHomeItems: hasHomeShippedItems,
              hasSameDayDeliveryItems,
            })
          : googlePay.purchase(purchase);
      },
    }),
  );
  return { onPress, isLoadingGPayPayment: googlePay.isLoadingGPayPayment };
}
