// How smoothly a list of 1,000 cards scrolls in a slow phone's browser.
import { chromium } from 'playwright-core';
import { createSandbox } from '../sandbox/createSandbox';
import { browserOptions } from '../scripts/lib/browser.mjs';

const runs = 3;
const cpuSlowdown = 4;
const scrollingMs = 5000;
const pointsPerMs = 3;

void measure();

async function measure() {
  const sandbox = createSandbox({ webRoot: 'dist/web' });
  const origin = await sandbox.listen();
  const browser = await chromium.launch(await browserOptions());
  const results = [];
  for (let run = 0; run < runs; run += 1) {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    // tsx wraps named functions in a call of this.
    await page.addInitScript('globalThis.__name = (value) => value;');
    await page.goto(`${origin}/gallery/LongList`);
    await page.getByText('Brake pads 2', { exact: true }).waitFor();
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
    results.push(await page.evaluate(scroll, { scrollingMs, pointsPerMs }));
    await page.close();
  }
  await browser.close();
  await sandbox.close();

  console.log(`${scrollingMs} ms of scrolling, the processor slowed down ${cpuSlowdown} times`);
  console.table(results);
}

/** Runs in the page. A frame is blank when the middle of the list shows the list itself and no row of it. */
function scroll({ scrollingMs, pointsPerMs }: { scrollingMs: number; pointsPerMs: number }) {
  const list = document.querySelector('[data-testid="long-list"]') as HTMLElement;
  const { left, top, width, height } = list.getBoundingClientRect();
  return new Promise<Record<string, number>>((resolve) => {
    const frames: number[] = [];
    let blank = 0;
    const start = performance.now();
    let last = start;
    const step = (now: number) => {
      frames.push(now - last);
      last = now;
      const middle = document.elementFromPoint(left + width / 2, top + height / 2);
      if (!middle || middle.clientHeight >= height) blank += 1;
      list.scrollTop = (now - start) * pointsPerMs;
      if (now - start < scrollingMs) return requestAnimationFrame(step);
      frames.sort((a, b) => a - b);
      resolve({
        frames: frames.length,
        'p95 ms': Math.round(frames[Math.floor(frames.length * 0.95)] ?? 0),
        'worst ms': Math.round(frames.at(-1) ?? 0),
        blank,
        nodes: list.querySelectorAll('*').length,
      });
    };
    requestAnimationFrame(step);
  });
}
