import type { Dice } from './dice';
import type { Target, View } from './readScreen';

const leadsOn = /^(add|apply|save|continue|next|submit|place|confirm|search|update|remove|delete|sign in)/i;
const leadsBack = /back|cancel|close/i;

/** Chooses what to tap and open. It remembers what was tried throughout a run, and prefers what is new. */
export class Curiosity {
  private readonly tries = new Map<string, number>();
  private readonly triesOf = (key: string) => this.tries.get(key) ?? 0;

  chooseRoute<Route extends { name: string }>(routes: readonly Route[], dice: Dice): Route {
    const chosen = dice.pick(routes, ({ name }) => 1 / (1 + this.triesOf(name)) ** 3);
    this.tries.set(chosen.name, this.triesOf(chosen.name) + 1);
    return chosen;
  }

  chooseTarget({ route, targets }: View, dice: Dice): Target {
    const keysOf = ({ label }: Target) => [`${route} ${label}`, label];

    const chosen = dice.pick(targets, (target) => {
      const bias = leadsOn.test(target.label) ? 5 : leadsBack.test(target.label) ? 0.5 : 1;
      // Counting a label on all screens too keeps the monkey away from the tab bar.
      const familiarity = keysOf(target).reduce((product, key) => product * (1 + this.triesOf(key)), 1);
      const lookalikes = targets.filter(({ size }) => size === target.size).length;
      return bias / Math.sqrt(familiarity * lookalikes);
    });
    for (const key of keysOf(chosen)) this.tries.set(key, this.triesOf(key) + 1);
    return chosen;
  }
}
