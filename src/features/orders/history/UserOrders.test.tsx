import { expectLogged, loggedMessages } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { toasts$ } from '@/core/toasts/Toast';
import { UserOrders } from './UserOrders';

type ApiResponse = Parameters<typeof serveApi>[0][string];

const placed = (day: number) => ({ placedDate: `2024-03-${day}T12:00:00Z`, grandTotal: 43.5 });
const orderOf = (day: number) => ({ orderId: `${day}`, orderStatus: 'Shipped', ...placed(day) });
const page = (days: number[], totalResults: number) => ({
  data: { orders: days.map(orderOf), paging: { totalResults } },
});
const reachEnd = () => fireEvent(screen.getByLabelText('User Orders List'), 'endReached');

async function open(orders: ApiResponse, pendingDays: number[] = []) {
  await signIn();
  const orderCreationRequests = pendingDays.map((day) => ({ id: `${day}`, ...placed(day) }));
  const requests = serveApi({
    'GET /user/orders': orders,
    'GET /user/orderCreationRequests': { data: { orderCreationRequests } },
  });
  const pages = () => requests.filter(({ url }) => url === '/user/orders');
  return { pages, ...render(<UserOrders />, { route: 'UserOrders' }) };
}

test('pending requests are listed among the orders by date, unless they have become one', async () => {
  const { navigation } = await open(page([13, 11], 2), [11, 12]);
  await screen.findByText('3 Orders');
  expect(screen.getAllByText(/^Order No/).map(({ props }) => props.children)).toEqual([
    'Order No: 13',
    'Order No: 12',
    'Order No: 11',
  ]);
  expect(screen.getAllByLabelText(/Order Pending/)).toHaveLength(1);
  fireEvent.press(screen.getAllByText('View Details')[1] as never);
  expect(navigation.getCurrentRoute()?.params).toEqual({ orderCreationRequestId: '12' });
});

test('a short gap in the connection does not lose the place in the list', async () => {
  const { pages } = await open(page([13, 12], 2));
  await screen.findByText('2 Orders');
  act(() => networkIsBack$.next());
  expect(screen.getByText('Order No: 12')).toBeOnTheScreen();
  expect(pages()).toHaveLength(1);
});

test.each([
  [[], 'No Orders for These Dates', '0 Orders'],
  [[12], 'Order No: 12', '1 Order'],
])(
  'a failed first page leaves the pending requests %j, and is requested again once the network is back',
  async (pendingDays, text, count) => {
    let response: ReturnType<typeof page> | { status: 500 } = { status: 500 };
    const { pages } = await open(() => response, pendingDays);
    await screen.findByText(text);
    expect(screen.getByText(count)).toBeOnTheScreen();
    expect(toasts$.value.size).toBe(1);
    reachEnd();
    expect(pages()).toHaveLength(1);
    response = page([13], 1);
    act(() => networkIsBack$.next());
    await screen.findByText('Order No: 13');
    expectLogged('error', 'Error while loading paginated data');
  },
);

test('a failed later page is silent and keeps the list', async () => {
  const { pages } = await open(({ params }) =>
    (params as { offset: number }).offset === 0 ? page([13], 11) : { status: 500 },
  );
  await screen.findByText('11 Orders');
  reachEnd();
  await waitFor(() => expect(loggedMessages('error')).toContain('Error while loading paginated data'));
  await screen.findByText('11 Orders');
  expect(pages()).toMatchObject([{ params: { offset: 0 } }, { params: { offset: 10 } }]);
  expect(toasts$.value.size).toBe(0);
  expect(screen.getByText('Order No: 13')).toBeOnTheScreen();
});
