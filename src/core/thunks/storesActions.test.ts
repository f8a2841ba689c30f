import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { Subject } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { APIClient } from '../api/APIClient';
import {
  getDefaultStoreId,
  refreshDefaultStoreId,
  setDefaultStoreId,
  setNearestStoreAsDefault,
} from './storesActions';
import { startApp } from './thunkFixture';

const position = { coords: { latitude: 35.78, longitude: -78.64 } };
const chosen = { 'PUT /user/defaultStoreId': { defaultStoreId: '8968' } };

let app: Awaited<ReturnType<typeof startApp>>;
beforeEach(async () => {
  jest.spyOn(AnalyticsService, 'setFirebaseDefaultParams').mockReturnValue();
  app = await startApp();
});

/** The store id in the state, and the one last sent to analytics. */
const getStores = () => [
  app.getState().stores.defaultStoreId,
  jest.mocked(AnalyticsService.setFirebaseDefaultParams).mock.lastCall?.[0].defaultStoreId,
];

it("reads and sets the user's store", async () => {
  app.respond({ 'GET /user/defaultStoreId': { defaultStoreId: '8969' } });
  await app.run(getDefaultStoreId());
  expect(getStores()).toEqual(['8969', '8969']);

  app.respond(chosen);
  await app.run(setDefaultStoreId('8968'));
  expect(getStores()).toEqual(['8968', '8968']);

  app.server.refuseNext('GET /user/defaultStoreId', ErrorNames.GENERIC_USER_NOT_ALLOWED);
  await app.run(getDefaultStoreId());
  expect(getStores()).toEqual([null, undefined]);
});

it('refreshes the store without raising the loading flag', async () => {
  app.respond({ 'GET /user/defaultStoreId': { defaultStoreId: '8969' } });
  const refresh = app.run(refreshDefaultStoreId());
  expect(app.getState().stores.isDefaultStoreLoading).toBe(false);
  await refresh;
  expect(getStores()).toEqual(['8969', '8969']);
});

it('keeps the store that was chosen while a slow response was on its way', async () => {
  const slow$ = new Subject<string>();
  jest.spyOn(APIClient.store, 'getDefaultStoreId').mockReturnValueOnce(slow$);
  const reading = app.run(getDefaultStoreId());
  app.respond({ ...chosen, 'GET /user/defaultStoreId': { defaultStoreId: '8968' } });
  await app.run(setDefaultStoreId('8968'));
  slow$.next('8969');
  await reading;
  expect(getStores()).toEqual(['8968', '8968']);
});

it('takes the store nearest to a position', async () => {
  app.respond({ 'GET /stores': { stores: [{ id: '8968' }, { id: '8969' }] }, ...chosen });
  expect(await app.run(setNearestStoreAsDefault(position))).toBe('8968');
  expect(app.server.requests.find(({ url }) => url === '/stores')?.params).toMatchObject({
    coordinates: position.coords,
    radius: 100,
    isB2CEnabled: true,
    isOnlineEnabled: true,
  });

  app.respond({ 'GET /stores': { stores: [] }, 'GET /user/defaultStoreId': { defaultStoreId: '8968' } });
  await expect(app.run(setNearestStoreAsDefault(position))).rejects.toThrow('There are no stores near');
  expect(getStores()).toEqual(['8968', '8968']);
});
