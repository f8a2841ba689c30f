// Measures how a 60-line cart scrolls in a slow phone's browser, and what a press on "+" costs until the
// response arrives.
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { firstValueFrom } from 'rxjs';
import { sandboxControl } from '../sandbox/control/sandboxControl';
import { isInstalled, products } from '../sandbox/seed/products';
import { openBenchPhone } from './benchPhone';

const lines = 60;
const cpuSlowdown = 4;
const watchMs = 3000;

void measure();

async function measure() {
  const { page, shopper, origin, close } = await openBenchPhone();
  await shopper.hasInCart('QB22');
  const fulfillment = { mode: FulfillmentMode.HomeShipping } as const;
  const items = products()
    .filter(isInstalled)
    .slice(0, lines - 1)
    .map(({ id }) => ({ productId: id, quantity: 1, fulfillment }));
  await firstValueFrom(shopper.api.cart.addItems(items));
  // Slowed down before the cart opens, or most lines would mount before the watch begins.
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
  await shopper.open('CartCheckout');
  await page.waitForFunction(() => !!document.querySelector('[data-testid^="Cart Item "]'));

  const plus = page.getByLabel('Increase Quantity').first();
  const scroll = (pointsPerFrame: number) => plus.evaluate(watchFrames, { watchMs, pointsPerFrame });
  const atOnce = await scroll(40);
  await page
    .getByTestId(/^Cart Item /)
    .nth(lines - 1)
    .waitFor();
  await shopper.see(`Order Summary (${lines} items)`);
  const scrolling = await scroll(40);
  await plus.scrollIntoViewIfNeeded();
  await sandboxControl(origin).delay('PATCH /cart/items/*', 2 * watchMs);
  await plus.tap();
  const pressing = await scroll(0);
  await close();

  console.log(`${lines} lines, the processor slowed down ${cpuSlowdown} times`);
  console.table({ 'scrolling while lines mount': atOnce, scrolling, 'after "+"': pressing });
}

/**
 * Runs in the page, scrolling the list that holds `element`. Unlike times, the counts are reliable on a busy
 * machine: lines added or removed, the most in one frame, and lines other than `element`'s whose markup
 * changed.
 */
function watchFrames(
  element: Element,
  { watchMs, pointsPerFrame }: { watchMs: number; pointsPerFrame: number },
) {
  let list = element;
  while (list.parentElement && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
  const lineSelector = '[data-testid^="Cart Item "]';
  const getLines = () => [...list.querySelectorAll(lineSelector)];
  let shown = getLines();
  const otherLines = shown.filter((line) => !line.contains(element));
  const markup = otherLines.map((line) => line.outerHTML);
  const swaps: number[] = [];
  return new Promise<Record<string, number>>((resolve) => {
    const frames: number[] = [];
    const start = performance.now();
    let last = start;
    const step = (now: number) => {
      frames.push(now - last);
      last = now;
      const next = getLines();
      const kept = next.filter((line) => shown.includes(line)).length;
      swaps.push(next.length + shown.length - 2 * kept);
      shown = next;
      list.scrollTop += pointsPerFrame;
      if (now - start < watchMs) return requestAnimationFrame(step);
      frames.sort((a, b) => a - b);
      resolve({
        frames: frames.length,
        'p95 ms': Math.round(frames[Math.floor(frames.length * 0.95)] ?? 0),
        'worst ms': Math.round(frames.at(-1) ?? 0),
        'lines added or dropped': swaps.reduce((sum, count) => sum + count),
        'most in a frame': Math.max(...swaps),
        'other lines changed': otherLines.filter((line, index) => line.outerHTML !== markup[index]).length,
      });
    };
    requestAnimationFrame(step);
  });
}
