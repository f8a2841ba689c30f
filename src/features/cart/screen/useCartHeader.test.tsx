import '@test/log';
import { render } from '@test/render';
import { act } from '@testing-library/react-native';
import { useSyncExternalStore } from 'react';
import { ToastService } from '@/core/toasts/ToastService';
import type { CheckoutSession } from '../common/CheckoutSession';
import { DELETE_PAYMENTS, ok, openSession, refusal, settle } from '../common/sessionFixture';
import { useCartHeader } from './useCartHeader';

let goBack = () => {};

function Header({ session }: { session: CheckoutSession }) {
  const state = useSyncExternalStore(session.state.subscribe, session.state.get);
  ({ goBack } = useCartHeader({ session, state, products: {} } as Parameters<typeof useCartHeader>[0]));
  return null;
}

test.each([
  ['is deleted', ok],
  ['cannot be deleted', refusal()],
])('going back from an approved PayPal payment that %s leaves with the second press', async (_, response) => {
  jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const { session, state, responses } = await openSession();
  responses[DELETE_PAYMENTS] = response;
  state.set({ selectedPaymentOption: 'paypal', payPalInfo: {} as never });
  const { navigation } = render(<Header session={session} />, {
    route: 'CartCheckout',
    openedFrom: ['Home'],
  });
  const seen = [];
  for (let press = 0; press < 2; press += 1) {
    await act(async () => {
      goBack();
      const { isVisible, onProceed } = state.get().deletePaymentModal;
      session.closeDeletePaymentModal();
      if (isVisible) onProceed?.();
      await settle();
    });
    seen.push(navigation.getCurrentRoute()?.name);
  }
  expect(seen).toEqual(['CartCheckout', 'Home']);
});
