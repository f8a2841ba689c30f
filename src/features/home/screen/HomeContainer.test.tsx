import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import type { Garage } from '@client/contract/vehicles/garage';
import { fakeOrderItem, fakeStore, fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { setReachable } from '@test/setReachable';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { Subject } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { LocationService } from '@/core/device/LocationService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getItemsQuantity } from '@/core/store/cart';
import { getVehicles } from '@/core/store/garage';
import { getSavedForLaterItems } from '@/core/store/savedForLater';
import { getDefaultStoreId } from '@/core/store/stores';
import { getVelmoraProfile } from '@/core/store/velmora';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { GarageService } from '@/core/thunks/GarageService';
import { fakeMember } from '@/features/loyalty/rewards/rewardsFixture';
import { getShortVehicleName } from '@/features/vehicle/common/vehicleUtils';
import { permissions } from '@/platform/device/permissions';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { getScreenHeight } from '@/ui/base/screenUtils';
import { HomeContainer } from './HomeContainer';

// The sections have their own tests. Here each only renders its name.
const mockRender = jest.fn<void, [name: string]>();
function mockSection(name: string) {
  mockRender(name);
  return <ScaledText testID="section">{name}</ScaledText>;
}
jest.mock('../promotions/HomePromoBanner', () => ({ HomePromoBanner: () => mockSection('banner') }));
jest.mock('../orderTracking/OrdersTracking', () => ({ OrdersTracking: () => mockSection('orders') }));
jest.mock('../loyalty/VelmoraCarousel', () => ({ VelmoraCarousel: () => mockSection('loyalty') }));
jest.mock('../promotions/HomeBundleCarousel', () => ({ HomeBundleCarousel: () => mockSection('builders') }));
jest.mock('../promotions/HomeOffersCarousel', () => ({ HomeOffersCarousel: () => mockSection('offers') }));
jest.mock('../promotions/ProjectAdvice', () => ({ ProjectAdvice: () => mockSection('advice') }));
jest.mock('../promotions/Accessories', () => ({ Accessories: () => mockSection('accessories') }));
jest.mock('../promotions/PerformanceBrands', () => ({ PerformanceBrands: () => mockSection('brands') }));
jest.mock('@/features/product/recommendations/HomeProductRecommendations', () => ({
  HomeProductRecommendations: () => mockSection('recommendations'),
}));

const lower = ['loyalty', 'builders', 'offers', 'advice', 'accessories', 'brands', 'recommendations'];
const getSections = () => screen.queryAllByTestId('section').map(({ props }) => props.children);

const nextFrame = () => act(() => jest.advanceTimersByTimeAsync(16));
async function settle() {
  for (let frame = 0; frame < 12; frame++) await nextFrame();
}
async function go(...[target]: Parameters<typeof NavigationService.navigate>) {
  act(() => NavigationService.navigate(target));
  await settle();
}

function open(responses: Parameters<typeof serveApi>[0] = {}) {
  jest.useFakeTimers();
  jest.spyOn(permissions, 'check').mockResolvedValue('blocked');
  serveApi({
    'GET /user/defaultStoreId': { data: {} },
    'GET /user/vehicles': { data: { vehicles: [] } },
    ...responses,
  });
  const view = render(<HomeContainer />);
  // No longer than the sections' places need, so that all of them are near.
  setLength(scale(1400));
  return view;
}

const setLength = (length: number) =>
  fireEvent(screen.getByTestId('home_scroll'), 'contentSizeChange', 0, length);

afterEach(() => jest.restoreAllMocks());

beforeEach(() => {
  mockRender.mockReset();
  setFlag(LaunchDarklyFlags.EnableBundlesAndOffersCarouselBelowTopCategories, false);
  setFlag(LaunchDarklyFlags.EnableHomeProductRecommendations, true);
});

test('the sections follow the first frame one at a time, and no tray renders them again', async () => {
  open();
  expect(getSections()).toEqual([]);
  for (let frame = 0; frame < 12; frame++) {
    const before = getSections().length;
    await nextFrame();
    expect(getSections().length - before).toBeLessThanOrEqual(1);
  }
  fireEvent.press(screen.getByLabelText('Scan a Product Barcode'));
  await settle();
  expect(screen.getByText('Scan With Your Camera')).toBeOnTheScreen();
  expect(mockRender.mock.calls.flat()).toEqual(['banner', ...lower]);
});

/** From the third section to the end. */
const heightFromThird = scale(1036);
/** The third section begins a screen below the window. */
const longColumn = 2 * getScreenHeight() + 1 + heightFromThird;

test('a section mounts when the shopper comes near it, and stays', async () => {
  open();
  const scrollTo = async (y: number) => {
    fireEvent.scroll(screen.getByTestId('home_scroll'), { nativeEvent: { contentOffset: { y } } });
    await settle();
    return getSections();
  };
  setLength(longColumn);
  await settle();
  expect(getSections()).toEqual(['banner']);

  const near = ['banner', 'loyalty', 'builders'];
  expect(await scrollTo(1)).toEqual(near);
  expect(await scrollTo(0)).toEqual(near);
  expect(await scrollTo(heightFromThird)).toEqual(['banner', ...lower]);
});

test('a window that grows, as when a split screen ends, shows more sections', async () => {
  open();
  setLength(longColumn);
  await settle();
  const [window, screenSize] = [Dimensions.get('window'), Dimensions.get('screen')];
  const setHeight = (height: number) =>
    act(() => Dimensions.set({ window: { ...window, height }, screen: screenSize }));
  setHeight(2 * window.height);
  await settle();
  expect(getSections()).toEqual(['banner', 'loyalty', 'builders']);
  setHeight(window.height);
});

test('with a screen reader, which finds headings without scrolling, every section mounts', async () => {
  jest.spyOn(AccessibilityService, 'getIsScreenReaderEnabled').mockReturnValue(true);
  open();
  setLength(longColumn);
  await settle();
  expect(getSections()).toEqual(['banner', ...lower]);
});

test('under a screen that a link opened, the sections wait but the location is asked for', async () => {
  const ask = jest.spyOn(LocationService, 'askToEnableLocation');
  open();
  await go(Routes.Search({}));
  expect(ask).toHaveBeenCalledTimes(1);
  expect(mockRender).not.toHaveBeenCalled();
});

test('the sections follow the user and the flags', async () => {
  open();
  await settle();
  await act(() => signIn());
  act(() => {
    setFlag(LaunchDarklyFlags.EnableBundlesAndOffersCarouselBelowTopCategories, true);
    setFlag(LaunchDarklyFlags.EnableHomeProductRecommendations, false);
  });
  await settle();
  expect(getSections().join(' ')).toBe('banner orders offers loyalty builders advice accessories brands');
});

test('a section that throws is logged and left out', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  mockRender.mockImplementation((name) => {
    if (name === 'banner' || name === 'loyalty') throw new Error('Incomplete record');
  });
  open();
  await settle();
  expect(getSections()).toEqual(lower.slice(1));
  expectLogged('error', 'Error rendering a section', { info: { section: 'Home loyalty' } });
});

