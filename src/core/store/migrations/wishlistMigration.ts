import { createMigration, unchanged } from './createMigration';

export const currentWishlistVersion = 1;

export const wishlistMigration = createMigration({ 1: unchanged }, 'wishlist');
