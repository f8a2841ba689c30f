import { createMigration, unchanged } from './createMigration';

export const currentCheckoutVersion = 1;

export const checkoutMigration = createMigration({ 1: unchanged }, 'checkout');
