import { createAppStateStore } from './createAppStateStore';
import { actions } from './wishlist';

it("empties one user's list, even if they have none", () => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(actions.removeAllFromWishlist({ userId: 'ann' }));
  expect(getState().wishlist.productIdsPerUser).toEqual({ ann: [] });
});
