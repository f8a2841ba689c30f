import { AddressValidationSchema } from '@client/contract/commerce/deliveryEngine';
import {
  AddressesChangeResponseSchema,
  AddressInfoSchema,
  type AddressInput,
  AddressSchema,
} from '@client/contract/customer/address';
import { testApi } from './testApi';

const api = testApi();
const getAddresses = async (token: string) =>
  AddressInfoSchema.parse(await api.send('GET /user/addresses', undefined, token));

const oakStreet: AddressInput = {
  firstName: 'Ann',
  lastName: 'Miller',
  addressLine1: '5 Oak Street',
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  isDefaultUserAddress: false,
  isPayPalAddress: false,
};

test('the first address is the default one until another takes its place', async () => {
  const token = await api.logInGuest();
  const add = async (address: AddressInput) =>
    AddressesChangeResponseSchema.parse(await api.send('POST /user/addresses', address, token)).addressId;
  const remove = (addressId: string) => api.send(`DELETE /user/addresses/${addressId}`, undefined, token);

  const first = await add(oakStreet);
  const second = await add({ ...oakStreet, addressLine1: '6 Oak Street' });
  expect((await getAddresses(token)).selectedAddress?.addressId).toBe(first);
  expect(await remove(first)).toMatchObject({ name: 'DefaultAddressDeletionError' });

  const third = await add({ ...oakStreet, addressLine1: '7 Oak Street', isDefaultUserAddress: true });
  const { addresses, selectedAddress } = await getAddresses(token);
  expect(selectedAddress?.addressId).toBe(third);
  expect(addresses.filter(({ isDefaultUserAddress }) => isDefaultUserAddress)).toHaveLength(1);
  expect(await remove(first)).toBeUndefined();
  expect((await getAddresses(token)).addresses.map(({ addressId }) => addressId)).toEqual([second, third]);
});

test('a replaced address gets a new id and keeps its place', async () => {
  const token = await api.logInAs('vip');
  const [replaced, next] = (await getAddresses(token)).addresses;
  const { addressId } = (await api.send(
    'POST /user/replaceAddress',
    { address: oakStreet, addressIdToReplace: replaced?.addressId },
    token,
  )) as { addressId: string };
  const [address, unchanged] = (await getAddresses(token)).addresses;
  expect(address).toEqual({ ...oakStreet, addressId, addressLine2: '', isDefaultUserAddress: true });
  expect(unchanged).toEqual(next);

  const get = (id?: string) => api.send(`GET /user/addresses/${id}`, undefined, token);
  expect(AddressSchema.parse(await get(addressId))).toEqual(address);
  expect(await get(replaced?.addressId)).toMatchObject({ name: 'NotFoundError' });
});

test('invalid fields are reported by name', async () => {
  const refusal = await api.send(
    'POST /user/addresses',
    { ...oakStreet, state: 'ny' },
    await api.logInGuest(),
  );
  expect(refusal).toMatchObject({
    name: 'ValidationError',
    data: { errors: { state: { source: 'state' } } },
  });
});

test.each([
  ['Columbus', '43215', true, undefined],
  ['columbus ', '43215-1234', true, undefined],
  ['Nowhere', '99999', true, undefined],
  ['Cleveland', '43215', false, ['Columbus', 'Cleveland']],
])('%s with the ZIP code %s is valid: %s', async (city, zip, isValid, suggestions) => {
  const address = { addressLine1: '5 Oak Street', city, state: 'OH', zip };
  const validation = AddressValidationSchema.parse(
    await api.send('POST /address/addressValidation', address),
  );
  expect(validation.isValid).toBe(isValid);
  expect(validation.addressCandidates?.map((candidate) => candidate.city)).toEqual(suggestions);
});
