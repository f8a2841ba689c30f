import { createSandbox } from '../sandbox/createSandbox';
import { launchBrowser } from './launchBrowser';
import { createShopper } from './shopper';

/** A new phone with a sandbox of its own, as in the journeys but without their checks, which would cost time. */
export async function openBenchPhone() {
  const sandbox = createSandbox({ webRoot: 'dist/web', preview: process.env.PREVIEW });
  const origin = await sandbox.listen();
  const browser = await launchBrowser();
  // With a finger: a resting mouse would hover every card that scrolls past.
  const screen = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };
  const page = await browser.newPage({ baseURL: origin, ...screen });
  // tsx wraps named functions in `__name()`.
  await page.addInitScript('globalThis.__name = (value) => value;');
  const shopper = await createShopper(page, origin, { os: 'android', textSize: 100 });
  const close = async () => {
    await browser.close();
    await sandbox.close();
  };
  return { page, shopper, origin, close };
}
