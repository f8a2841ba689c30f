import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { actions } from '../store/checkout';
import { CartService } from './CartService';
import {
  fetchShippingAddress,
  fetchShippingModes,
  setShippingAddress,
  updateShippingMode,
} from './checkoutActions';
import { startApp } from './thunkFixture';

const address = { addressId: '3', city: 'Raleigh' };
const modes = [{ modeId: '1' }, { modeId: '2', selected: true }];

it.each([
  ["fetches the cart's address", { addressId: '3' }, address],
  ['gives nothing while the cart has no address', {}, undefined],
])('%s', async (_, response, expected) => {
  const app = await startApp();
  app.respond({ 'GET /cart/shippingAddress': response, 'GET /user/addresses/3': address });
  expect(await app.run(fetchShippingAddress())).toEqual(expected);
  expect(app.sent()).toHaveLength(expected ? 2 : 1);
  expect(app.getState().checkout.shippingAddress).toEqual(expected);
});

it.each([
  ['finds an address that is edited between the two requests', { addressId: '4' }, address],
  ['gives nothing if the address has been deleted', { addressId: '3' }, undefined],
])('%s', async (_, current, expected) => {
  const app = await startApp();
  app.respond({ 'GET /cart/shippingAddress': { addressId: '3' }, 'GET /user/addresses/4': address });
  app.respond({ 'GET /cart/shippingAddress': current });
  for (const _ of [1, 2, 3]) app.server.refuseNext('GET /user/addresses/3', ErrorNames.NOT_FOUND, 404);
  expect(await app.run(fetchShippingAddress())).toEqual(expected);
  expect(app.sent()).toHaveLength(4);
});

it("sets the cart's address", async () => {
  const app = await startApp();
  await app.run(setShippingAddress(address as never));
  expect(app.server.requests.at(-1)?.data).toEqual({ addressId: '3' });
  expect(app.getState().checkout.shippingAddress).toEqual(address);
});

it.each([
  ['succeeds if the cart has the address', '3', address],
  ['fails if it has another one', '4', undefined],
])('setting an address whose response is lost %s', async (_, addressId, expected) => {
  const app = await startApp();
  const refreshes: object[] = [];
  const listening = CartService.refresh$.subscribe((options) => refreshes.push(options));
  app.server.refuseNext('PUT /cart/shippingAddress/', ErrorNames.BAD_COMMUNICATION, 502);
  app.respond({
    'GET /cart/shippingAddress': { addressId },
    [`GET /user/addresses/${addressId}`]: { addressId },
  });
  expect(await app.run(setShippingAddress(address as never)).catch(() => undefined)).toEqual(expected);
  expect(app.getState().checkout.shippingAddress?.addressId).toBe(addressId);
  listening.unsubscribe();
  expect(refreshes).toEqual([expected ? { forceLock: true, shouldTrackShippingInfo: true } : {}]);
});

it('knows which way of shipping is chosen', async () => {
  const app = await startApp();
  app.respond({ 'GET /cart/shippingMethods': { shipModes: modes } });
  await app.run(fetchShippingModes());
  expect(app.getState().checkout.selectedShipMode).toEqual(modes[1]);

  await app.run(updateShippingMode({ modeId: '1' }));
  expect(app.getState().checkout.selectedShipMode).toEqual(modes[0]);

  app.dispatch(actions.fetchShippingModes.success({ shipModes: [], selectedShipMode: undefined }));
  expect(await app.run(updateShippingMode({ modeId: '1' }))).toBeUndefined();
});

it.each([
  ['succeeds if the cart has the mode', modes],
  ['fails if it has another one', [{ modeId: '1', selected: true }, { modeId: '2' }]],
])('changing the way of shipping, if the response is lost, %s', async (_, shipModes) => {
  const app = await startApp();
  app.server.refuseNext('PUT /cart/shippingMethod', ErrorNames.BAD_COMMUNICATION, 502);
  app.respond({ 'GET /cart/shippingMethods': { shipModes } });
  const found = await app.run(updateShippingMode({ modeId: '2' })).catch(() => undefined);
  expect(found).toEqual(shipModes === modes ? modes[1] : undefined);
  expect(app.getState().checkout.selectedShipMode).toMatchObject({ selected: true });
});
