import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';

export type Dice = ReturnType<typeof createDice>;

/** Random choices that depend only on `seed` and on how many were made before. */
export function createDice(...seed: (string | number)[]) {
  let throws = 0;
  /** Returns a number from 0 up to 1. */
  const roll = () => createHash('sha256').update(`${seed} ${throws++}`).digest().readUInt32LE() / 2 ** 32;

  return {
    chance: (probability: number) => roll() < probability,
    between: (min: number, max: number) => Math.round(min + roll() * (max - min)),
    pick<Item>(items: readonly Item[], weigh: (item: Item) => number = () => 1): Item {
      let rest = roll() * items.reduce((sum, item) => sum + weigh(item), 0);
      for (const item of items) {
        rest -= weigh(item);
        if (rest < 0) return item;
      }
      return assert.fail('There is nothing to pick from');
    },
  };
}
