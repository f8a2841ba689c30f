import { randomUUID } from 'node:crypto';
import type { Account } from './account';
import { takeOverAddresses } from './addressBook';
import { takeOverCart } from './cart';
import type { World } from './createWorld';
import { takeOverGarage } from './garage';
import { newId } from './newId';
import { seedUsers } from './seedUsers';
import { createUser, type User } from './User';

interface Session {
  user: User;
  /** In ms of the world's clock. */
  expiresAt: number;
}

/** A registered user. */
export type Member = User & { account: Account };

export interface Users {
  /** By token. */
  sessions: Map<string, Session>;
  /** By e-mail address; `registeredUsers` fills it when it is first needed. */
  registered?: Map<string, Member>;
  /** The accounts whose phones were sent a code, by the id of that request. */
  challenges: Map<string, string>;
  /** The tokens of those who logged in with such a code, and so may set a new password. */
  openedByCode: Set<string>;
  /** The accounts that asked for a link to reset the password, by the key in that link. */
  resetKeys: Map<string, string>;
  /** Pricing states by user id. */
  pricingStates: Map<string, { stateId: string; storeId?: string }>;
  lastId: number;
}

/** Long enough that nobody loses a guest's cart by leaving the app alone. */
const usualTokenLifetime = 30 * 24 * 60 * 60 * 1000;

export const createUsers = (): Users => ({
  sessions: new Map(),
  challenges: new Map(),
  openedByCode: new Set(),
  resetKeys: new Map(),
  pricingStates: new Map(),
  // Starts at the current time, so that an app that outlives a sandbox restart never sees an id reused.
  lastId: Date.now(),
});

/** Returns all registered users by e-mail address: the seeded ones and any who registered since. */
export function registeredUsers(world: World): Map<string, Member> {
  world.users.registered ??= new Map(seedUsers(world).map((user) => [user.account.email, user]));
  return world.users.registered;
}

export const findRegisteredUser = (world: World, email: string) =>
  registeredUsers(world).get(email.trim().toLowerCase());

export const createGuest = (world: World) => createUser(newId(world));

export function registerUser(world: World, account: Account): Member {
  const user = { ...createUser(newId(world)), account };
  registeredUsers(world).set(account.email, user);
  return user;
}

export function changeEmail(world: World, user: Member, email: string) {
  const registered = registeredUsers(world);
  registered.delete(user.account.email);
  user.account.email = email.toLowerCase();
  registered.set(user.account.email, user);
}

/** Logs the user in and returns an opaque token. */
export function openSession(world: World, user: User): string {
  const token = randomUUID();
  const lifetime = user.account?.tokenLifetime ?? usualTokenLifetime;
  world.users.sessions.set(token, { user, expiresAt: world.now() + lifetime });
  return token;
}

/** Returns the user of a valid token. */
export function userByToken(world: World, token: string): User | undefined {
  const session = world.users.sessions.get(token);
  return session && session.expiresAt > world.now() ? session.user : undefined;
}

export const closeSession = (world: World, token: string) => world.users.sessions.delete(token);

/** Revokes all of the user's tokens, as after a password change elsewhere. */
export function closeSessionsOf(world: World, user: User) {
  for (const [token, session] of world.users.sessions) {
    if (session.user === user) closeSession(world, token);
  }
}

/** Simulates sending a code to the phone, and returns the challenge id. */
export function startChallenge(world: World, email: string): string {
  // The escape sequence in the id tests that a client passes ids on unchanged.
  const challengeId = `${randomUUID()}%3D`;
  world.users.challenges.set(challengeId, email);
  return challengeId;
}

/** Simulates sending a reset link. No e-mail is sent, so the key is derived from the address. */
export function startPasswordReset(world: World, email: string) {
  world.users.resetKeys.set(Buffer.from(email).toString('base64url'), email);
}

/** Moves a guest's data to the account, and resets the guest. */
export function takeOverGuest(world: World, user: Member, guest: User) {
  takeOverGarage(user.garage, guest.garage);
  takeOverAddresses(user.addressBook, guest.addressBook);
  takeOverCart(world, user, guest);
  const isElsewhere = ({ productId }: { productId: string }) =>
    !guest.savedForLater.some((item) => item.productId === productId);
  user.savedForLater = [...guest.savedForLater, ...user.savedForLater.filter(isElsewhere)];
  user.defaultStoreId = guest.defaultStoreId ?? user.defaultStoreId;
  Object.assign(guest, createUser(guest.userId));
}
