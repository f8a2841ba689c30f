import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { fakeProduct, fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Share } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { actions as storesActions } from '@/core/store/stores';
import { NavigateAwayContext } from '@/ui/modals/navigateAway';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';
import type { ACESFitmentState } from '../fitment/useACESFitment';
import { pads, type Responses, serveDetails } from './detailsFixture';
import { ProductDetails } from './ProductDetails';

const price = { id: '1', loading: false, item: { id: '1', unitPrice: 10, regularRetail: 10 } };
const getPrice = () => price;
const refusal = (name = ErrorNames.BAD_STATE) => ({ status: 400, data: { name, message: 'Refused' } });
const bookmarkedList = { items: [{ productId: '1', savedForLaterItemId: '9' }] };
const bookmarked = { 'GET /user/savedProducts': { data: bookmarkedList } };

type Setup = Partial<ComponentProps<typeof ProductDetails>> & {
  responses?: Responses;
  route?: RouteTarget;
  isMember?: boolean;
  onNavigateAway?: () => void;
};

async function open({
  responses,
  route = Routes.ProductDetails({ productId: '1' }),
  isMember,
  onNavigateAway = () => {},
  ...props
}: Setup = {}) {
  const requests = serveDetails(responses);
  if (isMember) await signIn();
  const store = startStore();
  store.dispatch(storesActions.getDefaultStoreId.success('8968'));
  const view = render(
    <NavigateAwayContext value={onNavigateAway}>
      <ProductDetails product={pads} getPrice={getPrice} addToCartActive {...props} />
    </NavigateAwayContext>,
    { route, store },
  );
  await waitFor(() => expect(AnalyticsService.trackViewItem).toHaveBeenCalled());
  const sent = (method: string, url: string) =>
    requests.filter((request) => request.method === method && request.url === url).map(({ data }) => data);
  return { ...view, sent };
}

const bookmark = (selected: boolean) => screen.findByRole('button', { name: 'Save for later', selected });
const gaEvents = () =>
  jest.mocked(AnalyticsService.trackGAEvent).mock.calls.map(([{ action, label }]) => `${action}: ${label}`);

beforeEach(() => {
  for (const name of [
    'trackViewItem',
    'trackGAEvent',
    'trackAddToWishList',
    'trackAddToCart',
    'trackShare',
  ] as const) {
    jest.spyOn(AnalyticsService, name).mockImplementation();
  }
});
afterEach(() => jest.restoreAllMocks());

describe('the media', () => {
  it('lists pictures before videos and opens the gallery at the pressed one', async () => {
    const video = { type: 'youtube', videoUri: 'abc', thumbnailUrl: 'https://pictures.example/still' };
    const { navigation } = await open({ responses: { 'GET /products/1/videos': { data: [video] } } });
    const indicators = await screen.findAllByLabelText(/^Select (Image|Video)/);
    expect(indicators.map(({ props }) => props.accessibilityLabel)).toEqual([
      'Select Image 1',
      'Select Image 2',
      'Select Video 1',
    ]);
    fireEvent.press(screen.getByLabelText('Video 1'));
    expect(navigation.getCurrentRoute()).toMatchObject({
      name: 'ProductGallery',
      params: { product: pads, assetIndex: 2 },
    });
    expect(gaEvents()).toEqual(['view image: click']);
  });

  it('shows the pictures alone when the videos fail', async () => {
    await open({ responses: { 'GET /products/1/videos': refusal() } });
    await screen.findByLabelText('Image 2');
    expectLogged('error', 'Error loading product videos');
  });

  it('shows the pictures while the videos are still loading', async () => {
    await open({ responses: { 'GET /products/1/videos': () => new Promise(() => {}) } });
    await screen.findByLabelText('Image 2');
  });

  it('shows a placeholder when there are none', async () => {
    await open({ product: fakeProduct() });
    await screen.findByTestId('Product Image Placeholder');
  });
});

