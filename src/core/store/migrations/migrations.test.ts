import { expectLogged, loggedMessages, loggedRecords } from '@test/log';
import { of } from 'rxjs';
import { UserStateRepositoryImpl } from '../../api/UserStateRepositoryImpl';
import { createPersistence } from '../createPersistence';

const storage = { getItem: jest.fn(), setItem: jest.fn(), removeItem: jest.fn() };
const persistence = createPersistence({ plain: storage, secure: storage });
const NOW = Date.parse('2026-03-01T12:00:00Z');

/** Runs a slice through its migration, as start-up does. */
async function restore(slice: keyof typeof persistence, stored: object | undefined, storedVersion?: number) {
  const { migrate, version } = persistence[slice];
  const _persist = storedVersion === undefined ? undefined : { version: storedVersion, rehydrated: true };
  const restored = await migrate?.(stored && ({ ...stored, _persist } as never), version as number);
  if (!restored) return undefined;
  const { _persist: metadata, ...state } = restored as { _persist: unknown };
  expect(metadata).toEqual(_persist);
  return state;
}

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
});

afterEach(() => jest.restoreAllMocks());

const address = { addressId: '7', city: 'Raleigh' };
const profile = { loyaltyNumber: '12', tierName: 'Gold', spendToNextTier: 40 };
const member = { ...profile, amountOfRedeemableCoupons: 3 };
const filterByVehicle = { enabled: true, timestamp: NOW };
const searches = [
  { type: 'suggestion', suggestion: 'oil' },
  { type: 'categorySuggestion', categorySuggestion: { name: 'Brakes', url: '/brakes', image: 'b.png' } },
];
const homeLine = { productId: '1', quantity: 2, fulfillment: { mode: 'home_shipping' } };
const pickupLine = {
  productId: '3',
  quantity: 1,
  fulfillment: { mode: 'store_pickup', options: { storeId: '8968' } },
};
const partialOrderItems = [
  { ...homeLine, orderItemId: '' },
  {
    ...pickupLine,
    orderItemId: '',
    fulfillment: { mode: 'store_pickup', options: { storeId: '8968', address: '', city: '' } },
  },
];
const delivery = {
  storeId: '8968',
  zip: '27601',
  totalShippingCost: 5,
  expires: '2026-03-01T14:00:00.000Z',
  windowId: 'w1',
  vendor: 'doordash',
};

const samples: [keyof typeof persistence, number | undefined, object, object][] = [
  [
    'addresses',
    0,
    { selectedAddress: address, addresses: [address] },
    { addresses: [{ ...address, isPayPalAddress: false }] },
  ],
  ['addresses', 1, { selectedAddress: address, addresses: [] }, { addresses: [] }],
  ['addresses', 2, { addresses: [address] }, { addresses: [address] }],

  ['appLifecycle', 0, { isFirstLaunch: false }, { isFirstLaunch: false, fontSizePercentage: 100 }],
  ['appLifecycle', 1, { lastInAppReviewTimestamp: 'May' }, { fontSizePercentage: 100 }],
  [
    'appLifecycle',
    2,
    { lastInAppReviewTimestamp: 5, lastPushPermissionRequestTimestamp: 'May' },
    { lastInAppReviewTimestamp: 5, fontSizePercentage: 100 },
  ],
  [
    'appLifecycle',
    3,
    { lastPushPermissionRequestTimestamp: 5 },
    { lastPushPermissionRequestTimestamp: 5, fontSizePercentage: 100 },
  ],
  ['appLifecycle', 4, { fontSizePercentage: 90 }, { fontSizePercentage: 100 }],
  ['appLifecycle', 4, { fontSizePercentage: 120 }, { fontSizePercentage: 120 }],
  ['appLifecycle', 5, { fontSizePercentage: 90 }, { fontSizePercentage: 90 }],

  [
    'cart',
    undefined,
    {
      itemsQuantity: 4,
      localItems: [
        { productId: '1', quantity: 2 },
        { productId: '2', quantity: 1, storeId: '8968', sameDayDelivery: true },
        { productId: '3', quantity: 1, storeId: '8968' },
      ],
    },
    { partialOrderItems },
  ],
  ['cart', 1, {}, { partialOrderItems: [] }],
  ['cart', 2, { itemsQuantity: 3, localItems: [homeLine, pickupLine] }, { partialOrderItems }],
  [
    'cart',
    2,
    {
      localItems: [
        { productId: '4', quantity: 1, fulfillment: { mode: 'same_day_delivery', options: delivery } },
        { productId: '5', quantity: 1, fulfillment: { mode: 'drone' } },
      ],
    },
    {
      partialOrderItems: [
        {
          orderItemId: '',
          productId: '4',
          quantity: 1,
          fulfillment: {
            mode: 'same_day_delivery',
            options: { ...delivery, address: '', city: '', isWindowExpired: false },
          },
        },
      ],
    },
  ],
  ['cart', 3, { partialOrderItems }, { partialOrderItems }],

  ['checkout', 0, { defaultPaymentMethod: { type: 'paypal' } }, { defaultPaymentMethod: { type: 'paypal' } }],
  ['garage', 0, { vehicles: [], defaultVehicleId: '1' }, { vehicles: [], defaultVehicleId: '1' }],
  ['recommendations', 0, { trackingId: 'a' }, { trackingId: 'a' }],
  ['statusTracking', 0, { dismissedOrderIds: ['1'] }, { dismissedOrderIds: ['1'] }],
  ['stores', 0, { defaultStoreId: '8968' }, { defaultStoreId: '8968' }],
  ['stores', 1, { defaultStoreId: null }, { defaultStoreId: null }],
  ['wishlist', 0, { productIdsPerUser: { u: ['1'] } }, { productIdsPerUser: { u: ['1'] } }],

  [
    'velmora',
    0,
    { profile, barcode: 'x' },
    { profile: { ...profile, amountOfRedeemableCoupons: 0, amountToNextTier: 40, tierScore: 0 } },
  ],
  ['velmora', 1, { barcode: 'x' }, {}],
  ['velmora', 2, { isBarcodeUsed: true, barcode: 'x' }, {}],
  [
    'velmora',
    3,
    { profile },
    { profile: { ...profile, amountOfRedeemableCoupons: 0, amountToNextTier: 40, tierScore: 0 } },
  ],
  ['velmora', 4, { profile: member }, { profile: { ...member, amountToNextTier: 40, tierScore: 0 } }],
  ['velmora', 5, { profile: member }, { profile: member }],

  [
    'search',
    0,
    {
      searchHistory: [
        searches[0],
        { type: 'category', category: { label: 'Brakes', action: '/brakes', image: 'b.png' } },
      ],
    },
    { searchHistory: searches, filterByVehicle },
  ],
  [
    'search',
    1,
    {
      searchHistory: [searches[0], { type: 'category', label: 'Brakes', action: '/brakes', image: 'b.png' }],
    },
    { searchHistory: searches, filterByVehicle },
  ],
  [
    'search',
    2,
    {
      searchHistory: [
        searches[0],
        { type: 'category', category: { name: 'Brakes', url: '/brakes', image: 'b.png' } },
      ],
    },
    { searchHistory: searches, filterByVehicle },
  ],
  ['search', 3, { searchHistory: searches }, { searchHistory: searches, filterByVehicle }],
  [
    'search',
    4,
    { searchHistory: searches, filterByVehicle: { enabled: false, timestamp: 1 } },
    { searchHistory: searches, filterByVehicle: { enabled: false, timestamp: 1 } },
  ],
];

