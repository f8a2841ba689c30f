import { actions } from '../store/wishlist';

export const { removeFromWishlist } = actions;