describe('the bookmark', () => {
  it('sends a guest to sign in', async () => {
    const onNavigateAway = jest.fn();
    const { navigation, sent } = await open({ onNavigateAway });
    fireEvent.press(await bookmark(false));
    expect(onNavigateAway).toHaveBeenCalled();
    expect(navigation.getCurrentRoute()?.name).toBe('Login');
    expect(sent('get', '/user/savedProducts')).toEqual([]);
  });

  it.each([
    ['the details screen', undefined, ['add to wishlist: 1', 'remove from wishlist: 1']],
    ['a tray over another screen', Routes.SavedForLater(), []],
  ])('is set and removed on %s', async (_, route, events) => {
    const entry = { savedForLaterItemId: '9' };
    const responses = {
      'POST /user/savedProducts': { data: [entry] },
      'DELETE /user/savedProducts/9': { data: entry },
    };
    const { sent } = await open({ isMember: true, route, responses });
    const button = await bookmark(false);
    fireEvent.press(button);
    fireEvent.press(button);
    fireEvent.press(await bookmark(true));
    await bookmark(false);
    expect(sent('post', '/user/savedProducts')).toHaveLength(1);
    expect(jest.mocked(AnalyticsService.trackAddToWishList).mock.calls).toEqual([[pads, price]]);
    expect(gaEvents()).toEqual(events);
  });

  it.each<[string, boolean, Responses]>([
    [
      'Maximum 50 items can be added to the SavedForLater list.',
      false,
      { 'POST /user/savedProducts': refusal(ErrorNames.TOO_MANY_SAVED_FOR_LATER_ITEMS_ERROR) },
    ],
    [
      'There was a problem adding the item to the SavedForLater list.',
      false,
      { 'POST /user/savedProducts': refusal() },
    ],
    [
      'There was a problem removing the item from the SavedForLater list.',
      true,
      { ...bookmarked, 'DELETE /user/savedProducts/9': refusal() },
    ],
  ])('stays as it was and says: %s', async (message, isSet, responses) => {
    await open({ isMember: true, responses });
    fireEvent.press(await bookmark(isSet));
    await screen.findAllByText(`Oops, something went wrong! ${message}`);
    await bookmark(isSet);
  });
});

describe('adding to the cart', () => {
  const added = { data: { orderId: '5', items: [{ orderItemId: '6' }] } };
  const addButton = () => screen.findByRole('button', { name: 'Add to Cart', disabled: false });
  const pickupAt = (storeId: string) => ({ mode: FulfillmentMode.StorePickup, options: { storeId } });

  it('removes the bookmark and notifies the recommendation service', async () => {
    const { sent } = await open({
      isMember: true,
      fitmentVehicle: fakeVehicle({ id: '77' }),
      responses: {
        ...bookmarked,
        'POST /cart/items': added,
        'DELETE /user/savedProducts/9': { data: { savedForLaterItemId: '9' } },
      },
    });
    await bookmark(true);
    fireEvent.press(await addButton());
    await bookmark(false);
    expect(sent('post', '/cart/items')).toEqual([
      { items: [{ productId: '1', quantity: 1, fulfillment: pickupAt('8968') }] },
    ]);
    await waitFor(() =>
      expect(sent('post', '/recommendations/products')).toMatchObject([
        {
          event: 'product',
          spots: ['productright_rr', 'product2_rr', 'product3_rr'],
          productIds: ['1'],
          vehicleId: '77',
        },
        { event: 'addtocart_op', spots: [], productIds: ['1'], vehicleId: '77' },
      ]),
    );
  });

  it('removes the bookmark also after the shopper has left', async () => {
    const addition = heldBack(added);
    const { sent, unmount } = await open({
      isMember: true,
      responses: {
        ...bookmarked,
        'POST /cart/items': addition.respond,
        'DELETE /user/savedProducts/9': { data: { savedForLaterItemId: '9' } },
      },
    });
    await bookmark(true);
    fireEvent.press(await addButton());
    await waitFor(() => expect(sent('post', '/cart/items')).toHaveLength(1));
    unmount();
    addition.release();
    await waitFor(() => expect(sent('delete', '/user/savedProducts/9')).toHaveLength(1));
  });

  it('does neither when the cart refuses', async () => {
    const { sent } = await open({
      isMember: true,
      responses: { ...bookmarked, 'POST /cart/items': refusal(ErrorNames.UNAVAILABLE_PRODUCT_QUANTITY) },
    });
    await bookmark(true);
    fireEvent.press(await addButton());
    await screen.findByText('Failed');
    await bookmark(true);
    expect(sent('post', '/recommendations/products')).toHaveLength(1);
  });

  it('moves pickup to the nearest store that has the quantity', async () => {
    const { sent } = await open({ isMember: true, responses: { 'POST /cart/items': added } });
    fireEvent.press(await screen.findByLabelText('Increase quantity'));
    fireEvent.press(await addButton());
    await waitFor(() =>
      expect(sent('post', '/cart/items')).toMatchObject([
        { items: [{ quantity: 2, fulfillment: pickupAt('2') }] },
      ]),
    );
    expect(gaEvents()).toContain('change quantity: 2');
  });

  it('is not offered for a product that is not sold online', async () => {
    await open({ responses: { 'GET /products/1/messages': { data: { buyable: false, messages: [] } } } });
    await screen.findByText('Item is Not Currently Available');
    expect(screen.queryByText('Add to Cart')).toBeNull();
  });

  it('has nothing in its place until it is known whether the product is sold online', async () => {
    const notices = heldBack({ data: { buyable: true, messages: [] } });
    await open({ responses: { 'GET /products/1/messages': notices.respond } });
    expect(screen.UNSAFE_queryByType(SkeletonAnimation)).toBeNull();
    notices.release();
    await addButton();
  });
});