test('each visit is reported and reloads; what the next screen needs still arrives after leaving', async () => {
  const trackView = jest.spyOn(wunderkind, 'trackScreenViewEvent');
  const getGarage = jest.spyOn(GarageService, 'getGarage');
  const { store } = open({ 'GET /stores/7': { data: fakeStore({ id: '7' }) } });
  await settle();
  await go(Routes.Search({}));
  const storeId$ = new Subject<string>();
  const garage$ = new Subject<Garage>();
  const member$ = new Subject<VelmoraProfile>();
  await act(() => signIn({ loyaltyNumber: '7001' }));
  jest.spyOn(APIClient.velmora, 'getProfile').mockReturnValue(member$);
  jest.spyOn(APIClient.store, 'getDefaultStoreId').mockReturnValue(storeId$);
  getGarage.mockReturnValue(garage$);
  await go(Routes.Home());
  expect(screen.getAllByTestId('home_card_skeleton')).toHaveLength(2);
  await go(Routes.Search({}));

  expect(trackView.mock.calls.map(([, type]) => type)).toEqual(['HOME', 'HOME']);
  expect(getGarage).toHaveBeenCalledTimes(2);
  const vehicle = fakeVehicle();
  act(() => {
    storeId$.next('7');
    garage$.next({ vehicles: [vehicle], defaultVehicleId: vehicle.id });
    member$.next(fakeMember());
  });
  await settle();
  expect(getDefaultStoreId(store.getState())).toBe('7');
  expect(getVehicles(store.getState())).toEqual([vehicle]);
  expect(getVelmoraProfile(store.getState())).toEqual(fakeMember());
});

