import type { Address } from '@client/contract/customer/address';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { setReachable } from '@test/setReachable';
import { defer, of, throwError } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { actions as addressesActions, initialAddress } from '../store/addresses';
import { actions as checkoutActions } from '../store/checkout';
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import {
  deleteAddress,
  replaceDefaultAddress,
  saveAddressIfNeeded,
  saveOrReplaceAddress,
} from './addressesActions';
import { CartService } from './CartService';
import { login, logout } from './identityActions';
import { startApp } from './thunkFixture';

const form = {
  ...initialAddress,
  firstName: 'Ann',
  lastName: 'Miller',
  addressLine1: '3401 Hillsborough St',
  city: 'Raleigh',
  state: 'NC',
  zipCode: '27607',
  email1: 'ann@example.com',
  phone1: '9195550142',
};
const saved = { ...form, addressId: '3' };

it.each([true, false])('saves an address as the default one: %s', async (isDefaultUserAddress) => {
  const app = await startApp();
  app.respond({ 'GET /user/addresses': { addresses: [] }, 'POST /user/addresses': { addressId: '3' } });
  const expected = { ...saved, isDefaultUserAddress };
  app.respond({ 'GET /user/addresses': { addresses: [{ addressId: '2' }, expected] } });
  const address = await app.run(saveOrReplaceAddress({ ...form, isDefaultUserAddress }));
  expect(address).toEqual(expected);
  expect(app.server.requests.find(({ method }) => method === 'post')?.data).toMatchObject({
    isDefaultUserAddress,
  });
  expect(app.sent().includes('GET /user')).toBe(isDefaultUserAddress);
  expect(app.getState().addresses.addresses).toHaveLength(2);
});

it('has saved a new default address even if the profile that belongs to it does not come', async () => {
  const app = await startApp();
  app.respond({ 'GET /user/addresses': { addresses: [] }, 'POST /user/addresses': { addressId: '3' } });
  app.respond({ 'GET /user/addresses': { addresses: [saved] } });
  app.server.refuseNext('GET /user', ErrorNames.BAD_STATE);
  expect(await app.run(saveOrReplaceAddress({ ...form, isDefaultUserAddress: true }))).toEqual(saved);
  expect(app.getState().addresses).toMatchObject({ addressSavingError: undefined, addresses: [saved] });
});

it('fails when the new default address is refused, and knows the address book', async () => {
  const app = await startApp();
  app.respond({ 'GET /user/addresses': { addresses: [] } });
  app.server.refuseNext('POST /user/addresses', ErrorNames.BAD_REQUEST);
  app.respond({ 'GET /user/addresses': { addresses: [saved] } });
  const message = 'Could not replace default address';
  await expect(app.run(replaceDefaultAddress(form))).rejects.toThrow(message);
  expect(app.getState().addresses).toMatchObject({ addressSavingError: message, addresses: [saved] });
});

it.each([
  ['was saved before', [saved], 0],
  ['it has created', [], 1],
])(
  'offers a form the id of a record that %s, although the store has no addresses yet',
  async (_, before, times) => {
    const app = await startApp();
    app.respond({ 'GET /user/addresses': { addresses: before }, 'POST /user/addresses': { addressId: '3' } });
    app.respond({ 'GET /user/addresses': { addresses: [saved] } });
    const onCreated = jest.fn();
    expect(await app.run(saveOrReplaceAddress(form, { onCreated }))).toEqual(saved);
    expect(onCreated).toHaveBeenCalledTimes(times);
  },
);

