import type { Deal } from '@client/contract/content/deal';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { ToastService } from '@/core/toasts/ToastService';
import { CouponsAndDeals } from './CouponsAndDeals';
import { RebatesAndSweepstakes } from './RebatesAndSweepstakes';
import { VelmoraOffers } from './VelmoraOffers';

const coupon: Deal = {
  type: 'coupon',
  id: '1',
  title: 'Brake sale',
  text: 'Pads and rotors',
  code: 'STOP20',
  expires: Date.UTC(2030, 0, 2),
  expiresTimeZone: 'America/New_York',
  details: [{ type: 'text', text: 'Online only' }],
  links: [{ text: 'Learn More', url: 'https://example.com/no-such-screen' }],
};
const page = { 'GET /deals': { data: { deals: [coupon], remarks: [] } } };
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

test.each([
  ['CouponsAndDeals', CouponsAndDeals, 'No Coupons & Deals'],
  ['RebatesAndSweepstakes', RebatesAndSweepstakes, /couldn't load the rebates and sweepstakes/],
  ['Velmora', VelmoraOffers, /couldn't load the bonus points offers/],
] as const)('the list of %s says when it could not be loaded', async (route, List, text) => {
  serveApi({ 'GET /deals': { status: 404, data: { name: ErrorNames.NOT_FOUND } } });
  await render(<List />, { route });
  await screen.findByText(text);
});

test('an incomplete record takes neither the other deals nor the app down', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const incomplete = { ...coupon, id: '2', title: 'Half a deal', details: undefined };
  serveApi({ 'GET /deals': { data: { deals: [incomplete, coupon] } } });
  await render(<CouponsAndDeals />, { route: 'CouponsAndDeals' });
  await screen.findByText('Brake sale');
  expect(screen.queryByText('Half a deal')).toBeNull();
  expectLogged('error', 'Error rendering a section', { info: { section: 'Deal 2' } });
});

test.each([
  ['CouponsAndDeals', CouponsAndDeals, 'coupons & deals screen', 'Home'],
  ['RebatesAndSweepstakes', RebatesAndSweepstakes, 'rebates and sweepstakes screen', 'RebatesAndSweepstakes'],
  ['Velmora', VelmoraOffers, 'velmora offers drawer', 'Home'],
] as const)('on %s, a link that no screen matches', async (route, List, category, endsOn) => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  serveApi(page);
  const { navigation } = await render(<List />, { route, openedFrom: ['Home'] });
  await press('Learn More');
  expect(track).toHaveBeenCalledWith({ category, action: 'button - learn more', label: 'Brake sale' });
  expect(navigation.getCurrentRoute()?.name).toBe(endsOn);
});

test('a refused code is not tracked as a selected promotion, but opening the details is tracked as a view', async () => {
  const toast = jest.spyOn(ToastService, 'showErrorToast').mockImplementation();
  const select = jest.spyOn(AnalyticsService, 'trackSelectPromotion').mockReturnValue();
  const view = jest.spyOn(AnalyticsService, 'trackViewPromotion').mockReturnValue();
  serveApi({ ...page, 'POST /cart/promotion': { status: 400, data: { name: ErrorNames.BAD_REQUEST } } });
  await render(<VelmoraOffers />, { route: 'Velmora' });
  // Which deal a button belongs to.
  expect(await screen.findByHintText('STOP20')).toBe(screen.getByLabelText('Add to Cart'));
  expect(screen.getByHintText('Brake sale')).toBe(screen.getByLabelText('Velmora Offer Details'));
  await press('Add to Cart');
  await waitFor(() => expect(toast).toHaveBeenCalledWith("Sorry, this promo code can't be used now."));
  expect(select).not.toHaveBeenCalled();

  await press('Velmora Offer Details');
  expect(view).toHaveBeenCalledWith({
    promoCode: 'STOP20',
    promoName: 'Brake sale',
    creativeName: 'vl offers',
    creativeSlot: 'deals & offers',
    locationId: 'velmora dashboard',
  });
});

test('an applied code is tracked as a selected promotion, even if the screen closes before the response', async () => {
  const select = jest.spyOn(AnalyticsService, 'trackSelectPromotion').mockClear().mockReturnValue();
  const applied = heldBack({ data: {} });
  const requests = serveApi({ ...page, 'POST /cart/promotion': applied.respond });
  const { unmount } = await render(<CouponsAndDeals />, { route: 'CouponsAndDeals' });
  await press('Add to Cart');
  await waitFor(() => expect(requests).toHaveLength(2));
  unmount();
  applied.release();
  await waitFor(() => expect(select.mock.calls).toMatchObject([[{ promoCode: 'STOP20' }]]));
});
