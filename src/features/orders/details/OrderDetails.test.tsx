import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { BitArray, Code39Reader } from '@zxing/library';
import { AppActionService } from '@/core/actions/AppActionService';
import { order, pickupLine, shippedLine } from '@/core/analytics/samplesFixture';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { breakableEmail } from '@/core/texts/breakableEmail';
import { Picker } from '@/ui/controls/Picker';
import { getDeliveryGroups } from './deliveryGroups';
import { OrderDetails } from './OrderDetails';

const lookupParams = { orderId: '111', email: 'ann@example.com', lastName: 'Lee' };
const billingAddress = { email1: lookupParams.email, lastName: 'Lee' };
const notFound = { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'Gone' } };
const refused = { status: 400, data: { name: ErrorNames.BAD_REQUEST, message: 'Too late' } };

async function open(
  params: RouteParams['OrderDetails'],
  fields = {},
  responses: Parameters<typeof serveApi>[0] = {},
) {
  await signIn();
  const found = { data: { ...order, ispuItems: [], billingAddress, ...fields } };
  const requests = serveApi({
    'GET /user/orders/111': found,
    'GET /orders': found,
    'POST /user/orders/byAccessKey': found,
    'POST /user/orders/byOldAccessKey': found,
    'GET /user/orderCreationRequests/111': notFound,
    'GET /stores/8968': { data: fakeStore() },
    ...responses,
  });
  render(<OrderDetails />, { route: Routes.OrderDetails(params) });
  return requests;
}

test.each([
  [{ orderCreationRequestId: '111', orderId: '5' }, ['/user/orderCreationRequests/111', '/user/orders/111']],
  [{ orderId: '111', validationMap: 'key' }, ['/user/orders/byAccessKey']],
  [{ krypto: 'old', isLegacyLink: true, lookupParams }, ['/user/orders/byOldAccessKey']],
  [{ krypto: btoa('111,ann@example.com,Lee') }, ['/orders']],
])('%j loads through %j', async (params, urls) => {
  const requests = await open(params);
  await screen.findByText('Cancel Order');
  expect(requests.map(({ url }) => url)).toEqual(urls);
});