const toNewDefault = () => replaceDefaultAddress({ ...form, city: 'Durham' });
it.each([
  ['edited', () => saveAddressIfNeeded({ ...saved, city: 'Durham' })],
  ['replaced by a new default one', toNewDefault],
  ['deleted', () => deleteAddress('3')],
])('makes the order wait and the cart reload when its shipping address is %s', async (_, change) => {
  const app = await startApp();
  const before = { ...saved, isDefaultUserAddress: change === toNewDefault };
  app.dispatch(checkoutActions.fetchShippingAddress.success(before));
  app.dispatch(addressesActions.fetchAddresses.success([before]));
  app.respond({
    'GET /user/addresses': { addresses: [before] },
    'POST /user/replaceAddress': { addressId: '4' },
    'POST /user/addresses': { addressId: '4' },
    'DELETE /user/addresses/3': '',
  });
  app.respond({ 'GET /user/addresses': { addresses: [{ ...saved, addressId: '4' }] }, 'GET /user': {} });
  const refresh = jest.spyOn(CartService, 'refresh').mockClear();
  const ending = app.run<unknown>(change());
  expect(CartService.isChanging()).toBe(true);
  await ending;
  expect(refresh.mock.calls).toEqual([[{ forceLock: true }]]);
});

it('emits the id of the deleted address, even if an earlier try has deleted it', async () => {
  const app = await startApp();
  app.respond({ 'DELETE /user/addresses/3': '' });
  expect(await app.run(deleteAddress('3'))).toBe('3');
  app.server.refuseNext('DELETE /user/addresses/3', ErrorNames.NOT_FOUND);
  expect(await app.run(deleteAddress('3'))).toBe('3');
});

it('completes a new default address that the network has cut off, or the former one would be gone', async () => {
  const app = await startApp();
  jest.useFakeTimers();
  const former = { ...saved, addressId: '2', addressLine1: '9 Elm St', isDefaultUserAddress: true };
  let addresses: Address[] = [former];
  let isOnline = true;
  const goOnline = (value: boolean) => {
    isOnline = value;
    setReachable(value);
  };
  const reach = <Value>(answer: () => Value) =>
    defer(() => (isOnline ? of(answer()) : throwError(() => new NetworkUnreachableError())));
  jest.spyOn(APIClient.address, 'getAddresses').mockImplementation(() => reach(() => ({ addresses })));
  jest.spyOn(APIClient.address, 'replaceAddress').mockReturnValueOnce(
    reach(() => {
      addresses = [{ ...saved, isDefaultUserAddress: true }];
      goOnline(false);
      return { addressId: '3' };
    }),
  );
  jest.spyOn(APIClient.address, 'addNewAddress').mockImplementation((address) =>
    reach(() => {
      addresses = [...addresses, { ...saved, ...address, addressId: '4' } as Address];
      return { userId: 'ann', addressId: '4' };
    }),
  );
  app.respond({ 'GET /user': {} });
  const change = app.run(replaceDefaultAddress(form));
  await jest.advanceTimersByTimeAsync(60_000);
  goOnline(true);
  await jest.advanceTimersByTimeAsync(1000);
  await change;
  expect(addresses.map(({ addressLine1 }) => addressLine1)).toEqual([form.addressLine1, '9 Elm St']);
});

it('does not save the former default for the next user when a member signs out meanwhile', async () => {
  jest.useFakeTimers();
  const app = await startApp();
  await app.run(login({ email: 'ann@example.com', password: 'secret-ann' }));
  const former = { ...saved, addressId: '2', addressLine1: '9 Elm St', isDefaultUserAddress: true };
  app.respond({
    'GET /user/addresses': { addresses: [former] },
    'POST /user/replaceAddress': { addressId: '3' },
  });
  for (const _ of [1, 2, 3]) {
    app.server.refuseNext('POST /user/addresses', ErrorNames.BAD_STATE, 500);
    app.respond({ 'GET /user/addresses': { addresses: [{ ...saved, isDefaultUserAddress: true }] } });
  }
  app.server.travelTime = () => 600;
  app.dispatch(replaceDefaultAddress(form)).subscribe({ error: ignoreLoggedError });
  await jest.advanceTimersByTimeAsync(3000);
  app.dispatch(logout()).subscribe();
  await jest.advanceTimersByTimeAsync(20_000);
  const additions = app.server.received.filter((call) => call.startsWith('POST /user/addresses'));
  expect(additions).toContain('POST /user/addresses by ann');
  expect(additions.join()).not.toMatch(/guest/);
});
