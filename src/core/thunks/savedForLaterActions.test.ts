import type { SavedForLaterResponse } from '@client/contract/commerce/savedForLater';
import { Subject } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { addToSavedForLater, getSavedForLaterItems, removeFromSavedForLater } from './savedForLaterActions';
import { startApp } from './thunkFixture';

const item = { productId: '15650470', savedForLaterItemId: '9' };

it('keeps the list in step with the server, which does not name the product it has saved', async () => {
  const app = await startApp();
  const getItems = () => app.getState().savedForLater.items;
  app.respond({
    'GET /user/savedProducts': { items: [] },
    'POST /user/savedProducts': [{ savedForLaterItemId: '9' }],
    'DELETE /user/savedProducts/9': { savedForLaterItemId: '9' },
  });
  await app.run(getSavedForLaterItems());
  expect(await app.run(addToSavedForLater({ productId: '15650470', quantity: 1 }))).toEqual(item);
  expect(getItems()).toMatchObject([item]);
  await app.run(removeFromSavedForLater('9'));
  expect(getItems()).toEqual([]);
});

it('keeps a product that was saved while a slow response was on its way', async () => {
  const app = await startApp();
  const slow$ = new Subject<SavedForLaterResponse>();
  jest.spyOn(APIClient.savedForLaterService, 'getSavedForLater').mockReturnValueOnce(slow$);
  const reading = app.run(getSavedForLaterItems());
  app.respond({
    'POST /user/savedProducts': [{ savedForLaterItemId: '9' }],
    'GET /user/savedProducts': { items: [item] },
  });
  await app.run(addToSavedForLater({ productId: '15650470', quantity: 1 }));
  slow$.next({ items: [] });
  await reading;
  expect(app.getState().savedForLater.items).toMatchObject([item]);
});
