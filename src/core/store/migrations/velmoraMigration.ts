import { createMigration, unchanged } from './createMigration';

export const currentVelmoraVersion = 5;

export const velmoraMigration = createMigration(
  {
    1: unchanged,
    2: async (state) => ({ ...state, isBarcodeUsed: false }),
    3: async ({ isBarcodeUsed: _, barcode: __, ...state }) => state,
    4: async ({ profile, ...state }) => ({
      ...state,
      profile: profile ? { ...profile, amountOfRedeemableCoupons: 0 } : undefined,
    }),
    5: async ({ profile, ...state }) => ({
      ...state,
      profile: profile ? { ...profile, amountToNextTier: profile.spendToNextTier, tierScore: 0 } : undefined,
    }),
  },
  'velmora',
);
