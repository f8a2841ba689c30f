import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { startStore } from '@test/startStore';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { Linking } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { order, pickupLine, shippedLine } from '@/core/analytics/samplesFixture';
import { getDismissedOrderIds } from '@/core/store/statusTracking';
import { dismissOrderFromTracking } from '@/core/thunks/statusTrackingActions';
import { OrdersTracking } from './OrdersTracking';

const now = dayjs();
// Without a zone or a "T", as the API writes some of its dates.
const daysAgo = (days: number) => now.subtract(days, 'day').format('YYYY-MM-DD HH:mm:ss.SSS');
const shipped = { ...order, grandTotal: 53.1, sthItems: [{ ...shippedLine, quantity: 1 }], ispuItems: [] };
const anOrder = (orderId: string, days = 1, orderStatus = 'In Process', fields = {}) => ({
  ...shipped,
  orderId,
  orderStatus,
  lastUpdateDate: daysAgo(days),
  ...fields,
});
const aRequest = (id: string, days = 1) => ({
  id,
  status: 'In Process',
  grandTotal: 10,
  placedDate: daysAgo(days),
  sthItems: shipped.sthItems,
});
const pickupAt = (nickName: string, quantity = 1) => ({
  ...pickupLine,
  quantity,
  store: { ...pickupLine.store, nickName, address1: `${nickName} Main St` },
});
const refused = { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'No' } };

type Setup = {
  orders?: ReturnType<typeof anOrder>[];
  requests?: ReturnType<typeof aRequest>[];
  dismissed?: string[];
  responses?: Parameters<typeof serveApi>[0];
};

async function open({ orders = [], requests = [], dismissed = [], responses }: Setup) {
  await signIn();
  const sent = serveApi({
    'GET /user/orders': { data: { orders } },
    'GET /user/orderCreationRequests': { data: { orderCreationRequests: requests } },
    ...Object.fromEntries(orders.map((data) => [`GET /user/orders/${data.orderId}`, { data }])),
    ...Object.fromEntries(requests.map((data) => [`GET /user/orderCreationRequests/${data.id}`, { data }])),
    ...responses,
  });
  const store = startStore();
  for (const id of dismissed) store.dispatch(dismissOrderFromTracking(id));
  return { sent, ...render(<OrdersTracking />, { store }) };
}

let trackGAEvent: jest.SpyInstance;
beforeEach(() => {
  jest.clearAllMocks();
  trackGAEvent = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
});
const cardEvent = (label: string) => ({ category: 'home screen', action: 'order status card', label });

test('closing the card walks through the tracked orders, newest first, and then removes it', async () => {
  const { sent } = await open({
    orders: [
      anOrder('stale', 8, 'Completed'),
      anOrder('slow', 49),
      anOrder('done', 6, 'Completed'),
      anOrder('tie', 2),
      anOrder('both', 3),
    ],
    requests: [aRequest('both', 0), aRequest('request', 2)],
  });
  for (const id of ['request', 'tie', 'both', 'done', 'slow']) {
    await screen.findByText(id);
    expect(screen.queryByLabelText('Updating order')).not.toBeOnTheScreen();
    fireEvent.press(screen.getByLabelText('Close Card'));
    expect(screen.getByLabelText('Updating order')).toBeOnTheScreen();
  }
  await waitFor(() => expect(screen.queryByText('Order No:')).not.toBeOnTheScreen());
  expect(trackGAEvent).toHaveBeenLastCalledWith(cardEvent('close'));
  expect(sent.slice(0, 2).map(({ params }) => params)).toEqual([
    { orderCreated: false },
    {
      placedDateRange: { from: now.subtract(2, 'month').format('YYYY-MM-DD') },
      sortBy: { field: 'lastUpdateDate', descending: true },
      offset: 0,
      pageSize: 50,
    },
  ]);
});

test('dismissals of orders that are no longer listed are forgotten', async () => {
  const { store } = await open({ orders: [anOrder('1'), anOrder('2', 2)], dismissed: ['gone', '1'] });
  await screen.findByText('2');
  await waitFor(() => expect(screen.queryByLabelText('Updating order')).not.toBeOnTheScreen());
  expect(getDismissedOrderIds(store.getState())).toEqual(['1']);
});