it('reports the view once a visit, when the stock is known', async () => {
  const { navigation } = await open();
  const availability = { ISPU: 'in stock', SDHD: 'unknown', STH: 'in stock', FDO: 'not applicable' };
  expect(jest.mocked(AnalyticsService.trackViewItem).mock.calls).toEqual([
    [{ item: pads, price: 10, availability }],
  ]);
  act(() => navigation.navigate('CoreChargeInfo'));
  await act(async () => navigation.goBack());
  expect(AnalyticsService.trackViewItem).toHaveBeenCalledTimes(2);
});

describe('sharing on an iPhone', () => {
  it.each([
    [{ action: Share.sharedAction, activityType: 'mail' }, [['product details', '1', 'mail']]],
    [{ action: Share.dismissedAction }, []],
  ])('reports the outcome %j', async (outcome, reports) => {
    const share = jest.spyOn(Share, 'share').mockResolvedValue(outcome);
    await open();
    await act(async () => fireEvent.press(screen.getByLabelText('Share')));
    expect(share.mock.lastCall?.[0]).toEqual({
      title: 'Pro Brake Pads',
      message: expect.stringMatching(/\/p\/pro-brake-pads\/1$/),
    });
    expect(jest.mocked(AnalyticsService.trackShare).mock.calls).toEqual(reports);
  });

  it('says when the sheet cannot open', async () => {
    jest.spyOn(Share, 'share').mockRejectedValue(new Error('No sheet'));
    await open();
    fireEvent.press(screen.getByLabelText('Share'));
    await screen.findAllByText('Oops, something went wrong!');
    expectLogged('error', 'Error sharing product details');
  });
});

