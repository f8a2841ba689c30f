// The monkey uses the browser build at random, on an unreliable network. ARCHITECTURE.md says what it looks for.
import { mkdirSync, rmSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { z } from 'zod';
import { launchBrowser } from '../launchBrowser';
import { Curiosity } from './Curiosity';
import { Results } from './Results';
import { makeVisit } from './visit';

const ACTIONS_PER_VISIT = 250;

const Options = z.object({
  seed: z.string().regex(/^\w+$/).default('1'),
  actions: z.coerce.number().int().positive().default(500),
  user: z.enum(['guest', 'member']).optional(),
  /** The "features" set of sandbox/flags.json. */
  features: z.enum(['on', 'off']).optional(),
  /** The number of the visit to begin with. */
  visit: z.coerce.number().int().positive().default(1),
});

function readOptions() {
  const names = Object.keys(Options.shape);
  const { values } = parseArgs({
    options: Object.fromEntries(names.map((name) => [name, { type: 'string' }])),
  });
  const { data, error } = Options.safeParse(values);
  if (data) return data;
  console.error(z.prettifyError(error));
  return process.exit(2);
}

async function main() {
  const { actions, visit: firstVisit, ...choices } = readOptions();
  const folder = `dist/monkey/seed-${choices.seed}`;
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });

  // A simulated graphics card would take most of the processor time.
  const browser = await launchBrowser('--disable-gpu');
  const results = new Results();
  const run = { ...choices, folder, browser, results, curiosity: new Curiosity() };
  for (let visit = firstVisit; results.counts.actions < actions; visit += 1) {
    const before = results.counts.actions;
    await makeVisit(run, visit, Math.min(actions - before, ACTIONS_PER_VISIT));
    console.log(`After visit ${visit}: ${results.progress}`);
    // The app doesn't even start. The attempt counts as one action.
    if (results.counts.actions <= before + 1) break;
  }
  await browser.close();

  console.log(`\n${results.summary}\nThe trail of each visit is in ${folder}/.`);
  process.exit(results.findings.size > 0 ? 1 : 0);
}

void main();