test.each<[string, Setup, string, object]>([
  ['an order', { orders: [anOrder('71')] }, 'IN PROCESS', { orderId: '71' }],
  ['a request', { requests: [aRequest('71')] }, 'ORDER PENDING', { orderCreationRequestId: '71' }],
  [
    'a request that has become an order',
    {
      requests: [aRequest('71')],
      responses: {
        'GET /user/orderCreationRequests/71': {
          status: 404,
          data: { name: ErrorNames.NOT_FOUND, message: '' },
        },
        'GET /user/orders/71': { data: anOrder('71') },
      },
    },
    'IN PROCESS',
    { orderId: '71' },
  ],
])('%s shows its status and opens its details', async (_, setup, status, params) => {
  const { navigation } = await open(setup);
  await screen.findByText(status);
  fireEvent.press(screen.getByLabelText('7 1'));
  expect(navigation.getCurrentRoute()).toMatchObject({ name: 'OrderDetails', params });
  expect(trackGAEvent).not.toHaveBeenCalled();
});

test('each way of fulfillment and each store has a section; only a store with a record has buttons', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const sddItems = [{ ...shippedLine, quantity: 4, fulfillmentMode: FulfillmentMode.SameDayDelivery }];
  const ispuItems = [pickupAt('35', 2), pickupAt('120'), pickupAt('35')];
  const { sent } = await open({
    orders: [anOrder('1', 1, 'In Process', { sddItems, ispuItems })],
    responses: {
      'GET /stores/35': { data: fakeStore({ id: '35', phone: '6145550100' }) },
      'GET /stores/120': { data: fakeStore({ id: '0120' }) },
    },
  });
  await screen.findByText('($53.10)');
  expect(screen.getAllByText(/item|Main St/).map(({ props }) => props.children)).toEqual([
    'Home Shipping (1 item)',
    'Same Day Home Delivery (4 items)',
    'Store Pickup/Curbside (1 item)',
    '120 Main St',
    'Store Pickup/Curbside (3 items)',
    '35 Main St',
  ]);
  expect(sent.filter(({ url }) => url === '/stores/35')).toHaveLength(1);

  fireEvent.press(screen.getByLabelText('Call Store'));
  expect(trackGAEvent).toHaveBeenLastCalledWith(cardEvent('call'));
  await waitFor(() => expect(openURL).toHaveBeenCalledWith('tel:+1-614-555-0100'));
  fireEvent.press(screen.getByLabelText('Navigate to Store'));
  expect(trackGAEvent).toHaveBeenLastCalledWith(cardEvent('directions'));
});

test.each([
  ['Completed', 'Your order has been successfully completed.'],
  ['Shipped', 'Your order has been shipped.'],
  [
    'Cancelled',
    'Your order has been cancelled. Contact Customer Care if you have any questions: 1-800-555-6782',
  ],
])('the status %s is explained', async (status, note) => {
  await open({ orders: [anOrder('1', 1, status)] });
  await screen.findByText(note);
  expect(screen.getByText('Home Shipping (1 item)')).toBeOnTheScreen();
});

test("a cancelled order's phone number dials instead of opening the order", async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { navigation } = await open({ orders: [anOrder('1', 1, 'Cancelled')] });
  fireEvent.press(await screen.findByText('1-800-555-6782'));
  await waitFor(() => expect(openURL).toHaveBeenCalledWith(expect.stringMatching(/^tel:.*6782$/)));
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
});

test.each(['GET /user/orders', 'GET /user/orderCreationRequests', 'GET /user/orders/1'])(
  'a failure of %s hides the card until the next return to the screen',
  async (operation) => {
    const tracked = anOrder('1');
    const data = { ...tracked, orders: [tracked], orderCreationRequests: [] };
    const respond = jest.fn<{ status?: number; data: object }, []>(() => ({ data }));
    const { navigation } = await open({
      orders: [tracked],
      responses: {
        [operation]: respond,
      },
    });
    const leaveAndReturn = () => {
      act(() => navigation.navigate('VehicleGarage'));
      act(() => navigation.goBack());
    };
    await screen.findByText('Order No:');

    respond.mockReturnValueOnce(refused);
    leaveAndReturn();
    expect(screen.getByLabelText('Updating order')).toBeOnTheScreen();
    await waitFor(() => expect(screen.queryByText('Order No:')).not.toBeOnTheScreen());
    expectLogged('error', 'Error retrieving orders for tracking');

    leaveAndReturn();
    await screen.findByText('Order No:');
  },
);

test('an order whose store cannot be loaded is not shown', async () => {
  await open({
    orders: [anOrder('1', 1, 'In Process', { ispuItems: [pickupAt('35')] })],
    responses: { 'GET /stores/35': refused },
  });
  await waitFor(() => expectLogged('error', 'Error retrieving orders for tracking'));
  expect(screen.queryByText('Order No:')).not.toBeOnTheScreen();
});
