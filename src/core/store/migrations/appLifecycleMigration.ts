import { createMigration, unchanged } from './createMigration';

export const currentAppLifecycleVersion = 5;

export const appLifecycleMigration = createMigration(
  {
    1: unchanged,
    2: async (state) => ({ ...state, lastInAppReviewTimestamp: undefined }),
    3: async (state) => ({ ...state, lastPushPermissionRequestTimestamp: undefined }),
    4: async (state) => ({ ...state, fontSizePercentage: 100 }),
    5: async (state) => ({ ...state, fontSizePercentage: Math.max(100, state.fontSizePercentage) }),
  },
  'app-lifecycle',
);
