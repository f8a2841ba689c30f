import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraCouponStatus } from '@client/contract/customer/loyaltyEnums';
import { fakeCart } from '@test/fakes';
import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { of } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { actions as velmoraActions } from '@/core/store/velmora';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import type { UpdateGate } from '@/features/fulfillment/common/UpdateGate';
import { ProductPromotionService } from '@/features/product/pricing/ProductPromotionService';
import { type CartView, toCartView } from '../common/cartView';
import { CartPromoCodePanel } from './CartPromoCodePanel';
import { VelmoraPromo } from './VelmoraPromo';

const code = { code: 'SAVES15', name: '15% off  ', amount: -10.68, active: true, promoType: null };
const reward = { ...code, code: 'VB01', couponType: 'VL5', amount: -5 };
const accepted = { data: { orderId: '111' } };
const refused = { status: 400, data: { name: 'BadRequestError', message: 'No such code' } };
const pass: UpdateGate = (action) => action();
const flush = () => act(async () => {});

let refresh: jest.SpyInstance;
let track: jest.SpyInstance;
afterEach(() => jest.restoreAllMocks());
beforeEach(() => {
  refresh = jest.spyOn(CartService, 'refresh');
  track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
});

describe('codes', () => {
  const input = () => screen.getByLabelText('Promo Code Input');
  const submit = (text: string) => {
    fireEvent.changeText(input(), text);
    fireEvent(input(), 'submitEditing');
  };

  test('a refused code stays in the field with the reason; an accepted one empties it', async () => {
    const requests = serveApi({
      'POST /cart/promotion': ({ data }) => ((data as { code: string }).code === 'good' ? accepted : refused),
    });
    render(<CartPromoCodePanel promoCodes={[]} onUpdateInitiated={pass} />);
    submit(' bad');
    await screen.findByText('No such code');
    expect(input()).toHaveDisplayValue(' bad');
    submit('good');
    expect(screen.queryByText('Invalid promo code!')).toBeNull();
    await waitFor(() => expect(input()).toHaveDisplayValue(''));
    expect(requests.map(({ data }) => data)).toEqual([{ code: ' bad' }, { code: 'good' }]);
    expect(refresh.mock.calls).toEqual([[{ promoCodeToTrack: 'good' }]]);
  });

  test('a code sent twice goes once; after a lost response it stays, and nothing is said against it', async () => {
    const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
    const requests = serveApi({
      'POST /cart/promotion': () => Promise.reject(new Error('Network request failed')),
    });
    render(<CartPromoCodePanel promoCodes={[]} onUpdateInitiated={pass} />);
    submit('good');
    submit('good');
    await waitFor(() => expect(refresh).toHaveBeenCalledTimes(1));
    expect(requests).toHaveLength(1);
    expect(toast).toHaveBeenCalledTimes(1);
    expect(input()).toHaveDisplayValue('good');
    expect(screen.queryByText('Invalid promo code!')).toBeNull();
  });

  test('the acceptance of a code leaves the next one in the field', async () => {
    serveApi({ 'POST /cart/promotion': accepted });
    render(<CartPromoCodePanel promoCodes={[]} onUpdateInitiated={pass} />);
    submit('good');
    fireEvent.changeText(input(), 'next');
    await waitFor(() => expect(refresh).toHaveBeenCalled());
    expect(input()).toHaveDisplayValue('next');
  });

  test('nothing is sent or reported when the gate stays shut', async () => {
    const requests = serveApi({});
    render(
      <>
        <CartPromoCodePanel promoCodes={[code]} onUpdateInitiated={jest.fn()} />
        <VelmoraPromo velmoraPromoCode={reward} onUpdateInitiated={jest.fn()} />
      </>,
    );
    submit('good');
    for (const button of screen.getAllByLabelText('Remove Promo Card')) fireEvent.press(button);
    await flush();
    expect(requests).toEqual([]);
    expect(track).not.toHaveBeenCalled();
  });

  test('cards show discount and state, and a failed removal is only logged', async () => {
    serveApi({ 'DELETE /cart/promotion/SAVES15': refused });
    const idle = { ...code, code: 'bigSale_25', name: 'Big', amount: 0, active: false };
    render(<CartPromoCodePanel promoCodes={[code, idle]} onUpdateInitiated={pass} />);
    expect(screen.getByLabelText(/^SAVES 15 /)).toHaveTextContent(
      'SAVES15 (-$10.68)15% off. Exclusions Apply',
    );
    expect(screen.getByLabelText('Big Sale 25 Big')).toHaveTextContent(
      'No parts in cart applybigSale_25Big. Exclusions Apply',
    );
    fireEvent.press(screen.getAllByLabelText('Remove Promo Card')[0] as never);
    await waitFor(() =>
      expect(loggedMessages('warn')).toContain('An error occurred while removing promotion'),
    );
    expect(screen.queryByText(/^Oops/)).toBeNull();
    expect(refresh).not.toHaveBeenCalled();
  });

  test.each([
    ['Remove SAVES15', 'remove promo code', '/cart/promotion/SAVES15'],
    ['Apply saves15', 'add promo code', '/cart/promotion'],
  ])('"%s" in the tray acts once on a double tap', async (label, action, url) => {
    const offer = (promoCode: string) => ({ promoCode, promoTitle: 'Offer' });
    setFlag(LaunchDarklyFlags.ConfigureDailyPromotion, {
      standard: offer('SAVES15'),
      none: null,
      other: offer('saves15'),
    });
    const requests = serveApi({
      'POST /cart/promotion': accepted,
      'DELETE /cart/promotion/SAVES15': accepted,
    });
    render(<CartPromoCodePanel promoCodes={[code]} onUpdateInitiated={pass} />);
    fireEvent.press(screen.getByLabelText('Promo Code Tray Open'));
    const button = await screen.findByLabelText(label);
    fireEvent.press(button);
    fireEvent.press(button);
    await waitFor(() => expect(refresh).toHaveBeenCalled());
    expect(requests.map((request) => request.url)).toEqual([url]);
    expect(track.mock.calls).toEqual([[expect.objectContaining({ action })]]);
  });

  test('offers that cannot be loaded show an error in the tray', async () => {
    jest
      .spyOn(ProductPromotionService, 'getUserDailyProductPromotions')
      .mockReturnValue(of({ loading: false, error: new Error('Down') }));
    render(<CartPromoCodePanel promoCodes={[]} onUpdateInitiated={pass} />);
    fireEvent.press(screen.getByLabelText('Promo Code Tray Open'));
    expect(await screen.findByText('Oops, something went wrong!')).toBeOnTheScreen();
  });
});

