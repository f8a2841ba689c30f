import assert from 'node:assert/strict';
import { readFileSync, writeFileSync } from 'node:fs';
import { test } from 'node:test';
import { journey } from './harness';
import { measureStart } from './startupCost';

/**
 * What may happen before the home screen, in counts that are the same on every machine. `changesAtRest` goes on until the
 * screen has loaded: it counts the commits that add or remove elements. A slow machine joins a few of them, so the budget is
 * for a fast one.
 */
const budget = {
  modules: 960,
  evaluatedKilobytes: 1480,
  loadedKilobytes: 2200,
  commits: 4,
  changesAtRest: 17,
  scripts: 2,
};
/** What the start consisted of when the budget was set. It only serves to explain a failure. */
const breakdownFile = 'e2e/startupBreakdown.json';

const advice: Record<keyof typeof budget, string> = {
  modules:
    'A module is evaluated when one of its exports is first used. Use it later, or render it only when needed.',
  evaluatedKilobytes:
    "Look for a value imported where a type would do (the contract's records bring zod), or for work at module level.",
  loadedKilobytes:
    "Everything that the shell or Home imports is in the first script. Reach other features' screens through their screens.ts.",
  commits:
    'Something sets state before Home is rendered. Compute the value during the first render, or set it afterwards.',
  changesAtRest:
    'Home renders what nobody sees yet, or renders twice for one change. Mount it when the shopper comes near it.',
  scripts:
    'Something calls import() before Home is rendered. Call it afterwards, or import statically what Home needs.',
};

const name = 'the start stays within its budget';
if (process.env.PREVIEW) test(name, { skip: 'only the finished build can be counted' });
else
  journey(name, async ({ page }) => {
    const { counts, scripts, breakdown, describeGrowth } = await measureStart(page);
    if (process.env.RECORD_START) writeFileSync(breakdownFile, `${JSON.stringify(breakdown, null, 2)}\n`);

    const exceeded = (Object.keys(budget) as (keyof typeof budget)[]).filter(
      (key) => counts[key] > budget[key],
    );
    if (exceeded.length === 0) return;
    const growth = describeGrowth(JSON.parse(readFileSync(breakdownFile, 'utf8')));
    assert.fail(
      [
        'The start is over its budget.',
        ...exceeded.map((key) => `  ${key}: ${counts[key]}, allowed ${budget[key]}. ${advice[key]}`),
        `Scripts before Home: ${scripts.join(', ')}`,
        ...(growth.length
          ? ['Evaluated before Home, compared with when the budget was set:', ...growth]
          : []),
        'If the first screen really needs it: raise the budget in e2e/startupBudget.test.ts, run',
        '`RECORD_START=1 npm run journeys -- startupBudget`, and say why in the commit.',
      ].join('\n'),
    );
  });
