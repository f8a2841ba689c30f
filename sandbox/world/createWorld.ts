/** Everything that the outside services know. Each sandbox has a world of its own. */
export interface World {
  /** Whether the shop's main functions work. */
  isHealthy: boolean;
}

/** The world as every sandbox starts with it, and as it is again after a reset. */
export const createWorld = (): World => ({ isHealthy: true });
