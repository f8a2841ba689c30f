import type { Order } from './orders';
import { createUsers, type Users } from './users';

/** Everything that the outside services know and remember. Each sandbox has a world of its own. */
export interface World {
  /** Whether the shop's main functions work. */
  isHealthy: boolean;
  /** The time in the world, in ms: the real one, unless somebody moves it. */
  now: () => number;
  /** Feature flags that override those of flags.json. */
  flags: Record<string, unknown>;
  users: Users;
  /** What orders have taken from the seeded stock, by store and product: "<storeId>/<productId>". */
  sold: Map<string, number>;
  /** What payments have taken from the seeded gift cards, in cents by card number. */
  giftCardSpending: Map<string, number>;
  /** What anybody has ordered, by its id. Seeded orders are there once somebody has asked for a registered user. */
  orders: Map<string, Order>;
  /** What people have uploaded, by its name on the media host. */
  media: Map<string, File>;
}

/** The world as every sandbox starts with it, and as it is again after a reset. */
export const createWorld = (): World => ({
  isHealthy: true,
  now: Date.now,
  flags: {},
  users: createUsers(),
  sold: new Map(),
  giftCardSpending: new Map(),
  orders: new Map(),
  media: new Map(),
});
