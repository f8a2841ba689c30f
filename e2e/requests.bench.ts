// Measures what a shopper waits for on the way to the cart: the time from the press to the content when every
// response takes 150 ms, and the requests behind it.
import type { Page } from 'playwright-core';
import { commerceApiUrl } from '../sandbox/addresses';
import { sandboxControl } from '../sandbox/control/sandboxControl';
import { openBenchPhone } from './benchPhone';
import { findRepeats, recordRounds, waitUntilIdle } from './requestRounds';
import { planTrip, preparations, type Stop } from './shoppingTrip';

const latencyMs = 150;
const runs = 3;

type Person = keyof typeof preparations;
type Times = { addedAt: WeakMap<Node, number>; pressedAt: number };

void measure();

async function measure() {
  const table: Record<string, object> = {};
  for (const person of ['guest', 'member'] as const) {
    const counts = await walk(person, 0, ({ press, content }, page) => recordRounds(page, press, content));
    const times = [];
    for (let run = 0; run < runs; run += 1) times.push(await walk(person, latencyMs, timePress));

    for (const [screen, count] of counts) {
      const sorted = times.map((run) => run.get(screen) ?? 0).sort((a, b) => a - b);
      table[`${person}, ${screen}`] = {
        'ms to content': Math.round(sorted[Math.floor(runs / 2)] ?? 0),
        requests: count.rounds.flat().length,
        repeated: findRepeats(count).length,
        'in a row to content': count.roundsToContent,
        'in a row in all': count.rounds.length,
      };
    }
  }
  console.log(`${latencyMs} ms of latency, median of ${runs} runs; home counts from the start of the app`);
  console.table(table);
}

/** Makes the trip in a new browser, with a new sandbox, and measures each stop. */
async function walk<Result>(
  person: Person,
  delayMs: number,
  measureStop: (stop: Stop, page: Page) => Promise<Result>,
) {
  const { page, shopper, origin, close } = await openBenchPhone();
  await page.addInitScript(keepTimes);
  await preparations[person](shopper);
  const control = sandboxControl(origin);
  const { host } = new URL(commerceApiUrl);
  await control.rule({ host, path: '*', times: 'always', action: { type: 'delay', ms: delayMs } });

  const results = new Map<string, Result>();
  for (const stop of planTrip(shopper, page)) {
    await stop.approach?.();
    results.set(stop.screen, await measureStop(stop, page));
    // What a screen loads late must not slow the next one down.
    do await waitUntilIdle(page);
    while ((await control.journal()).some(({ url, status }) => url.startsWith(commerceApiUrl) && !status));
  }
  await close();
  return results;
}

/** Both ends are taken in the page, which leaves out the time that finding and tapping a control takes. */
async function timePress({ press, content }: Stop) {
  await press();
  await content.waitFor();
  return content.evaluate((element) => {
    const { addedAt, pressedAt } = window as unknown as Times;
    let latest = 0;
    for (let node: Node | null = element; node; node = node.parentNode)
      latest = Math.max(latest, addedAt.get(node) ?? 0);
    return latest - pressedAt;
  });
}

/** Runs in the page. */
function keepTimes() {
  const times: Times = Object.assign(window, { addedAt: new WeakMap<Node, number>(), pressedAt: 0 });
  addEventListener('pointerup', () => Object.assign(times, { pressedAt: performance.now() }), true);
  new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes]))
      times.addedAt.set(node, performance.now());
  }).observe(document, { childList: true, subtree: true });
}
