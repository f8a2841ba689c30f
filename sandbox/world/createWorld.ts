import type { Order } from './orders';
import { createUsers, type Users } from './users';

/** The state of all outside services. Each sandbox has its own. */
export interface World {
  /** The world's clock, in ms. It is the real time unless a test replaces it. */
  now: () => number;
  /** Feature flags that override those of flags.json. */
  flags: Record<string, unknown>;
  users: Users;
  /** What orders have taken from the seeded stock, by store and product: "<storeId>/<productId>". */
  sold: Map<string, number>;
  /** What payments have taken from the seeded gift cards, in cents by card number. */
  giftCardSpending: Map<string, number>;
  /** The transactions of the payments opened at PayPal, by token. One that nobody has checked out has none yet. */
  payPalTransactions: Map<string, string | undefined>;
  /** All orders by id. The seeded ones are added when a registered user is first looked up. */
  orders: Map<string, Order>;
  /** Uploaded files, by their name on the media host. */
  media: Map<string, File>;
}

/** Creates the initial world, at start and after a reset. */
export const createWorld = (): World => ({
  now: Date.now,
  flags: {},
  users: createUsers(),
  sold: new Map(),
  giftCardSpending: new Map(),
  payPalTransactions: new Map(),
  orders: new Map(),
  media: new Map(),
});
