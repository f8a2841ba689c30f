import type { Address } from '@client/contract/customer/address';
import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { UserType } from '@client/contract/customer/userEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { EMPTY, firstValueFrom } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { order } from '@/core/analytics/samplesFixture';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { CurrentTimeProvider } from '@/core/device/CurrentTimeProvider';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { actions } from '@/core/store/velmora';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import { AppReviewModule } from '@/platform/system/AppReviewModule';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { CustomerSurveyContainer } from '../survey/CustomerSurveyContainer';
import { OrderConfirmationContainer } from './OrderConfirmationContainer';

const address = { firstName: 'Ann', email1: 'ann@example.com', phone1: '6142987650' } as Address;
const cardOrder = { ...order, paymentInstructions: [] };

const trackEvent = jest.fn();
beforeEach(() => {
  jest
    .spyOn(RecommendationService, 'trackEvent')
    .mockImplementation(trackEvent.mockReset().mockReturnValue(EMPTY));
});

function confirm(
  params: Partial<RouteParams['OrderConfirmation']>,
  responses: Parameters<typeof serveApi>[0] = {},
) {
  const requests = serveApi({
    'GET /user/orders/111': { data: cardOrder },
    'GET /cart/partialItems': { data: { partialOrderItems: [] } },
    ...responses,
  });
  const route = Routes.OrderConfirmation({
    orderId: '111',
    orderItems: [],
    shouldCreateUserProfile: false,
    ...params,
  });
  const sentTo = (path: string) => requests.filter(({ url }) => url === path);
  const app = (
    <CurrentTimeProvider>
      <OrderConfirmationContainer />
    </CurrentTimeProvider>
  );
  return { sentTo, ...render(app, { route, openedFrom: ['Home'] }) };
}

test('a screen reader says the thanks', async () => {
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  confirm({});
  await waitFor(() => expect(announce.mock.calls).toEqual([['Thank You for Your Order']]));
});

test('the purchase is reported once, and the cart is reloaded at every return', async () => {
  const trackPurchase = jest.spyOn(AnalyticsService, 'trackPurchase');
  const { sentTo } = confirm({});
  await screen.findByText('Order Total $69.19');
  for (const visits of [2, 3]) {
    await act(async () => NavigationService.navigate(Routes.SignUp()));
    await act(async () => NavigationService.pop());
    await waitFor(() => expect(sentTo('/cart/partialItems')).toHaveLength(visits));
  }
  expect(trackPurchase.mock.calls).toEqual([[cardOrder, []]]);
  expect(trackEvent.mock.calls).toMatchObject([
    [{ event: 'purchase', transactionId: '111', productIds: ['2', '1'] }],
  ]);
});

test.each([
  ['stays', true],
  ['leaves', false],
])('a shopper who %s is asked to rate the app: %s', async (what, isAsked) => {
  jest.useFakeTimers();
  const ask = jest.spyOn(AppReviewModule, 'requestReview').mockReset().mockResolvedValue();
  const { store, unmount } = confirm({});
  act(() => store.dispatch(actions.fetchMemberProfile.success({ tierName: 'VIP' } as VelmoraProfile)));
  await screen.findByText('Order #111');
  if (what === 'leaves') unmount();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  jest.useRealTimers();
  expect(ask).toHaveBeenCalledTimes(isAsked ? 1 : 0);
});

test('the marketing cloud gets the last day on which the confirmation is shown', async () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 31, 22) });
  const setAttribute = jest.spyOn(PushNotificationsService, 'setAttribute').mockResolvedValue();
  confirm({});
  await screen.findByText('Order #111');
  jest.setSystemTime(new Date(2026, 1, 1, 8));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  jest.useRealTimers();
  expect(setAttribute.mock.calls).toEqual([
    ['LastCheckoutCompletion', '01/31/2026'],
    ['LastCheckoutCompletion', '02/01/2026'],
  ]);
});

describe('an order that is not found at first', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const missing = { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'No such order' } };

  test('is looked for again: it may have ceased to be a request between the two lookups', async () => {
    const find = jest.fn(() => ({ data: cardOrder }) as object).mockReturnValueOnce(missing);
    confirm({}, { 'GET /user/orders/111': find, 'GET /user/orderCreationRequests/111': missing });
    await screen.findByText('Order #111', {}, { timeout: 6000 });
  });

  test('is confirmed without details in the end, for it has been placed', async () => {
    const { sentTo } = confirm({}, { 'GET /user/orders/111': { status: 500 } });
    await screen.findByText('Order #111', {}, { timeout: 15_000 });
    expect(screen.queryByText(/Order Total/)).toBeNull();
    expect(sentTo('/cart/partialItems')).toHaveLength(1);
    expectLogged('error', 'Could not retrieve info for order 111.');
  });
});

