import { fakeCart, fakeOrderItem } from '@test/fakes';
import { render } from '@test/render';
import { act } from '@testing-library/react-native';
import { useSyncExternalStore } from 'react';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { toCartView } from '../common/cartView';
import { type CheckoutState, getActivity } from '../common/checkoutState';
import { openSession, settle } from '../common/sessionFixture';
import { pendingQuantities } from '../items/pendingQuantities';
import type { Checkout } from './useCheckout';
import { useCheckoutLifecycle } from './useCheckoutLifecycle';

type Props = Pick<Checkout, 'session' | 'cart'> & { storedCardId: string | undefined };

function Screen({ session, cart, storedCardId }: Props) {
  const state = useSyncExternalStore(session.state.subscribe, session.state.get);
  const { isLoading } = useSyncExternalStore(session.cart.state.subscribe, session.cart.state.get);
  const rest = { status: getActivity(state, isLoading), storedPayments: { storedCardId } };
  useCheckoutLifecycle({ session, state, cart, ...rest } as Checkout);
  return null;
}

async function openScreen(chosen: Partial<CheckoutState>, restrictedForSale = false, storedCardId?: string) {
  const visit = await openSession({ 'GET /user/addresses': { data: { addresses: [] } } });
  const { session, state, store } = visit;
  // The fixture has opened it.
  jest.spyOn(session, 'open').mockReturnValue();
  const refresh = jest.spyOn(session, 'refresh').mockReturnValue();
  state.set(chosen);
  const cart = toCartView(fakeCart({ orderItems: [fakeOrderItem({ restrictedForSale })] }));
  render(<Screen session={session} cart={cart} storedCardId={storedCardId} />, {
    store,
    route: 'CartCheckout',
  });
  await act(settle);
  return { ...visit, refresh };
}

test.each([
  ['a stored card that is gone', { selectedPaymentOption: 'credit card' }, false, undefined, undefined],
  ['a stored card', { selectedPaymentOption: 'credit card' }, false, '7', 'credit card'],
  [
    'a new card',
    { selectedPaymentOption: 'credit card', isPaymentValid: true },
    false,
    undefined,
    'credit card',
  ],
  ['Apple Pay for a restricted item', { selectedPaymentOption: 'apple pay' }, true, undefined, undefined],
  ['Apple Pay', { selectedPaymentOption: 'apple pay' }, false, undefined, 'apple pay'],
] as const)(
  '%s is chosen for as long as it can pay',
  async (_, chosen, isRestricted, storedCardId, option) => {
    const { state } = await openScreen(chosen, isRestricted, storedCardId);
    expect(state.get().selectedPaymentOption).toBe(option);
  },
);

test.each(['showPayPalModal', 'isCartChanging'] as const)('new prices wait during %s', async (reason) => {
  const { state, refresh } = await openScreen({ [reason]: true });
  act(announcePriceChange);
  expect(refresh).not.toHaveBeenCalled();
  act(() => state.set({ [reason]: false }));
  expect(refresh).toHaveBeenCalledTimes(1);
});

test('prices that change while the cart loads are loaded after it', async () => {
  const { session, refresh } = await openScreen({});
  act(() => session.cart.state.set({ isLoading: true }));
  act(announcePriceChange);
  act(() => session.cart.state.set({ isLoading: false }));
  expect(refresh).toHaveBeenCalledTimes(1);
});

test('a shown quantity is saved on leaving', async () => {
  const { close } = await openScreen({});
  const report = jest.fn();
  pendingQuantities.add(report);
  close();
  pendingQuantities.delete(report);
  expect(report).toHaveBeenCalledTimes(1);
});
