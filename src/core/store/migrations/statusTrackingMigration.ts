import { createMigration, unchanged } from './createMigration';

export const currentStatusTrackingVersion = 1;

export const statusTrackingMigration = createMigration({ 1: unchanged }, 'statusTracking');