describe('rewards', () => {
  const card = (applied?: CartView['appliedVelmoraPromoCode'], gate = pass) => (
    <VelmoraPromo velmoraPromoCode={applied} onUpdateInitiated={gate} />
  );

  async function showToMember(status: VelmoraCouponStatus, gate = pass) {
    const coupon = { code: 'VB01', value: 5, endDate: '2030-03-16T12:00:00Z', status };
    const requests = serveApi({
      'GET /velmora/coupons': { data: [coupon] },
      'DELETE /cart/promotion/VL5': accepted,
    });
    await signIn();
    const store = startStore();
    store.dispatch(velmoraActions.fetchMemberProfile.success({} as VelmoraProfile));
    return { ...render(card(reward, gate), { store }), requests };
  }

  test('a guest is invited to sign in; a user outside the programme sees only an applied reward', async () => {
    serveApi({});
    const { rerender } = render(card());
    expect(screen.getByText('Sign In to use Velmora')).toBeOnTheScreen();
    await act(() => signIn());
    expect(screen.queryByText(/Velmora/)).toBeNull();
    rerender(card(reward));
    expect(screen.getByText('VB01')).toBeOnTheScreen();
    screen.unmount();
  });

  test('an active reward is removed by its type, and its row opens the picker', async () => {
    const { requests, navigation } = await showToMember(VelmoraCouponStatus.ACTIVE);
    const row = await screen.findByText('$5.00 Exp 03/16/2030');
    expect(requests).toHaveLength(1);
    fireEvent.press(screen.getByLabelText('Remove Promo Card'));
    await waitFor(() => expect(refresh).toHaveBeenCalledTimes(1));
    fireEvent.press(row);
    expect(navigation.getCurrentRoute()).toMatchObject({
      name: 'VelmoraCouponsPicker',
      params: { appliedVelmoraPromoCode: reward },
    });
    screen.unmount();
  });

  test.each([VelmoraCouponStatus.EXPIRED, VelmoraCouponStatus.REDEEMED])(
    'a reward that is %s goes without the gate, and the next one stays',
    async (status) => {
      const { requests, rerender } = await showToMember(status, jest.fn());
      await waitFor(() => expect(refresh).toHaveBeenCalledTimes(1));
      rerender(card({ ...reward, code: 'VB02', couponType: 'VL10' }));
      await flush();
      expect(screen.getByText('Select a Velmora Reward')).toBeOnTheScreen();
      expect(requests.filter(({ url }) => url.startsWith('/cart'))).toHaveLength(1);
      expect(track).not.toHaveBeenCalled();
      screen.unmount();
    },
  );

  test('the removal of a spent reward is tried again with each load that still has it', async () => {
    const load = (previous?: CartView) =>
      toCartView(fakeCart({ appliedVelmoraPromoCode: { ...reward } }), previous);
    const { rerender } = await showToMember(VelmoraCouponStatus.EXPIRED);
    await waitFor(() => expect(refresh).toHaveBeenCalledTimes(1));
    const first = load();
    rerender(card(first.appliedVelmoraPromoCode));
    await waitFor(() => expect(refresh).toHaveBeenCalledTimes(2));
    rerender(card(load(first).appliedVelmoraPromoCode));
    await waitFor(() => expect(refresh).toHaveBeenCalledTimes(3));
    screen.unmount();
  });
});
