// Measures how long a 15-field form takes to respond to a key press in a slow phone's browser.
import { createSandbox } from '../sandbox/createSandbox';
import { launchBrowser } from './launchBrowser';

const runs = 3;
const cpuSlowdown = 4;
const keyPresses = 200;

void measure();

async function measure() {
  const sandbox = createSandbox({ webRoot: 'dist/web' });
  const origin = await sandbox.listen();
  const browser = await launchBrowser();
  const results = [];
  for (let run = 0; run < runs; run += 1) {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    // tsx wraps named functions in `__name()`.
    await page.addInitScript('globalThis.__name = (value) => value;');
    await page.goto(`${origin}/gallery/LongForm`);
    await page.getByLabel('Field 7').click();
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
    results.push(await page.evaluate(type, keyPresses));
    await page.close();
  }
  await browser.close();
  await sandbox.close();

  console.log(`${keyPresses} key presses, the processor slowed down ${cpuSlowdown} times`);
  console.table(results);
}

/** Runs in the page. Measures the app's work for a key press, excluding the browser's own. */
async function type(keyPresses: number) {
  const input = document.activeElement as HTMLInputElement;
  // React ignores a value that is set through the element's own property.
  const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set;
  const times: number[] = [];
  for (let press = 0; press < keyPresses; press += 1) {
    await new Promise(requestAnimationFrame);
    setValue?.call(input, `${input.value}a`);
    const start = performance.now();
    input.dispatchEvent(new Event('input', { bubbles: true }));
    // The form re-renders after the event.
    await Promise.resolve();
    times.push(performance.now() - start);
  }
  times.sort((a, b) => a - b);
  const at = (share: number) => Number(times[Math.floor(times.length * share)]?.toFixed(1));
  return { 'median ms': at(0.5), 'p95 ms': at(0.95), 'worst ms': Number(times.at(-1)?.toFixed(1)) };
}
