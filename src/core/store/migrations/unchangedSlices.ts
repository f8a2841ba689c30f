import { createMigration, unchanged } from './createMigration';

// The slices whose stored form is still that of their first version.

export const currentCheckoutVersion = 1;
export const checkoutMigration = createMigration({ 1: unchanged }, 'checkout');

export const currentGarageVersion = 1;
export const garageMigration = createMigration({ 1: unchanged }, 'garage');

export const currentRecommendationsVersion = 1;
export const recommendationsMigration = createMigration({ 1: unchanged }, 'recommendations');

export const currentStatusTrackingVersion = 1;
export const statusTrackingMigration = createMigration({ 1: unchanged }, 'statusTracking');

export const currentStoresVersion = 2;
export const storesMigration = createMigration({ 1: unchanged, 2: unchanged }, 'stores');

export const currentWishlistVersion = 1;
export const wishlistMigration = createMigration({ 1: unchanged }, 'wishlist');
