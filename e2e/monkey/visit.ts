import { appendFileSync, writeFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import flags from '../../sandbox/flags.json';
import { plainRoutes, prepareVisits } from '../everyRoute';
import { createShopper, type Shopper } from '../shopper';
import { chooseAction, openDirectly, start } from './actions';
import type { Curiosity } from './Curiosity';
import { checkRecovery, createWatchers } from './checks';
import { compareWithServer } from './comparison';
import { createDice, type Dice } from './dice';
import { runErrand } from './errands';
import type { Monkey, Report } from './Monkey';
import type { Results } from './Results';
import { offLimits, Screen } from './Screen';
import { recordTaps } from './strayTaps';
import { isChange, pathOf, startUnreliableSandbox } from './unreliableSandbox';

/** What all visits of a run share. What `user` and `features` leave open, each visit decides for itself. */
export interface Run {
  seed: string;
  user?: 'guest' | 'member';
  features?: 'on' | 'off';
  folder: string;
  browser: Browser;
  curiosity: Curiosity;
  results: Results;
}

/** The app sends its log once a minute, so a restart would lose most of it unread. */
const LOG_PERIOD_MS = 1500;

type Setup = ReturnType<typeof chooseSetup>;

function chooseSetup({ user, features }: Run, dice: Dice) {
  const isGuest = (user ?? dice.pick(['guest', 'member'])) === 'guest';
  return {
    visitor: isGuest ? ('guest' as const) : dice.pick(['vip', 'vip', 'vip', 'nonmember'] as const),
    /** A new guest has no store, vehicle or cart. */
    isNew: isGuest && dice.chance(0.3),
    features: features ?? dice.pick(['on', 'off']),
    network: dice.pick(['flaky', 'flaky', 'slow'] as const),
    os: dice.pick(['android', 'ios'] as const),
    viewport: dice.chance(0.7) ? { width: 390, height: 844 } : { width: 320, height: 568 },
    sharesLocation: dice.chance(0.7),
  };
}

/** Lets the monkey loose with a new phone and a new sandbox. Leaves its trail and screenshots in the run's folder. */
export async function makeVisit(run: Run, number: number, actions: number) {
  const { results, folder } = run;
  const dice = createDice(run.seed, number);
  const setup = chooseSetup(run, dice);
  const startedAt = Date.now();
  const trail: string[] = [];
  const record = (line: string) => {
    trail.push(line);
    appendFileSync(`${folder}/visit-${number}.txt`, `${line}\n`);
  };
  record(JSON.stringify(setup));
  const screenshots: Promise<unknown>[] = [];

  const report: Report = (summary, details = '') => {
    if (!results.addFinding(summary)) return;
    const path = `${folder}/finding-${results.findings.size}.png`;
    console.log(`\nFINDING in visit ${number}: ${summary}\n${details.slice(0, 1200)}\n${path}`);
    console.log(`${trail.slice(-20).join('\n')}\n`);
    record(`Finding ${results.findings.size}: ${summary}`);
    screenshots.push(page.screenshot({ path }).catch((error) => console.log(`No screenshot: ${error}`)));
  };
  const watchers = createWatchers(report);

  const sandbox = await startUnreliableSandbox(`${run.seed} ${number}`, {
    onDisturbance(call, kind, how) {
      results.counts[kind] += 1;
      if (kind === 'failed' || isChange(call)) record(`    ${call.method} ${pathOf(call)}: ${how}`);
    },
    onCall(call) {
      watchers.checkCall(call);
      if (call.method === 'POST' && pathOf(call) === '/user/orders' && call.status === 200) {
        results.counts.orders += 1;
        record('    An order is placed');
      }
    },
    onOvertaken: (change) => report(`The order overtook ${change.method} ${pathOf(change)}`),
    onRepeated: (addition) => report(`${pathOf(addition)} got the same again after a lost response`),
  });
  const page = await openPhone(run.browser, sandbox.origin, setup);
  const screen = new Screen(page, (view) => {
    results.routes.add(view.route);
    watchers.checkView(view);
  });

  try {
    await watchers.watchPage(page);
    if (setup.features === 'on') await sandbox.setFlags(flags.features);
    const shopper = await createShopper(page, sandbox.origin, { os: setup.os, textSize: 100 });
    const shortcuts = await prepare(shopper, setup);
    const note = (action: string) => {
      results.counts.actions += 1;
      record(`${((Date.now() - startedAt) / 1000).toFixed(1)} s, ${screen.view.route}: ${action}`);
    };
    const goal = results.counts.actions + actions;
    const { curiosity } = run;

    sandbox.network = setup.network;
    const monkey = { page, shopper, screen, sandbox, dice, curiosity, os: setup.os, shortcuts, note, report };
    await roam(monkey, {
      actionsLeft: () => goal - results.counts.actions,
      restart: () => Promise.all(screenshots).then(() => start(monkey)),
    });
    await lookAround(monkey);
    await wait(LOG_PERIOD_MS * 1.5);
  } catch (error) {
    report(`The visit broke off: ${String(error).split('\n')[0]}`, (error as Error).stack);
  }

  writeFileSync(
    `${folder}/calls-${number}.txt`,
    sandbox.calls.map(({ time, method, url, status }) => `${time} ${status} ${method} ${url}\n`).join(''),
  );
  results.counts.calls += sandbox.calls.length;
  await Promise.all(screenshots);
  await page.context().close();
  await sandbox.close();
}

interface Roaming {
  actionsLeft: () => number;
  /** Starts the app again, once the evidence is saved. */
  restart: () => Promise<void>;
}

async function roam(monkey: Monkey, { actionsLeft, restart }: Roaming) {
  const { screen, dice } = monkey;
  let actionsWithoutEffect = 0;

  async function waitAndCheck({ isHasty }: { isHasty: boolean }, before = '') {
    await screen.settle(isHasty ? dice.between(0, 200) : 3000);
    actionsWithoutEffect = screen.fingerprint === before ? actionsWithoutEffect + 1 : 0;
    const seemsStuck = actionsWithoutEffect >= 8;
    if (isHasty || (screen.isReady && !seemsStuck)) return;
    actionsWithoutEffect = 0;
    if (!(await checkRecovery(monkey, { seemsStuck }))) await restart();
  }

  await start(monkey);
  while (actionsLeft() > 0) {
    if (dice.chance(0.15)) {
      for await (const _ of runErrand(monkey)) await waitAndCheck({ isHasty: false });
      await compareWithServer(monkey);
    }
    const before = screen.fingerprint;
    await chooseAction(monkey)(monkey);
    // Often the next action comes while the screen still loads or moves. That is where the races are.
    await waitAndCheck({ isHasty: dice.chance(0.35) }, before);
  }
}

/** Compares each screen that shows the shopper's own data with the server. */
async function lookAround(monkey: Monkey) {
  // First as they are, then as they load.
  await compareWithServer(monkey);
  for (const name of ['Home', 'CartCheckout', 'VehicleGarage', 'AddressBook', 'StoredPayments']) {
    await openDirectly(monkey, { name });
    await compareWithServer(monkey);
  }
}

async function openPhone(browser: Browser, origin: string, { viewport }: Setup) {
  const profile = await browser.newContext({
    baseURL: origin,
    viewport,
    hasTouch: true,
    isMobile: true,
    permissions: ['clipboard-read', 'clipboard-write'],
  });
  // tsx wraps named functions in `__name()`, including those that `page.evaluate` sends into the page.
  await profile.addInitScript(`
    globalThis.__name = (value) => value;
    const repeat = setInterval;
    globalThis.setInterval = (run, ms, ...rest) => repeat(run, ms === 60000 ? ${LOG_PERIOD_MS} : ms, ...rest);
  `);
  await profile.addInitScript(recordTaps);
  // Otherwise an edit would reload the development server's page.
  if (process.env.PREVIEW) await profile.routeWebSocket(/\/(hot|message)$/, () => {});

  const page = await profile.newPage();
  page.on('filechooser', (chooser) => void chooser.setFiles('assets/icon.png'));
  profile.on('page', (tab) => void tab.close());
  return page;
}

/** Prepares the visitor, and returns the routes that they may open directly. */
async function prepare(shopper: Shopper, { visitor, isNew, sharesLocation }: Setup) {
  if (sharesLocation) await shopper.isAt();
  if (isNew) await shopper.wasNotAskedForLocation();
  const routes = isNew ? [] : await prepareVisits(shopper, visitor);
  // A function can't be sent into the page, and a confirmation has to be earned.
  const hasFunction = (params = {}) => Object.values(params).some((value) => typeof value === 'function');
  return [
    ...plainRoutes,
    ...routes
      .filter(({ name, params }) => name !== 'OrderConfirmation' && !hasFunction(params))
      .map(({ name, params }) => ({ name, params })),
  ].filter(({ name }) => !offLimits.test(name));
}