it.each(samples)('restores "%s" of version %s', async (slice, version, stored, expected) => {
  expect(await restore(slice, stored, version)).toEqual(expected);
});

it('moves the identity to the user-state repository', async () => {
  const written: unknown[] = [];
  const record = (value: unknown) => {
    written.push(value);
    return of(undefined);
  };
  jest.spyOn(UserStateRepositoryImpl, 'writeUserCredentials').mockImplementation(record);
  jest.spyOn(UserStateRepositoryImpl, 'writeIdentityTokens').mockImplementation(record);
  jest.spyOn(UserStateRepositoryImpl, 'writeUserProfile').mockImplementation(record);
  const userCredentials = { email: 'ann@example.com', password: 'secret' };
  const userProfile = { userId: '1', type: 'registered' };

  const identity = { orvToken: 'token', profile: userProfile };
  expect(await restore('identity', { identity, userCredentials }, 1)).toEqual({});
  expect(written).toEqual([userCredentials, { token: 'token' }, userProfile]);

  written.length = 0;
  expect(await restore('identity', { identity }, 0)).toEqual({});
  expect(written).toEqual([{ token: 'token' }, userProfile]);

  written.length = 0;
  expect(await restore('identity', { userProfile }, 2)).toEqual({});
  expect(written).toEqual([userProfile]);
});

it('starts with nothing when nothing is stored', async () => {
  expect(await restore('garage', undefined)).toBeUndefined();
});

it('logs each step', async () => {
  await restore('addresses', { addresses: [] }, 1);
  expect(loggedRecords().map(({ message, info }) => [message, info])).toEqual([
    ['Store persistence (addresses): Running migration for versionKey', { versionKey: 2 }],
    ['Store persistence (addresses): Migration for versionKey completed', { versionKey: 2 }],
  ]);
});

describe('what cannot be migrated', () => {
  it('refuses what a newer version of the app has stored', async () => {
    const message = 'Store persistence (stores): Downgrading version is not supported';
    await expect(restore('stores', {}, 3)).rejects.toThrow(message);
    expectLogged('error', message);
  });

  it('ends at the step that fails', async () => {
    await expect(restore('search', {}, 1)).rejects.toThrow(TypeError);
    expectLogged('error', 'Store persistence (search): An error occurred when applying migrations', {
      error: { name: 'TypeError' },
    });
    expect(loggedMessages('info')).toHaveLength(1);
  });

  it('drops a cart line that cannot be read', async () => {
    expect(await restore('cart', { localItems: [null, homeLine] }, 2)).toEqual({
      partialOrderItems: [partialOrderItems[0]],
    });
    expect(await restore('cart', { localItems: [null, { productId: '1', quantity: 2 }] }, 1)).toEqual({
      partialOrderItems: [partialOrderItems[0]],
    });
    expect(loggedMessages('error')).toEqual([
      'An error occured while thransforming persisted localItems to partial order items',
      'An error occured while thransforming persisted localItems',
    ]);
  });
});
