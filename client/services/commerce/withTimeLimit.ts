import type { HttpConfig } from '../../contract/registry/http';

/**
 * How long a request for the cart or its payment may take, in milliseconds. Android waits for a lost response without end,
 * while other requests wait in the cart's queue, or the shopper for their order. iOS gives up after the same time.
 */
const CART_TIME_LIMIT = 60_000;

export const withTimeLimit = (describe: () => HttpConfig) => (): HttpConfig => ({
  timeLimit: CART_TIME_LIMIT,
  ...describe(),
});
