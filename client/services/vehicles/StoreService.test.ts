import { firstValueFrom, of, throwError } from 'rxjs';
import { BadCommunicationError, GenericUserNotAllowedError } from '../../contract/errors/typedErrors';
import { scriptedAuth } from '../scriptedAuth';
import { StoreService } from './StoreService';

const near = { id: '7218', name: 'Near' };
const far = { id: '9', name: 'Far' };
const found = {
  stores: [
    { ...near, distanceMiles: 1.5 },
    { ...far, distanceMiles: 20 },
  ],
};
const stock = { stores: { '7218': { products: {} } } };

beforeEach(() => jest.useFakeTimers());

function start(script: Record<string, unknown> = {}) {
  const auth = scriptedAuth({ 'GET /stores': found, 'GET /stores/7218': near, ...script });
  const product = { getProductsAvailability: jest.fn(() => of(stock)) };
  return { auth, product, service: new StoreService(auth, product) };
}

it('searches around a point', async () => {
  const { auth, service } = start();
  const coordinates = { latitude: 40.7, longitude: -74 };
  expect(
    await firstValueFrom(service.getNearestStores({ coordinates, count: 5, useTestStores: true })),
  ).toEqual(found);
  await firstValueFrom(service.getNearestStores({ isB2CEnabled: true }));
  expect(auth.requests.map(({ params }) => params)).toEqual([
    { coordinates, count: 5, location: '40.7,-74' },
    { isB2CEnabled: true, location: '' },
  ]);
});

it('remembers the stores of a search for an hour or until the user logs out', async () => {
  const { auth, service } = start();
  const read = () => firstValueFrom(service.getStoreById('7218'));
  await firstValueFrom(service.getNearestStores({}));
  jest.advanceTimersByTime(59 * 60 * 1000);
  expect(await read()).toEqual(near);
  expect(auth.calls()).toEqual(['GET /stores']);

  jest.advanceTimersByTime(2 * 60 * 1000);
  await read();
  await read();
  expect(auth.calls()).toEqual(['GET /stores', 'GET /stores/7218']);

  auth.events$.next('login');
  await read();
  auth.events$.next('logout');
  await read();
  expect(auth.calls()).toEqual(['GET /stores', 'GET /stores/7218', 'GET /stores/7218']);
});

it('has no default store for a user whom the API does not know', async () => {
  const { auth, service } = start({ 'GET /user/defaultStoreId': new GenericUserNotAllowedError() });
  expect(await firstValueFrom(service.getDefaultStoreId())).toBeUndefined();
  auth.script['GET /user/defaultStoreId'] = new BadCommunicationError();
  await expect(firstValueFrom(service.getDefaultStoreId())).rejects.toBeInstanceOf(BadCommunicationError);
});

it('makes the first store found the default', async () => {
  const { auth, service } = start({ 'PUT /user/defaultStoreId': { defaultStoreId: '7218' } });
  expect(await firstValueFrom(service.setNearestStoreAsDefault({}))).toBe('7218');
  expect(auth.requests[1]?.data).toEqual({ storeNumber: '7218' });

  auth.script['GET /stores'] = { stores: [] };
  await expect(firstValueFrom(service.setNearestStoreAsDefault({}))).rejects.toThrow(
    'There are no stores near the requested location!',
  );
  expect(auth.requests).toHaveLength(3);
});

it('returns the stock of the stores found, or nothing at all', async () => {
  const { auth, product, service } = start();
  const read = () => firstValueFrom(service.getInventoryByStore({}, ['1', '2']));
  const nothing = { stores: [], storeInventory: { stores: {} } };
  expect(await read()).toEqual({ stores: found.stores, storeInventory: stock });
  expect(product.getProductsAvailability).toHaveBeenCalledWith({
    productIds: ['1', '2'],
    storeIds: ['7218', '9'],
  });

  product.getProductsAvailability.mockReturnValueOnce(throwError(() => new BadCommunicationError()));
  expect(await read()).toEqual(nothing);
  auth.script['GET /stores'] = { stores: [] };
  expect(await read()).toEqual(nothing);
  auth.script['GET /stores'] = new BadCommunicationError();
  expect(await read()).toEqual(nothing);
  expect(product.getProductsAvailability).toHaveBeenCalledTimes(2);
});
