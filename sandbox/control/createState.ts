import { createWorld, type World } from '../world/createWorld';
import type { JournalEntry } from './JournalEntry';
import type { ActiveRule } from './rules';

/** All that a sandbox remembers, and a reset puts back to the start. */
export interface SandboxState {
  world: World;
  rules: ActiveRule[];
  journal: JournalEntry[];
}

export const createState = (): SandboxState => ({
  world: createWorld(),
  rules: [],
  journal: [],
});