test.each([
  ['a card', address, cardOrder, ['Create an Account?']],
  ['an address without a phone', { ...address, phone1: undefined }, cardOrder, []],
  ['PayPal under another email', address, order, ['We could not complete registration.', 'Return to Home']],
])('the account offer after paying with %s', async (_, address, data, shown) => {
  confirm({ shouldCreateUserProfile: true, address }, { 'GET /user/orders/111': { data } });
  await screen.findByText('Order #111');
  const texts = ['Create an Account?', 'We could not complete registration.', 'Return to Home'];
  expect(texts.filter((text) => screen.queryByText(text))).toEqual(shown);
});

async function signUp(refusal: object, responses?: Parameters<typeof serveApi>[0]) {
  const confirmation = confirm(
    { shouldCreateUserProfile: true, address },
    { 'POST /user': { status: 400, data: refusal }, ...responses },
  );
  fireEvent.changeText(await screen.findByPlaceholderText('Password'), 'Sandbox1!');
  await act(async () => {});
  fireEvent.press(screen.getByRole('button', { name: 'Sign Up' }));
  return confirmation;
}

test('the confirmation stays open while it signs up', async () => {
  const refusal = heldBack({ status: 400, data: { name: ErrorNames.LOGON_ID_ALREADY_EXISTS } });
  const { navigation } = await signUp({}, { 'POST /user': refusal.respond });
  for (const modal of screen.UNSAFE_getAllByType(Modal)) fireEvent(modal, 'requestClose');
  expect(navigation.getCurrentRoute()?.name).toBe('OrderConfirmation');
  refusal.release();
  await screen.findByText('A user with the specified email already exists');
});

test('a new member is remembered and reported, even if the confirmation closes meanwhile', async () => {
  const trackRegistration = jest.spyOn(AnalyticsService, 'trackRegistrationCompletion');
  const { unmount } = await signUp(
    {},
    {
      'POST /user': { data: {} },
      'GET /user': { data: { userId: 'ann', type: UserType.REGISTERED } },
      'GET /user/vehicles': { data: { vehicles: [] } },
      'GET /user/defaultStoreId': { data: {} },
      'GET /user/savedProducts': { data: { items: [] } },
    },
  );
  unmount();
  await waitFor(async () =>
    expect(await firstValueFrom(UserStateRepositoryImpl.readUserCredentials())).toEqual({
      email: address.email1,
      password: 'Sandbox1!',
    }),
  );
  expect(trackRegistration.mock.calls).toEqual([[address.email1]]);
});

test.each([true, false])('text messages are agreed to only if their box is shown: %s', async (isShown) => {
  setFlag(LaunchDarklyFlags.EnableReceiveTextNotifications, isShown);
  const { sentTo } = await signUp({ name: ErrorNames.LOGON_ID_ALREADY_EXISTS, message: 'Taken' });
  await screen.findByText('A user with the specified email already exists');
  expect(sentTo('/user')).toMatchObject([
    { data: { logonId: address.email1, receiveEmailPreference: true, receiveSMSPreference: isShown } },
  ]);
});

test('a refused billing address, which has no field here, is reported and leaves the button usable', async () => {
  const errors = { lastName: { message: 'Too short' } };
  await signUp({ name: ErrorNames.VALIDATION, data: { errors } });
  await screen.findByText('Oops, something went wrong!');
  expect(screen.getByRole('button', { name: 'Sign Up' })).toBeEnabled();
});

test('cancelling the survey twice does not close the confirmation beneath it', () => {
  const { navigation } = render(<CustomerSurveyContainer />, {
    route: Routes.CustomerSurvey({
      surveyType: 'Feedback',
      url: 'https://survey.example',
      additionalInformation: {},
    }),
    openedFrom: [
      'Home',
      Routes.OrderConfirmation({ orderId: '111', orderItems: [], shouldCreateUserProfile: false }),
    ],
  });
  const cancel = screen.getByText('Cancel');
  act(() => {
    fireEvent.press(cancel);
    fireEvent.press(cancel);
  });
  expect(navigation.getCurrentRoute()?.name).toBe('OrderConfirmation');
});
