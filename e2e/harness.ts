import { after, test } from 'node:test';
import { type Browser, chromium, type Page } from 'playwright-core';
import { sandboxControl } from '../sandbox/control/sandboxControl';
import { createSandbox } from '../sandbox/createSandbox';
import { browserOptions } from '../scripts/lib/browser.mjs';

interface Journey {
  /** A phone's screen that has nothing open yet: `page.goto('/')` starts the app. */
  page: Page;
  sandbox: ReturnType<typeof sandboxControl>;
}

/** With `PREVIEW=http://localhost:8081`, journeys run against `npm start` instead of a finished build. */
const preview = process.env.PREVIEW;

let browser: Browser | undefined;
after(() => browser?.close());

/**
 * A test that walks through the finished browser build like a shopper, with a new browser profile and a new sandbox.
 * It also fails when the app throws an error that nobody catches.
 */
export function journey(name: string, walk: (journey: Journey) => Promise<void>) {
  test(name, async (context) => {
    browser ??= await chromium.launch(await browserOptions());
    const server = createSandbox({ webRoot: 'dist/web', preview });
    context.after(() => server.close());
    const origin = await server.listen();
    const profile = await browser.newContext({
      baseURL: origin,
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      isMobile: true,
    });
    context.after(() => profile.close());
    profile.setDefaultTimeout(preview ? 30_000 : 10_000);
    // tsx wraps named functions in a call of this, those that `page.evaluate` sends into the page too.
    await profile.addInitScript('globalThis.__name = (value) => value;');
    // The development server's sockets stay open and silent: a closed one reloads the page, an edit would change it.
    if (preview) await profile.routeWebSocket(/\/(hot|message)$/, () => {});

    const page = await profile.newPage();
    const uncaught: Error[] = [];
    page.on('pageerror', (error) => uncaught.push(error));
    try {
      await walk({ page, sandbox: sandboxControl(origin) });
      if (uncaught.length)
        throw new Error('The app threw an error that nobody caught', { cause: uncaught[0] });
    } catch (error) {
      const path = `dist/journeys/${name.replaceAll(/\W+/g, '-')}.png`;
      await page.screenshot({ path });
      context.diagnostic(`Its last screen: ${path}`);
      throw error;
    }
  });
}
