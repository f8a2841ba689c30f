import { actions, wishlistReducer } from './wishlist';

it("removes products from one user's list, even if they have none", () => {
  const state = { productIdsPerUser: { ann: ['1', '2', '3'], bob: ['1'] } };
  const remove = (userId: string) =>
    wishlistReducer(state, actions.removeFromWishlist({ userId, productIds: ['1', '3'] })).productIdsPerUser;
  expect(remove('ann')).toEqual({ ann: ['2'], bob: ['1'] });
  expect(remove('eve')).toEqual({ ...state.productIdsPerUser, eve: [] });
});
