import type { Account } from '../world/account';

/** The password of every seeded account. */
export const seededPassword = 'Sandbox1!';

interface SeededAddress {
  addressLine1: string;
  addressLine2?: string;
  city: string;
  state: string;
  zipCode: string;
  isPayPalAddress?: boolean;
}

interface SeededReward {
  /** In dollars. */
  value: number;
  /** 0 for one that expires today; negative for an expired one. */
  endsInDays: number;
  description?: string;
  isRedeemed?: boolean;
}

export interface SeededMembership {
  loyaltyNumber: string;
  /** In dollars. */
  spent: number;
  points: number;
  rewards?: SeededReward[];
  /** The discounts on a gallon, in cents. */
  gasPromotions?: { rewardAmount: number; endsInDays: number }[];
  /** As "<store>/<transaction>". */
  claimedReceipts?: string[];
}

/** A registered user with all their data. */
export interface Person
  extends Partial<Pick<Account, 'lock' | 'failedAttempts' | 'isPasswordExpired' | 'tokenLifetime'>> {
  /** The part of the e-mail address before "@example.com". It names the case that the person is for. */
  name: string;
  firstName: string;
  lastName: string;
  phone?: string;
  storeId?: string;
  /** As the vehicles are named in the lists. The last one is the default. */
  vehicles?: string[];
  /** The first one is the default. */
  addresses?: SeededAddress[];
  membership?: SeededMembership;
  /** Stored cards: one, or one for each case. */
  wallet?: 'one' | 'all';
  /** Past orders: one that is ready for pickup, a few, or one for each possible state. */
  orders?: 'waiting' | 'few' | 'all';
}

const columbus = { city: 'Columbus', state: 'OH', zipCode: '43215' };

export const people: readonly Person[] = [
  // Members of the loyalty programme
  {
    name: 'vip',
    firstName: 'Mara',
    lastName: 'Whitlock',
    phone: '6145550101',
    storeId: '1201',
    vehicles: [
      '2014 Kawasaki Ninja 300',
      '2009 Subaru Outback 2.5L',
      '2018 Ford F-150 5.0L',
      '2014 Honda Accord 2.4L',
    ],
    addresses: [
      // Outside every same-day delivery area.
      { addressLine1: '418 Northwest 6th Street', city: 'Gainesville', state: 'FL', zipCode: '32601' },
      { addressLine1: '77 East Gay Street', addressLine2: 'Apt 5', ...columbus },
      { addressLine1: '250 Civic Center Drive', ...columbus },
      { addressLine1: '1 Wallet Way', ...columbus, isPayPalAddress: true },
    ],
    membership: {
      loyaltyNumber: '70010000000101',
      spent: 324.63,
      points: 120,
      rewards: [
        { value: 5, endsInDays: 60 },
        { value: 5, endsInDays: 0 },
        { value: 10, endsInDays: 20 },
        { value: 15, endsInDays: 45, description: 'Thank you for a good year' },
        // Worth too much to be combined with any other.
        { value: 20, endsInDays: 80, description: 'On purchases of $60 or more' },
        { value: 5, endsInDays: -12 },
        { value: 10, endsInDays: 30, isRedeemed: true },
      ],
      gasPromotions: [
        { rewardAmount: 10, endsInDays: 12 },
        { rewardAmount: 5, endsInDays: 30 },
      ],
      claimedReceipts: ['1201/100200'],
    },
    wallet: 'all',
    orders: 'all',
  },
  {
    name: 'club',
    firstName: 'Theo',
    lastName: 'Okafor',
    phone: '3035550102',
    storeId: '5501',
    vehicles: ['2012 Toyota Camry 2.5L'],
    addresses: [{ addressLine1: '1430 Race Street', city: 'Denver', state: 'CO', zipCode: '80206' }],
    // Not enrolled in gas rewards.
    membership: { loyaltyNumber: '70010000000102', spent: 124, points: 248 },
    wallet: 'one',
    orders: 'few',
  },
  {
    name: 'elite',
    firstName: 'Ines',
    lastName: 'Marchetti',
    phone: '5035550103',
    storeId: '8211',
    vehicles: ['2020 Toyota Tacoma 3.5L'],
    addresses: [
      { addressLine1: '2215 Southeast Division Street', city: 'Portland', state: 'OR', zipCode: '97202' },
    ],
    membership: {
      loyaltyNumber: '70010000000103',
      spent: 1312.4,
      points: 462,
      rewards: [
        { value: 5, endsInDays: 88 },
        { value: 5, endsInDays: 70 },
      ],
      gasPromotions: [{ rewardAmount: 25, endsInDays: 9 }],
    },
    orders: 'waiting',
  },

  // Non-members, for the outcomes of joining
  { name: 'nonmember', firstName: 'Jonas', lastName: 'Hale', phone: '6145550104', storeId: '1202' },
  { name: 'nophone', firstName: 'Priya', lastName: 'Raman' },
  { name: 'phonetaken', firstName: 'Colin', lastName: 'Burke', phone: '6145550106' },
  { name: 'mailtaken', firstName: 'Selma', lastName: 'Lind', phone: '6145550107' },
  // A name too short to join with
  { name: 'shortname', firstName: 'J', lastName: 'Li', phone: '6145550108' },

  // Users who can't log in, or not for long
  { name: 'locked', firstName: 'Rosa', lastName: 'Keane', phone: '6145550109', lock: 'locked' },
  { name: 'lockednophone', firstName: 'Amir', lastName: 'Sadek', lock: 'locked' },
  { name: 'lockedforgood', firstName: 'Greta', lastName: 'Voss', phone: '6145550110', lock: 'lockedForGood' },
  { name: 'disabled', firstName: 'Owen', lastName: 'Pratt', phone: '6145550111', lock: 'disabled' },
  { name: 'expired', firstName: 'Lucia', lastName: 'Ferro', phone: '6145550112', isPasswordExpired: true },
  // One more wrong password triggers the wait.
  { name: 'waits', firstName: 'Henry', lastName: 'Doyle', phone: '6145550113', failedAttempts: 2 },
  { name: 'shortsession', firstName: 'Yuki', lastName: 'Tanabe', phone: '6145550114', tokenLifetime: 60_000 },
];

interface StoreMember {
  phone: string;
  email: string;
  membership: SeededMembership;
}

/** Members who joined in a store and have no online account yet. */
export const storeMembers: readonly StoreMember[] = [
  // Can be linked to the account "phonetaken".
  {
    phone: '6145550106',
    email: 'colin.burke@mail.example',
    membership: { loyaltyNumber: '70010000000106', spent: 88.2, points: 176 },
  },
  {
    phone: '6145550199',
    email: 'mailtaken@example.com',
    membership: { loyaltyNumber: '70010000000107', spent: 12, points: 24 },
  },
];

export const emailOf = ({ name }: Person) => `${name}@example.com`;
