import '@test/log';
import { StackActions } from '@react-navigation/native';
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

describe('a cart opened from', () => {
  test.each([
    ['OilBundleBuilderReview', 'Home'],
    ['SelfServedBundleBuilderOverviewScreen', 'Home'],
    ['SelfServedBundleBuilderStep', 'Home'],
    ['BatteryRecommenderResults', 'Home'],
    ['Search', 'Search'],
  ] as const)('%s leads back to %s, by the arrow and by a swipe', async (previous, target) => {
    const { session, navigate } = await openSession();
    navigate.mockRestore();
    for (const way of ['arrow', 'swipe']) {
      const { navigation, unmount } = render(<Header session={session} />, {
        route: 'CartCheckout',
        openedFrom: ['Home', previous as 'Home'],
      });
      const source = navigation.getCurrentRoute()?.key;
      act(() => (way === 'arrow' ? goBack() : navigation.dispatch({ ...StackActions.pop(), source })));
      expect(navigation.getCurrentRoute()?.name).toBe(target);
      unmount();
    }
  });
});

test('a swipe back is possible only while the arrow leaves without a question', async () => {
  const { session, state } = await openSession();
  const { navigation } = render(<Header session={session} />, {
    route: 'CartCheckout',
    openedFrom: ['Home'],
  });
  const canSwipe = () => (navigation.getCurrentOptions() as { gestureEnabled?: boolean }).gestureEnabled;
  expect(canSwipe()).toBe(true);
  for (const reason of [
    { isPaymentSubmitted: true },
    { showPayPalModal: true },
    { giftCardPayment: { id: '1', currency: 'USD', amount: 5 } },
    { selectedPaymentOption: 'credit card', isPaymentValid: true } as const,
  ]) {
    const before = state.get();
    act(() => state.set(reason));
    expect(canSwipe()).toBe(false);
    act(() => state.set(before));
  }
});
