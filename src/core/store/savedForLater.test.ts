import { createAppStateStore } from './createAppStateStore';
import { actions } from './savedForLater';

it('puts what is added first, once, and removes by the id of the entry', () => {
  jest.useFakeTimers({ now: Date.parse('2026-03-01T12:00:00Z') });
  const { dispatch, getState } = createAppStateStore();
  const items = () => getState().savedForLater.items;
  const fetched = { productId: 'a', savedForLaterItemId: '1', itemLastUpdate: '2023-04-25T14:32:27.497Z' };
  dispatch(actions.getSavedForLaterItems.success({ items: [fetched] }));
  dispatch(actions.addToSavedForLater.success({ productId: 'b', savedForLaterItemId: '2' }));
  dispatch(actions.addToSavedForLater.success({ productId: 'a', savedForLaterItemId: '3' }));
  const added = { productId: 'b', savedForLaterItemId: '2', itemLastUpdate: new Date().toString() };
  expect(items()).toEqual([added, fetched]);

  dispatch(actions.removeFromSavedForLater.success({ savedForLaterItemId: '1' }));
  expect(items()).toEqual([added]);
});
