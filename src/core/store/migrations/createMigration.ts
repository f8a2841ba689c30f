import { logger } from '../../api/logger';

/** A slice as stored by some version of the app. */
// biome-ignore lint/suspicious/noExplicitAny: only the migrations know what older versions stored
export type StoredState = Record<string, any>;

/** Upgrades a stored state to the version that the step is keyed by. */
type Step = (state: StoredState) => Promise<StoredState>;

/** A step that only bumps the version. */
export const unchanged: Step = async (state) => state;

/** Runs the steps in version order; a failure leaves the slice in its initial state. */
export function createMigration(steps: Record<number, Step>, key: string) {
  const prefix = `Store persistence (${key}):`;

  return async (
    stored: StoredState | undefined,
    currentVersion: number,
  ): Promise<StoredState | undefined> => {
    if (!stored) return undefined;
    const storedVersion: number = stored._persist?.version ?? -1;
    if (storedVersion > currentVersion) {
      const message = `${prefix} Downgrading version is not supported`;
      logger.error(message);
      throw new Error(message);
    }

    const versions = Object.keys(steps)
      .map(Number)
      .filter((version) => version > storedVersion && version <= currentVersion)
      .sort((a, b) => a - b);
    let state = stored;
    try {
      for (const versionKey of versions) {
        logger.info(`${prefix} Running migration for versionKey`, { versionKey });
        state = await (steps[versionKey] as Step)(state);
        logger.info(`${prefix} Migration for versionKey completed`, { versionKey });
      }
    } catch (failure) {
      logger.error(`${prefix} An error occurred when applying migrations`, failure);
      throw failure;
    }
    return state;
  };
}
