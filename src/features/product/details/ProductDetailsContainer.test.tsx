import { ErrorNames } from '@client/contract/errors/ErrorNames';
import type { Garage } from '@client/contract/vehicles/garage';
import { fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { signIn } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState, Modal } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { announcePriceChange } from '@/core/api/usePriceChanges';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { actions as appLifecycleActions } from '@/core/store/appLifecycle';
import { actions as garageActions } from '@/core/store/garage';
import { actions as storesActions } from '@/core/store/stores';
import { ToastService } from '@/core/toasts/ToastService';
import { pads, type Responses, serveDetails } from './detailsFixture';
import { ProductDetailsContainer } from './ProductDetailsContainer';
import { ProductDetailsTrayWrapper } from './ProductDetailsTrayWrapper';

const [accord, civic] = [fakeVehicle({ id: '1' }), fakeVehicle({ id: '2', model: 'Civic' })];
const garageWith = (defaultVehicleId: string) => ({
  vehicles: [{ ...accord }, { ...civic }],
  defaultVehicleId,
});
const missing = 'Product is currently unavailable! Sorry for the inconvenience.';

beforeEach(() => {
  jest.spyOn(AnalyticsService, 'trackViewItem').mockImplementation();
});
afterEach(() => jest.restoreAllMocks());

describe('the details screen', () => {
  async function open(
    params: Partial<RouteParams['ProductDetails']> = {},
    responses: Responses = {},
    garage: Garage | null = garageWith('1'),
  ) {
    const requests = serveDetails({ 'GET /user/vehicles': { data: garageWith('1') }, ...responses });
    await signIn();
    const store = startStore();
    if (garage) store.dispatch(garageActions.getGarage.success(garage));
    const route = Routes.ProductDetails({ productId: '1', ...params });
    const view = render(<ProductDetailsContainer />, { route, openedFrom: ['Home'], store });
    const sent = (url: string) =>
      requests.filter((request) => request.url === url).map(({ params }) => params);
    return { ...view, sent };
  }

  it('follows a new default vehicle, but not a reload of the same one', async () => {
    const { store, sent } = await open({ fitmentVehicle: accord, showFitment: true });
    await screen.findByText('Part #P1');
    await act(async () => void store.dispatch(garageActions.getGarage.success(garageWith('1'))));
    act(() => void store.dispatch(garageActions.getGarage.success(garageWith('2'))));
    expect(screen.queryByText('Part #P1')).toBeNull();
    await screen.findByText('Part #P1');
    expect(sent('/products')).toMatchObject([{ vehicle: { id: '1' } }, { vehicle: { id: '2' } }]);
  });

  it('follows a default vehicle that was chosen on another screen once the shopper is back', async () => {
    const { store, navigation, sent } = await open({ fitmentVehicle: accord, showFitment: true });
    await screen.findByText('Part #P1');
    act(() => navigation.navigate('VehicleGarage'));
    await act(async () => void store.dispatch(garageActions.getGarage.success(garageWith('2'))));
    expect(sent('/products')).toHaveLength(1);
    await act(async () => navigation.goBack());
    expect(sent('/products')).toMatchObject([{ vehicle: { id: '1' } }, { vehicle: { id: '2' } }]);
  });

  it('reports no old price when the shopper comes back', async () => {
    const prices = [{ data: { prices: [{ productId: '1' }] } }];
    const track = jest.spyOn(AnalyticsService, 'trackView').mockImplementation();
    const { store, navigation, sent } = await open(
      {},
      {
        'GET /products': { data: { products: [{ ...pads, overwriteWithLatestMarketPrices: true }] } },
        'GET /products/prices': () => prices.pop() ?? new Promise(() => {}),
      },
    );
    AppState.currentState = 'active';
    act(() => void store.dispatch(appLifecycleActions.hideSplash()));
    await waitFor(() => expect(track).toHaveBeenCalledTimes(1));
    act(() => navigation.navigate('CoreChargeInfo'));
    await act(async () => announcePriceChange());
    await act(async () => navigation.goBack());
    expect(sent('/products/prices')).toHaveLength(2);
    expect(track).toHaveBeenCalledTimes(1);
  });

  it('turns to the default vehicle when its own has been removed from the garage', async () => {
    const { store, sent } = await open({ fitmentVehicle: civic, showFitment: true });
    await screen.findByText('Part #P1');
    const garage = { vehicles: [accord], defaultVehicleId: accord.id };
    act(() => void store.dispatch(garageActions.getGarage.success(garage)));
    await waitFor(() => expect(sent('/products')).toMatchObject([{ vehicle: civic }, { vehicle: accord }]));
  });

  it.each([
    ['ignores a garage that loads after a link has opened the product', false, [undefined]],
    ['follows the first vehicle that the shopper adds', true, [undefined, '1']],
  ])('%s', async (_, isAdded, vehicleIds) => {
    const { store, navigation, sent } = await open(
      {},
      { 'GET /user/vehicles': () => new Promise(() => {}) },
      isAdded ? { vehicles: [] } : null,
    );
    await screen.findByText('Part #P1');
    if (isAdded) act(() => navigation.navigate('VehicleGarage'));
    await act(async () => void store.dispatch(garageActions.getGarage.success(garageWith('1'))));
    if (isAdded) act(() => navigation.goBack());
    await screen.findByText('Part #P1');
    const asked = sent('/products') as { vehicle?: { id: string } }[];
    expect(asked.map(({ vehicle }) => vehicle?.id)).toEqual(vehicleIds);
  });

  it('asks without a vehicle when opened by a link, and on return reloads only what may have changed', async () => {
    const { navigation, sent } = await open();
    await screen.findByText('Specifications');
    act(() => navigation.navigate('CoreChargeInfo'));
    await act(async () => navigation.goBack());
    for (const url of [
      '/user/vehicles',
      '/user/defaultStoreId',
      '/user/savedProducts',
      '/recommendations/products',
    ]) {
      await waitFor(() => expect(sent(url)).toHaveLength(2));
    }
    for (const url of ['/search', '/products/1/reviews/summary']) {
      expect(sent(url)).toHaveLength(1);
    }
    expect(sent('/products')).toEqual([{ productIds: '1' }]);
  });

  it('sells at once on return, before the server has named the store again', async () => {
    const answers: object[] = [{ data: { defaultStoreId: '8968' } }];
    const { navigation, sent } = await open(
      {},
      { 'GET /user/defaultStoreId': () => answers.pop() ?? new Promise(() => {}) },
    );
    const purchase = { name: 'Add to Cart', disabled: false };
    await screen.findByRole('button', purchase);
    act(() => navigation.navigate('CoreChargeInfo'));
    await act(async () => navigation.goBack());
    expect(sent('/user/defaultStoreId')).toHaveLength(2);
    screen.getByRole('button', purchase);
  });

  it('takes a default store that becomes known after the product, but no later one', async () => {
    const { store } = await open({}, { 'GET /user/defaultStoreId': () => new Promise(() => {}) });
    await screen.findByText(/Please Select a Store/);
    act(() => void store.dispatch(storesActions.getDefaultStoreId.success('8968')));
    await screen.findByText(/1 Main St/);
    await act(async () => void store.dispatch(storesActions.getDefaultStoreId.success('2')));
    expect(screen.getByText(/1 Main St/)).toBeOnTheScreen();
  });

  it.each([
    ['is unknown', { data: { products: [] } }],
    ['cannot be loaded', { status: 400, data: { name: ErrorNames.BAD_STATE, message: 'Refused' } }],
  ])("apologises when the product %s, and takes the opener's way back", async (_, response) => {
    const showErrorToast = jest.spyOn(ToastService, 'showErrorToast');
    const goBack = jest.fn();
    const { navigation } = await open({ goBack }, { 'GET /products': response });
    await screen.findByText(missing);
    expect(showErrorToast).not.toHaveBeenCalled();
    fireEvent.press(await screen.findByLabelText(/back/i));
    expect(goBack).toHaveBeenCalled();
    expect(navigation.getCurrentRoute()?.name).toBe('ProductDetails');
  });

  it("lets Android's back key leave while the product loads", async () => {
    const { navigation } = await open({}, { 'GET /products': () => new Promise(() => {}) });
    await screen.findByLabelText('Loading');
    fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
  });
});

