import { fakeProduct } from '@test/fakes';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LocationService } from '@/core/device/LocationService';
import { Routes } from '@/core/navigation/Routes';
import { CartCheckoutHeader } from './CartCheckoutHeader';
import { CartRecommendations } from './CartRecommendations';
import { EmptyCart } from './EmptyCart';

const route = 'CartCheckout';
let track: jest.SpyInstance;

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});
beforeEach(() => {
  jest.useFakeTimers();
  track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  jest.spyOn(LocationService, 'checkEnabled').mockResolvedValue(false);
});

test.each([
  [true, 'Search for Parts', 'Search'],
  [false, 'Sign in', 'Login'],
])('the empty cart leads on and reports each visit (member: %s)', async (isUserLogged, button, target) => {
  const requests = serveApi({ 'POST /recommendations/products': { data: { recommendations: [] } } });
  const { navigation } = render(
    <EmptyCart isUserLogged={isUserLogged} savedForLaterItems={[]} addSavedForLaterItemToCart={jest.fn()} />,
    { route, openedFrom: [Routes.Search({})] },
  );
  await waitFor(() => expect(requests).toHaveLength(1));
  expect(requests[0]?.data).toMatchObject({ url: expect.stringMatching(/^APPEMPTYCART/), spots: [] });
  fireEvent.press(screen.getByText(button));
  expect(navigation.getCurrentRoute()?.name).toBe(target);
  expect(track).toHaveBeenCalledWith(
    expect.objectContaining({ action: 'empty cart', label: button.toLowerCase() }),
  );
  act(() => navigation.goBack());
  await waitFor(() => expect(requests).toHaveLength(2));
});

test('the back button reports its press', () => {
  const goBack = jest.fn();
  render(<CartCheckoutHeader goBack={goBack} onSharePress={jest.fn()} withShareIcon={false} />);
  fireEvent.press(screen.getByLabelText('Go back'));
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(track).toHaveBeenCalledWith(expect.objectContaining({ action: 'back', label: 'click' }));
});

test('recommendations are asked for the products and vehicle, and report a selection', async () => {
  const spot = { type: 'products', spot: 'cart_rr', title: 'Top Picks', items: [fakeProduct({ id: '7' })] };
  const requests = serveApi({ 'POST /recommendations/products': { data: { recommendations: [spot] } } });
  const showProductDetails = jest.fn();
  render(
    <CartRecommendations
      productIds={['1', '2']}
      defaultVehicle={{ id: 'v' }}
      addToCart={jest.fn()}
      showProductDetails={showProductDetails}
    />,
  );
  const price = await screen.findByText('$10.00');
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(price);
  expect(requests[0]?.data).toMatchObject({
    event: 'viewcart',
    spots: ['cart_rr'],
    productIds: ['1', '2'],
    vehicleId: 'v',
  });
  expect(track).toHaveBeenCalledWith(
    expect.objectContaining({ action: 'certona - top picks', label: '1 - 7' }),
  );
  expect(showProductDetails).toHaveBeenCalledWith({
    product: expect.objectContaining({ id: '7' }),
    price: expect.anything(),
  });
});

test('a tap that was on its way when the recommendations came in adds nothing', async () => {
  const spot = { type: 'products', spot: 'cart_rr', title: 'Top Picks', items: [fakeProduct({ id: '7' })] };
  serveApi({ 'POST /recommendations/products': { data: { recommendations: [spot] } } });
  const addToCart = jest.fn();
  render(<CartRecommendations productIds={['1']} addToCart={addToCart} showProductDetails={jest.fn()} />);
  const button = await screen.findByLabelText('Add To Cart');
  fireEvent.press(button);
  expect(addToCart).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(button);
  expect(addToCart).toHaveBeenCalledTimes(1);
});

test('recommendations stay in place while those for a changed cart load', async () => {
  const spotOf = (title: string) => ({
    data: {
      recommendations: [{ type: 'products', spot: 'cart_rr', title, items: [fakeProduct({ id: '7' })] }],
    },
  });
  const next = heldBack(spotOf('Others'));
  const responses: Parameters<typeof serveApi>[0] = { 'POST /recommendations/products': spotOf('Top Picks') };
  serveApi(responses);
  const show = (productIds: string[]) => (
    <CartRecommendations productIds={productIds} addToCart={jest.fn()} showProductDetails={jest.fn()} />
  );
  const { rerender } = render(show(['1']));
  await screen.findByText('Top Picks');
  responses['POST /recommendations/products'] = next.respond;
  rerender(show(['1', '2']));
  await act(async () => {});
  expect(screen.getByText('Top Picks')).toBeOnTheScreen();
  next.release();
  await screen.findByText('Others');
  expect(screen.queryByText('Top Picks')).toBeNull();
});
