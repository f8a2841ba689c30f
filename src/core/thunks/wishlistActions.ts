import { actions } from '../store/wishlist';

export const { removeAllFromWishlist } = actions;
