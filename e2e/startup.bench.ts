// Measures how long a slow phone's browser takes to show the app's first screen, on the first visit and later
// ones. The baseline is a one-screen app with only the same navigation and store libraries.
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium } from 'playwright-core';
import { createSandbox } from '../sandbox/createSandbox';
import { browserOptions } from '../scripts/lib/browser.mjs';
import { buildBaseline } from './baseline/buildBaseline';

const firstScreen = '[data-testid="home"]';
const runs = 9;
const cpuSlowdown = 4;
/** After the first screen, how long to look for work that still blocks the page. */
const settlingMs = 1200;
/** By browser and origin. The preview's keychain ends with its tab, so each later visit would be a new guest's. */
const keychains = new WeakMap<BrowserContext, Record<string, string>>();

void measure();

async function measure() {
  const app = createSandbox({ webRoot: 'dist/web' });
  const baseline = createSandbox({ webRoot: await buildBaseline() });
  const origins = { app: await app.listen(), 'one screen': await baseline.listen() };

  const first: Visits = { app: [], 'one screen': [] };
  const later: Visits = { app: [], 'one screen': [] };
  // The apps take turns, so that other load on the machine affects both alike.
  for (let run = 0; run < runs; run += 1) {
    await forBoth(async (name) => {
      first[name].push(await withBrowser((browser) => visit(browser, origins[name])));
    });
  }
  await withBrowser(async (browser) => {
    for (let run = -3; run < runs; run += 1) {
      await forBoth(async (name) => {
        const times = await visit(browser, origins[name]);
        if (run >= 0) later[name].push(times); // earlier runs only warm the caches
      });
    }
  });
  await Promise.all([app.close(), baseline.close()]);

  console.log(`Median (range) of ${runs} visits in ms, the processor slowed down ${cpuSlowdown} times`);
  console.table({ ...summarise('first visit', first), ...summarise('later visits', later) });
}

type App = 'app' | 'one screen';
type Visits = Record<App, Visit[]>;

async function forBoth(work: (name: App) => Promise<void>) {
  await work('app');
  await work('one screen');
}

/** Provides a browser with a fresh profile, so that nothing is cached yet. */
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

/**
 * Opens the app, and returns the ms until its first screen was painted and until the page became responsive.
 */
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
      // The frame with the screen has been painted by the time the next task starts.
      requestAnimationFrame(() =>
        setTimeout(() => {
          times.drawn = performance.now();
        }),
      );
    }).observe(document, { childList: true, subtree: true });
  }, firstScreen);
  await page.addInitScript(`Object.assign(sessionStorage, ${keychains.get(browser)?.[origin] ?? '{}'})`);
  await page.goto(origin);
  await page.waitForFunction('times.drawn');
  await page.waitForTimeout(settlingMs);
  const { drawn, busyUntil } = await page.evaluate<{ drawn: number; busyUntil: number }>('times');
  const keychain = await page.evaluate<string>('JSON.stringify(sessionStorage)');
  keychains.set(browser, { ...keychains.get(browser), [origin]: keychain });
  await page.close();
  return { 'first screen': drawn, interactive: Math.max(drawn, busyUntil) };
}

type Visit = Awaited<ReturnType<typeof visit>>;

function summarise(when: string, visits: Visits) {
  const sorted = (name: App, key: keyof Visit) =>
    visits[name].map((each) => Math.round(each[key])).sort((a, b) => a - b);
  const median = (times: number[]) => times[times.length >> 1] ?? Number.NaN;
  const row = (key: keyof Visit) => {
    const [app, small] = [sorted('app', key), sorted('one screen', key)];
    const show = (times: number[]) => `${median(times)} (${times[0]}-${times.at(-1)})`;
    return { app: show(app), 'one screen': show(small), times: (median(app) / median(small)).toFixed(2) };
  };
  return { [`${when}, first screen`]: row('first screen'), [`${when}, interactive`]: row('interactive') };
}
