// How long a slow phone's browser takes from opening the app to its first screen, at the first visit and later ones.
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium } from 'playwright-core';
import { createSandbox } from '../sandbox/createSandbox';
import { browserOptions } from '../scripts/lib/browser.mjs';

const firstScreen = '[data-testid="home"]';
const runs = 9;
const cpuSlowdown = 4;
/** After the first screen, how long to look for work that still blocks the page. */
const settlingMs = 1200;

void measure();

async function measure() {
  const sandbox = createSandbox({ webRoot: 'dist/web' });
  const origin = await sandbox.listen();
  const visitApp = (browser: BrowserContext) => visit(browser, origin);

  const cold: Visit[] = [];
  for (let run = 0; run < runs; run += 1) cold.push(await withBrowser(visitApp));
  const warm = await withBrowser(async (browser) => {
    for (let run = 0; run < 3; run += 1) await visitApp(browser); // fills the caches
    const visits: Visit[] = [];
    for (let run = 0; run < runs; run += 1) visits.push(await visitApp(browser));
    return visits;
  });
  await sandbox.close();

  console.log(`Median (range) of ${runs} visits in ms, the processor slowed down ${cpuSlowdown} times`);
  console.table({ 'first visit': summarise(cold), 'later visits': summarise(warm) });
}

/** Gives a browser with a profile of its own, so that nothing is cached yet. */
async function withBrowser<T>(use: (browser: BrowserContext) => Promise<T>) {
  const profile = await mkdtemp(join(tmpdir(), 'startup-'));
  const browser = await chromium.launchPersistentContext(profile, {
    ...(await browserOptions()),
    viewport: { width: 390, height: 844 },
  });
  try {
    return await use(browser);
  } finally {
    await browser.close();
    await rm(profile, { recursive: true, force: true });
  }
}

/** Opens the app; gives the ms until its first screen was drawn, and until the page was free to react. */
async function visit(browser: BrowserContext, origin: string) {
  const page = await browser.newPage();
  const session = await browser.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
  await page.addInitScript((selector) => {
    const times = { drawn: 0, busyUntil: 0 };
    Object.assign(window, { times });
    new PerformanceObserver((list) => {
      for (const task of list.getEntries()) times.busyUntil = task.startTime + task.duration;
    }).observe({ type: 'longtask', buffered: true });
    new MutationObserver((_changes, observer) => {
      if (!document.querySelector(selector)) return;
      observer.disconnect();
      // The frame that holds the screen is drawn when the task after it begins.
      requestAnimationFrame(() =>
        setTimeout(() => {
          times.drawn = performance.now();
        }),
      );
    }).observe(document, { childList: true, subtree: true });
  }, firstScreen);
  await page.goto(origin);
  await page.waitForFunction('times.drawn');
  await page.waitForTimeout(settlingMs);
  const { drawn, busyUntil } = await page.evaluate<{ drawn: number; busyUntil: number }>('times');
  await page.close();
  return { 'first screen': drawn, interactive: Math.max(drawn, busyUntil) };
}

type Visit = Awaited<ReturnType<typeof visit>>;

function summarise(visits: Visit[]) {
  const summary = (key: keyof Visit) => {
    const times = visits.map((each) => Math.round(each[key])).sort((a, b) => a - b);
    return `${times[times.length >> 1]} (${times[0]}-${times.at(-1)})`;
  };
  return { 'first screen': summary('first screen'), interactive: summary('interactive') };
}
