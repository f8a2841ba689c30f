/*
 * Builds the registered users from the list of seeded people, each with an account, garage,
 * address book, wallet and orders. `registeredUsers` runs this when it first needs the users and
 * stores the map only after all are built. Nothing called from here may therefore look up
 * registered users, or the seeding would start again.
 */
import { emailOf, type Person, people, type SeededMembership, seededPassword } from '../seed/people';
import { vehicleNamed } from '../seed/vehicles';
import type { Account } from './account';
import { addAddress } from './addressBook';
import type { World } from './createWorld';
import { addVehicle } from './garage';
import type { Membership } from './loyalty';
import { toCents } from './money';
import { newId } from './newId';
import { seedOrders, seedWallet } from './seedPurchases';
import { createUser } from './User';
import type { Member } from './users';

/** Creates the seeded users with all their data. */
export const seedUsers = (world: World): Member[] => people.map((person) => seedUser(world, person));

function seedUser(world: World, person: Person): Member {
  const { phone, storeId, vehicles = [], addresses = [], membership, wallet, orders } = person;
  const account: Account = {
    email: emailOf(person),
    password: seededPassword,
    firstName: person.firstName,
    lastName: person.lastName,
    phone,
    receiveEmailPreference: true,
    receiveSMSPreference: false,
    failedAttempts: person.failedAttempts ?? 0,
    lock: person.lock,
    isPasswordExpired: person.isPasswordExpired,
    tokenLifetime: person.tokenLifetime,
    membership: membership && seedMembership(world, membership, phone),
  };
  // The id is stable across restarts, like a real user's.
  const user = { ...createUser(userIdOf(person)), account, defaultStoreId: storeId };
  for (const name of vehicles) addVehicle(user.garage, vehicleNamed(name));
  // Fields before the spread are defaults that a seeded address can override. Those after it
  // always win, so the name and contact details are the account's.
  for (const address of addresses) {
    addAddress(user.addressBook, newId(world), {
      isPayPalAddress: false,
      ...address,
      firstName: account.firstName,
      lastName: account.lastName,
      addressType: 'SB',
      country: 'US',
      email1: account.email,
      phone1: phone,
      phone1Type: 'M',
      isDefaultUserAddress: false,
    });
  }
  // Cards and orders come after the addresses, which both of them look up. Orders also read the
  // default store.
  if (wallet) seedWallet(world, user, wallet);
  if (orders) seedOrders(world, user, orders);
  return user;
}

/**
 * Depends on the position in `people`: the first gets '1001', the third '1003'. Inserting someone
 * earlier shifts the ids that follow.
 */
const userIdOf = (person: Person) => String(1001 + people.indexOf(person));

export function seedMembership(world: World, seed: SeededMembership, phone?: string): Membership {
  const day = 24 * 60 * 60 * 1000;
  // The last second of today in the machine's time zone, in ms. A reward with `endsInDays` 0 ends
  // tonight, and one with 30 started 60 days ago, as each runs for 90 days.
  const tonight = new Date(world.now()).setHours(23, 59, 59, 0);
  return {
    loyaltyNumber: seed.loyaltyNumber,
    phone,
    spent: toCents(seed.spent),
    points: seed.points,
    rewards: (seed.rewards ?? []).map(({ value, endsInDays, ...reward }, index) => ({
      ...reward,
      code: `VB${seed.loyaltyNumber.slice(-4)}REWARD${String(index + 1).padStart(4, '0')}`,
      value: toCents(value),
      startsAt: tonight + (endsInDays - 90) * day,
      endsAt: tonight + endsInDays * day,
    })),
    gasPromotions: seed.gasPromotions?.map(({ rewardAmount, endsInDays }) => ({
      rewardAmount,
      expiresAt: tonight + endsInDays * day,
    })),
    claimedReceipts: new Set(seed.claimedReceipts),
  };
}
