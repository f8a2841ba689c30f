import { createAppStateStore } from './createAppStateStore';
import { actions } from './wishlist';

it("empties one user's list, also when he has none", () => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(actions.removeAllFromWishlist({ userId: 'ann' }));
  expect(getState().wishlist.productIdsPerUser).toEqual({ ann: [] });
});