describe('the sections', () => {
  const { Exact, DoesNotFit } = FitmentStatus;
  const aces = (status: FitmentStatus): ACESFitmentState => ({
    loading: false,
    item: { fitment: { type: 'fitment', status } },
  });
  const incomplete: ACESFitmentState = {
    loading: false,
    item: { fitment: { type: 'missing-attributes', missingVehicleAttributes: ['submodel'] } },
  };
  const openWithFitment = (
    fitmentStatus: FitmentStatus | undefined,
    response: ACESFitmentState,
    isFitted = true,
  ) =>
    open({
      product: { ...pads, fitmentStatus, isFitted },
      showFitment: true,
      fitmentVehicle: fakeVehicle(),
      fitmentVehicleSpecLink: 'spec',
      getACESFitment: () => response,
    });

  it.each<[boolean, FitmentStatus | undefined, ACESFitmentState, boolean?]>([
    [true, Exact, { loading: false }],
    [true, DoesNotFit, aces(Exact)],
    [true, undefined, aces(FitmentStatus.Partial), false],
    [false, undefined, aces(Exact), false],
    [false, Exact, aces(DoesNotFit)],
    [false, Exact, { loading: true }],
    [false, Exact, incomplete],
    [false, DoesNotFit, { loading: false }],
    [false, undefined, { loading: false }],
  ])('have fitment details: %s, for the status %s and the answer %j', async (isShown, ...fitment) => {
    await openWithFitment(...fitment);
    await screen.findByText('Specifications');
    expect(screen.queryByText('Fitment Details') !== null).toBe(isShown);
  });

  it.each([true, false])('lead to the garage where that is allowed: %s', async (allowFitmentManageGarage) => {
    await open({
      product: { ...pads, fitmentStatus: Exact, isFitted: true },
      showFitment: true,
      fitmentVehicle: fakeVehicle(),
      allowFitmentManageGarage,
    });
    const button = await screen.findByRole('button', { name: 'Not your vehicle?' });
    expect(!button.props.accessibilityState.disabled).toBe(allowFitmentManageGarage);
  });

  it('leave a missing attribute to the header', async () => {
    const { navigation } = await openWithFitment(Exact, incomplete);
    fireEvent.press(screen.getByText('More Fitment Information Needed'));
    expect(gaEvents()).toEqual(['fitment information sticky: check fitment']);
    expect(navigation.getCurrentRoute()).toMatchObject({
      name: 'VehicleDetailsPrompt',
      params: { fitmentVehicleSpecLink: 'spec', missingVehicleAttributes: ['submodel'] },
    });
  });

  it('say what the catalogue lacks, and name a running incentive', async () => {
    setFlag(LaunchDarklyFlags.ConfigureWriteAProductReviewIncentive, { text: 'Win!', rulesLink: '/o/rules' });
    await open();
    await screen.findByText('Win! View Conditions');
    expect(screen.getAllByText('Such information is not available for this item.')).toHaveLength(2);
  });

  it('are left out one by one when their records are broken', async () => {
    jest.spyOn(console, 'error').mockImplementation();
    const reviews = [{ id: '1', title: 'Quiet' }];
    await open({ responses: { 'GET /products/1/reviews': { data: { reviews } } } });
    await waitFor(() => expectLogged('error', 'Error rendering a section'));
    expect(screen.queryByText('Reviews')).toBeNull();
    await screen.findByText('No Questions');
    await screen.findByRole('button', { name: 'Add to Cart' });
  });

  it('run nothing of a description, and open its links in the app', async () => {
    const description =
      '<p onclick="steal()">Quiet<script>steal()</script></p><a href="/p/rotor/22-P">Rotors</a>';
    const onNavigateAway = jest.fn();
    const { navigation } = await open({ product: { ...pads, description }, onNavigateAway });
    await screen.findByText('Quiet');
    expect(JSON.stringify(screen.toJSON())).not.toContain('steal');
    fireEvent.press(screen.getByText('Rotors'));
    expect(onNavigateAway).toHaveBeenCalled();
    await waitFor(() => expect(navigation.getCurrentRoute()?.params).toMatchObject({ productId: '22' }));
  });

  it('stay until a link has loaded what it opens, which leaving would cancel', async () => {
    const onNavigateAway = jest.fn();
    const brands = heldBack({ data: { brands: [{ name: 'Acme', url: '/brands/acme' }] } });
    const { navigation } = await open({
      product: { ...pads, description: '<a href="/brands/best">Best</a><a href="/brands/acme">Acme</a>' },
      onNavigateAway,
      responses: { 'GET /products/brands': brands.respond },
    });
    fireEvent.press(await screen.findByText('Best'));
    fireEvent.press(screen.getByText('Acme'));
    await act(async () => {});
    expect(onNavigateAway).not.toHaveBeenCalled();
    brands.release();
    await waitFor(() => expect(navigation.getCurrentRoute()?.name).toBe('Products'));
    expect(onNavigateAway).toHaveBeenCalledTimes(1);
  });
});