test('what has failed to load offline is there when the network is back', async () => {
  const vehicle = fakeVehicle();
  const saved = { productId: '1', savedForLaterItemId: '5', itemLastUpdate: '2026-06-05' };
  const connect = jest.fn((): void => {
    throw new Error('Offline');
  });
  const online = (data: object) => () => {
    connect();
    return { data };
  };
  await signIn({ loyaltyNumber: '7001' });
  const { store } = open({
    'GET /user/defaultStoreId': online({ defaultStoreId: '7' }),
    'GET /stores/7': online(fakeStore({ id: '7', address: '9 Elm St' })),
    'GET /user/vehicles': online({ vehicles: [vehicle], defaultVehicleId: vehicle.id }),
    'GET /velmora/profile': online(fakeMember()),
    'GET /cart/partialItems': online({ partialOrderItems: [fakeOrderItem({ quantity: 3 })] }),
    'GET /user/savedProducts': online({ items: [saved] }),
  });
  act(() => setReachable(false));
  await settle();
  expect(screen.getByText('Please Choose a Store')).toBeVisible();

  connect.mockReturnValue();
  act(() => setReachable(true));
  act(() => networkIsBack$.next());
  await settle();
  expect(screen.getByText('9 Elm St')).toBeVisible();
  expect(screen.getByText(getShortVehicleName(vehicle))).toBeVisible();
  const state = store.getState();
  expect(getVelmoraProfile(state)).toEqual(fakeMember());
  expect(getItemsQuantity(state)).toBe(3);
  expect(getSavedForLaterItems(state)).toEqual([saved]);
});

test('when the session ends during the loads, the new guest gets all the same', async () => {
  const refusal = { status: 403, data: { name: ErrorNames.AUTHENTICATION, message: 'Expired' } };
  const late = heldBack(refusal);
  const guestIds = ['old', 'new'];
  const storeIds = [() => ({ data: {} }), late.respond, () => ({ data: { defaultStoreId: '7' } })];
  const noVehicles = { data: { vehicles: [] } };
  const garages = [noVehicles, refusal, noVehicles];
  const { store } = open({
    'POST /auth': () => {
      const userId = guestIds.shift();
      return { data: { token: userId, userId, personalizationId: 'any' } };
    },
    'GET /user/defaultStoreId': (request) => storeIds.shift()?.(request) ?? { status: 404 },
    'GET /user/vehicles': () => garages.shift() ?? { status: 404 },
    'GET /stores/7': { data: fakeStore({ id: '7' }) },
  });
  await settle();
  // No session ends as soon as it begins.
  jest.setSystemTime(Date.now() + 60_000);
  await go(Routes.Search({}));
  await go(Routes.Home());
  late.release();
  await settle();
  expect(guestIds).toEqual([]);
  expect(getDefaultStoreId(store.getState())).toBe('7');
});

test('a store tray that waits for its record does not open once the shopper has left', async () => {
  const refusal = { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'Gone' } };
  const responses = [refusal, { data: fakeStore({ id: '7', address: '9 Elm St' }) }];
  open({
    'GET /user/defaultStoreId': { data: { defaultStoreId: '7' } },
    'GET /stores/7': () => responses.shift() ?? { status: 404 },
  });
  await settle();
  fireEvent.scroll(screen.getByTestId('home_scroll'), { nativeEvent: { contentOffset: { y: 500 } } });
  fireEvent.press(screen.getByLabelText('Stores'));
  await go(Routes.Search({}));
  await go(Routes.Home());
  expect(screen.getByText('9 Elm St')).toBeVisible();
  expect(screen.queryByText('Select Your Store')).toBeNull();
});
