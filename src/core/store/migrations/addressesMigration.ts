import { createMigration, type StoredState, unchanged } from './createMigration';

export const currentAddressesVersion = 2;

export const addressesMigration = createMigration(
  {
    1: unchanged,
    2: async ({ selectedAddress: _, ...state }) => ({
      ...state,
      addresses: state.addresses.map((address: StoredState) => ({ ...address, isPayPalAddress: false })),
    }),
  },
  'addresses',
);