describe('the details tray', () => {
  const price = { id: '1', loading: false, item: { id: '1', unitPrice: 7, regularRetail: 7 } };
  const scrollTo = (y: number) =>
    fireEvent.scroll(screen.getByTestId('Product Details'), { nativeEvent: { contentOffset: { y } } });

  it("shows the opener's price, sells nothing, and gets a title row once scrolled", async () => {
    const requests = serveDetails();
    const hideTray = jest.fn();
    render(<ProductDetailsTrayWrapper isVisible productId="1" getPrice={() => price} hideTray={hideTray} />);
    await screen.findByText('$7.00');
    await screen.findByText('Specifications');
    expect(screen.queryByText('Add to Cart')).toBeNull();
    expect(requests.map(({ url }) => url)).not.toContain('/recommendations/products');
    expect(AnalyticsService.trackViewItem).toHaveBeenCalledWith(
      expect.objectContaining({ availability: undefined }),
    );

    expect(screen.queryByLabelText('Close')).toBeNull();
    scrollTo(400);
    fireEvent.press(await screen.findByLabelText('Close'));
    expect(hideTray).toHaveBeenCalled();
    scrollTo(0);
    await waitFor(() => expect(screen.queryByLabelText('Close')).not.toBeOnTheScreen());
  });

  it('loads the price itself when the opener has none yet', async () => {
    serveDetails();
    const noPrice = { id: '1', loading: true };
    render(
      <ProductDetailsTrayWrapper isVisible productId="1" getPrice={() => noPrice} hideTray={() => {}} />,
    );
    await screen.findByText('Specifications');
    await screen.findByText(/^\$\d/);
  });
});
