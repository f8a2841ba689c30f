import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged } from '@test/log';
import { REHYDRATE } from 'redux-persist';
import { firstValueFrom } from 'rxjs';
import { startApp } from '@/core/thunks/thunkFixture';
import { ToastService } from '@/core/toasts/ToastService';
import { SavedForLaterMigrationService } from './SavedForLaterMigrationService';

const saved = { items: [{ productId: 'p1', savedForLaterItemId: '1', itemLastUpdate: '2026-12-26' }] };
const productIds = Array.from({ length: 60 }, (_, index) => `p${index + 1}`);

async function startWithOldList() {
  const app = await startApp();
  const payload = { productIdsPerUser: { ann: productIds, bob: ['p7'] } };
  app.dispatch({ type: REHYDRATE, key: 'wishlist', payload } as never);
  const getOldLists = () => app.getState().wishlist.productIdsPerUser;
  return { ...app, getOldLists };
}

it('moves what the phone kept for the user, fifty products at most, and loads the new list', async () => {
  const app = await startWithOldList();
  app.respond({ 'POST /user/savedProducts': [], 'GET /user/savedProducts': saved });
  expect(await firstValueFrom(SavedForLaterMigrationService.migrateSavedForLater('ann'))).toEqual(saved);
  const added = app.server.requests.find(({ url }) => url === '/user/savedProducts');
  expect(added?.data).toEqual({
    items: productIds.slice(0, 50).map((productId) => ({ productId, quantity: 1 })),
  });
  expect(app.getOldLists()).toEqual({ ann: [], bob: ['p7'] });
  expect(app.getState().savedForLater).toMatchObject(saved);
});

it('asks for nothing when there is nothing to move', async () => {
  const app = await startWithOldList();
  expect(await firstValueFrom(SavedForLaterMigrationService.migrateSavedForLater('guest-1'))).toEqual({
    items: [],
  });
  expect(app.sent()).toEqual([]);
});

it('keeps the list for the next time when the server refuses it, and says so', async () => {
  const showErrorToast = jest.spyOn(ToastService, 'showErrorToast').mockReturnValue({} as never);
  const app = await startWithOldList();
  app.server.refuseNext('POST /user/savedProducts', ErrorNames.BAD_REQUEST);
  expect(await firstValueFrom(SavedForLaterMigrationService.migrateSavedForLater('ann'))).toEqual({
    items: [],
  });
  expect(app.getOldLists().ann).toEqual(productIds);
  expect(showErrorToast.mock.calls).toEqual([
    ['There was a problem migrating items from the SavedForLater list.'],
  ]);
});

it('has moved the list even if the new one can not be loaded', async () => {
  const app = await startWithOldList();
  app.respond({ 'POST /user/savedProducts': [] });
  app.server.refuseNext('GET /user/savedProducts', ErrorNames.BAD_REQUEST);
  expect(await firstValueFrom(SavedForLaterMigrationService.migrateSavedForLater('ann'))).toEqual({
    items: [],
  });
  expect(app.getOldLists().ann).toEqual([]);
  expectLogged('error', 'Error loading saved for later items');
});
