import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { initialAddress } from '../store/addresses';
import { deleteAddress, saveOrReplaceAddress } from './addressesActions';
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
  app.respond({ 'GET /user/addresses': { addresses: [{ addressId: '2' }, saved] } });
  const address = await app.run(saveOrReplaceAddress({ ...form, isDefaultUserAddress }));
  expect(address).toEqual(saved);
  expect(app.server.requests.find(({ method }) => method === 'post')?.data).toMatchObject({
    isDefaultUserAddress,
  });
  expect(app.sent().includes('GET /user')).toBe(isDefaultUserAddress);
  expect(app.getState().addresses.addresses).toHaveLength(2);
});

it('fails when the profile that belongs to the new default address does not come', async () => {
  const app = await startApp();
  app.respond({ 'GET /user/addresses': { addresses: [] }, 'POST /user/addresses': { addressId: '3' } });
  app.respond({ 'GET /user/addresses': { addresses: [saved] } });
  app.server.refuseNext('GET /user', ErrorNames.BAD_STATE);
  const message = 'Could not replace default address';
  await expect(app.run(saveOrReplaceAddress({ ...form, isDefaultUserAddress: true }))).rejects.toThrow(
    message,
  );
  expect(app.getState().addresses.addressSavingError).toBe(message);
});

it('emits the id of the deleted address', async () => {
  const app = await startApp();
  app.respond({ 'DELETE /user/addresses/3': '' });
  expect(await app.run(deleteAddress('3'))).toBe('3');
});
