// How smoothly the product list scrolls in a slow phone's browser, and how much memory 500 products take.
import type { Page } from 'playwright-core';
import { openBenchPhone } from './benchPhone';
import { waitUntilIdle } from './requestRounds';

const runs = 3;
const cpuSlowdown = 4;
const scrollingMs = 5000;
const pointsPerMs = 3;
const listSelector = '[aria-label="Products List"]';
/** The sandbox ignores this word, and so finds its whole catalogue. */
const everything = 'https://www.orv-shop.example/web/SearchResults?searchTerm=for';

void measure();

async function measure() {
  const { page, shopper, close } = await openBenchPhone();
  const session = await page.context().newCDPSession(page);
  // With a vehicle and a store the cards show all they can: fitment and stock.
  await shopper.hasVehicle();
  await shopper.hasStore();
  await shopper.follow(everything);
  await page.locator(listSelector).waitFor();
  const exactFit = shopper.control('Clear Exact Fit Filter');
  // Not a real tap, after which Chromium goes on looking for what is under the finger in every frame.
  if (await exactFit.count()) await exactFit.dispatchEvent('click');

  const memory = [];
  for (const products of [100, 200, 300, 400, 500]) {
    await scrollToProduct(page, products);
    await session.send('HeapProfiler.collectGarbage');
    const { usedSize } = await session.send('Runtime.getHeapUsage');
    const { nodes } = await session.send('Memory.getDOMCounters');
    memory.push({ products, 'heap MB': Math.round(usedSize / 1e5) / 10, nodes });
  }

  // Once the last page has loaded, a blank frame is the list's fault and not the network's.
  await waitUntilIdle(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
  const results = [];
  for (let run = 0; run < runs; run += 1) {
    results.push(await page.evaluate(scrollBack, { listSelector, scrollingMs, pointsPerMs }));
  }
  await close();

  console.table(memory);
  console.log(`${scrollingMs} ms of scrolling, the processor slowed down ${cpuSlowdown} times`);
  console.table(results);
}

const scrollToProduct = (page: Page, number: number) =>
  page.waitForFunction(
    ({ listSelector, number }) => {
      const list = document.querySelector(listSelector);
      if (list?.querySelector(`[aria-label="Product ${number}"]`)) return true;
      list?.scrollBy(0, list.clientHeight / 2);
      return false;
    },
    { listSelector, number },
    { timeout: 300_000 },
  );

/** Runs in the page. A frame is blank when the middle of the list shows no row. */
function scrollBack(options: { listSelector: string; scrollingMs: number; pointsPerMs: number }) {
  const list = document.querySelector(options.listSelector) as HTMLElement;
  const { left, top, width, height } = list.getBoundingClientRect();
  const isBlank = () => {
    const middle = document.elementFromPoint(left + width / 2, top + height / 2);
    return !middle?.closest('[aria-label^="Product "]');
  };
  return new Promise<Record<string, number>>((resolve) => {
    const frames: number[] = [];
    let blank = 0;
    const startOffset = list.scrollTop;
    const start = performance.now();
    let last = start;
    const step = (now: number) => {
      frames.push(now - last);
      last = now;
      // The check takes a seventh of a slow phone's frame, so most frames go without.
      if (frames.length % 5 === 0 && isBlank()) blank += 1;
      list.scrollTop = startOffset - (now - start) * options.pointsPerMs;
      if (now - start < options.scrollingMs) return requestAnimationFrame(step);
      frames.sort((a, b) => a - b);
      resolve({
        frames: frames.length,
        'p95 ms': Math.round(frames[Math.floor(frames.length * 0.95)] ?? 0),
        'worst ms': Math.round(frames.at(-1) ?? 0),
        'blank of 60': blank,
        nodes: list.querySelectorAll('*').length,
      });
    };
    requestAnimationFrame(step);
  });
}
