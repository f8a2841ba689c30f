import { createWorld, type World } from '../world/createWorld';
import type { JournalEntry } from './JournalEntry';
import type { ActiveRule } from './rules';

/** All of a sandbox's state, which a reset restores. */
export interface SandboxState {
  world: World;
  rules: ActiveRule[];
  /** Aborted to let delayed responses go at once. */
  delays: AbortController;
  journal: JournalEntry[];
}

export const createState = (): SandboxState => ({
  world: createWorld(),
  rules: [],
  delays: new AbortController(),
  journal: [],
});
