import { createMigration, unchanged } from './createMigration';

export const currentStoresVersion = 2;

export const storesMigration = createMigration({ 1: unchanged, 2: unchanged }, 'stores');
