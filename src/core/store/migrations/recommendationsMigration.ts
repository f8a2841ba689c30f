import { createMigration, unchanged } from './createMigration';

export const currentRecommendationsVersion = 1;

export const recommendationsMigration = createMigration({ 1: unchanged }, 'recommendations');
