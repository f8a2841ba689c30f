import { createMigration, unchanged } from './createMigration';

export const currentGarageVersion = 1;

export const garageMigration = createMigration({ 1: unchanged }, 'garage');