test.each([
  [{ krypto: btoa('111,Lee') }, /doesn't match our records/],
  [{}, 'Oops, something went wrong!'],
])('%j fails without a request', async (params, message) => {
  const requests = await open(params);
  await screen.findByText(message);
  expect(requests).toEqual([]);
});

test('the order of one user is not shown to the next, and is back when the first returns', async () => {
  const found = { data: { ...order, billingAddress } };
  await open(
    { orderId: '111' },
    {},
    { 'GET /user/orders/111': ({ headers }) => (headers.Authorization === 'Bearer ann' ? found : notFound) },
  );
  await screen.findByText('Cancel Order');
  await act(() => signIn({ userId: 'ben' }));
  await screen.findByText(/doesn't match our records/);
  expect(screen.queryByText('Cancel Order')).toBeNull();
  await act(() => signIn());
  await screen.findByText('Cancel Order');
});

test('a Code 39 scanner reads the padded order number', async () => {
  await open({ orderId: '111' });
  await screen.findByText('Cancel Order');
  const outline: string = screen.getByTestId('barcode bars', { includeHiddenElements: true }).props.d;
  const line = new BitArray(1000);
  for (const [, start, width] of outline.matchAll(/M(\d+) 0h(\d+)/g))
    line.setRange(Number(start), Number(start) + Number(width));
  expect(new Code39Reader().decodeRow(0, line).getText()).toBe('I0000000000000111');
});

test('a refund reads as a positive amount, and each parcel with a page has one link', async () => {
  const parcel = { code: 'A1', url: 'https://parcels.example/A1' };
  await open(
    { orderId: '111' },
    {
      sthItems: [{ ...shippedLine, shipmentTracking: [parcel, { code: 'B2' }, parcel] }],
      paymentInstructions: [{ paymentMethod: 'Gift Card', account: '600649RXSD', amount: -10 }],
    },
  );
  await screen.findByText('Cancel Order');
  expect(screen.getByText('Refund issued to a new Gift Card ending in RXSD')).toBeOnTheScreen();
  expect(screen.getByText('Amount: $10.00')).toBeOnTheScreen();
  expect(screen.getByText(/^Track Shipment/)).toHaveTextContent('Track Shipment #A1');
});

test('a pickup line without its store costs only its section, and equal payments are both listed', async () => {
  // React reports what the boundary has caught.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const payment = { paymentMethod: 'VISA', account: 'XXXX1111', amount: 10 };
  await open(
    { orderId: '111' },
    { ispuItems: [{ ...pickupLine, store: undefined }], paymentInstructions: [payment, payment] },
  );
  await screen.findByText('Cancel Order');
  expect(screen.queryByText('Delivery Details')).toBeNull();
  expect(screen.getAllByText('VISA ending in 1111')).toHaveLength(2);
  expectLogged('error', 'Error rendering a section');
});

test('session recordings get the pickup person encrypted', async () => {
  const pickupPerson = { firstName: 'Bo', lastName: 'Lee', email: 'bo@example.com', phone: '6142345678' };
  await open({ orderId: '111' }, { pickupPerson, paymentInstructions: [] });
  await screen.findByText('Pickup Person Details');
  const encrypted = within(screen.UNSAFE_getByProps({ mode: 'encrypt' }));
  for (const text of ['Bo Lee', breakableEmail(pickupPerson.email), '(614) 234-5678'])
    encrypted.getByText(text);
});

test('pickup groups come first, in the order of their store numbers', () => {
  const at = (nickName: string) => ({ ...pickupLine, store: { ...pickupLine.store, nickName } });
  const groups = getDeliveryGroups({ ...order, ispuItems: ['07', '4732', '120', '4732'].map(at) });
  expect(groups.map(({ store, items }) => [store?.storeId, items.length])).toEqual([
    ['120', 1],
    ['4732', 2],
    ['07', 1],
    [undefined, 1],
  ]);
});

describe('cancellation', () => {
  async function cancel() {
    fireEvent.press(await screen.findByText('Cancel Order'));
    await screen.findByText('Cancel My Order');
    fireEvent(screen.UNSAFE_getByType(Picker), 'select', 'CMN');
    fireEvent.press(screen.getByText('Cancel My Order'));
  }

  test.each([
    ['a member', { orderId: '111' }, { orderId: '111' }],
    ['a guest', { lookupParams }, lookupParams],
  ])('%s cancels, and the order is reloaded', async (_, params, proof) => {
    const requests = await open(params, {}, { 'POST /user/orders/cancel': { data: {} } });
    await cancel();
    await screen.findByText(/contact the store you selected/);
    expect(requests[1]?.data).toEqual({ ...proof, reason: 'CMN' });
    fireEvent.press(screen.getByText('Close'));
    await waitFor(() => expect(requests[2]?.url).toBe(requests[0]?.url));
    await screen.findByText('Cancel Order');
  });

  test.each([
    ['Your order cannot be cancelled online.', refused, [pickupLine]],
    ['Your order cannot be cancelled.', refused, []],
    ['The was an error trying to communicate with our services', notFound, []],
  ])('a failure shows "%s"', async (title, response, ispuItems) => {
    await open({ orderId: '111' }, { ispuItems }, { 'POST /user/orders/cancel': response });
    await cancel();
    await screen.findByText(title);
    expectLogged('error', 'Error canceling an order');
  });

  test.each([
    ['closes the dialog before the response', async () => ({ data: {} }), true],
    ['loses the response', () => Promise.reject(new Error('Network request failed')), false],
  ])('the order is reloaded when the shopper %s', async (_, settle, closesEarly) => {
    const response = heldBack(settle);
    const requests = await open({ orderId: '111' }, {}, { 'POST /user/orders/cancel': response.respond });
    await cancel();
    await waitFor(() => expect(requests).toHaveLength(2));
    if (!closesEarly) response.release();
    fireEvent.press(closesEarly ? screen.getByLabelText('Close') : await screen.findByText('Close'));
    await waitFor(() => expect(screen.queryByLabelText('Order cancellation')).not.toBeOnTheScreen());
    response.release();
    await waitFor(() => expect(requests[2]?.url).toBe('/user/orders/111'));
  });

  test('a cancellation that is on its way is not sent again', async () => {
    const cancelled = heldBack({ data: {} });
    const requests = await open({ orderId: '111' }, {}, { 'POST /user/orders/cancel': cancelled.respond });
    await cancel();
    await waitFor(() => expect(requests).toHaveLength(2));
    fireEvent.press(screen.getByLabelText('Close'));
    await waitFor(() => expect(screen.queryByLabelText('Order cancellation')).not.toBeOnTheScreen());
    fireEvent.press(screen.getByText('Cancel Order'));
    await screen.findByText('Are you sure you want to cancel this order?');
    fireEvent(screen.UNSAFE_getByType(Picker), 'select', 'CMN');
    expect(screen.getByRole('button', { name: 'Cancel My Order' })).toBeDisabled();
    cancelled.release();
    await screen.findByText(/contact the store you selected/);
  });

  test('a shipped order points to the return instructions without a request', async () => {
    const follow = jest.spyOn(AppActionService, 'create');
    const requests = await open({ orderId: '111' }, { orderStatus: 'Shipped' });
    fireEvent.press(await screen.findByText('Cancel Order'));
    fireEvent.press(await screen.findByText('return instructions.'));
    await waitFor(() =>
      expect(follow).toHaveBeenCalledWith(expect.stringContaining('/s/article/How-can-I-return-an-item')),
    );
    expect(requests).toHaveLength(1);
  });
});
