import { type TestContext, test } from 'node:test';
import type { Browser, Page } from 'playwright-core';
import type { Flag } from '@/core/flags/LaunchDarklyFlags';
import { sandboxControl } from '../sandbox/control/sandboxControl';
import { createSandbox } from '../sandbox/createSandbox';
import { watchAccessibility } from './accessibility';
import { watchAnalytics } from './analytics';
import { launchBrowser } from './launchBrowser';
import { mark } from './marks';
import type { Phone } from './preparation';
import { createShopper, type Shopper } from './shopper';

export interface Journey {
  /** Has not opened the app yet: `shopper.open()` does. */
  shopper: Shopper;
  sandbox: ReturnType<typeof sandboxControl>;
  analytics: Awaited<ReturnType<typeof watchAnalytics>>;
  /** For anything that `shopper` has no method for. */
  page: Page;
}

const screens = {
  phone: { width: 390, height: 844 },
  small: { width: 320, height: 568 },
  tablet: { width: 820, height: 1180 },
};

interface Options extends Partial<Phone> {
  screen?: keyof typeof screens;
  /** Overrides single flags of sandbox/flags.json. */
  flags?: Partial<Record<Flag, unknown>>;
}

type Walk = (journey: Journey) => Promise<void>;

/** With `PREVIEW=http://localhost:8081`, journeys run against `npm start` instead of a finished build. */
const preview = process.env.PREVIEW;
const timeout = preview ? 30_000 : 20_000;
const journeyTimeout = Number(process.env.JOURNEY_TIMEOUT ?? Infinity);

/** A page lives for seconds, so optimising its code costs more than it saves. Hermes doesn't optimise either. */
const browserFlags = '--js-flags=--no-opt --no-maglev';

let browser: Browser | undefined;
let queue = Promise.resolve();
let queued = 0;

/** Runs a test after those before it, unless another process of this run has taken it by then. */
function enqueue(name: string, run: (context: TestContext) => Promise<void>) {
  const position = ++queued;
  queue = queue.then(async () => {
    if (mark(`journey ${position}: ${name}`)) await test(name, { timeout: journeyTimeout }, run);
    if (position === queued) await browser?.close();
  });
}

/** Resolves once each journey declared so far has ended, or was taken by another process. */
export const journeysEnded = () => queue;

/**
 * A test that walks through the finished browser build like a shopper, with a new browser profile and a new
 * sandbox. It also fails on an uncaught error in the app, or when a screen on the way is not accessible.
 */
export function journey(name: string, ...rest: [Walk] | [Options, Walk]) {
  const [options, walk]: [Options, Walk] = rest.length === 1 ? [{}, ...rest] : rest;
  const { screen = 'phone', textSize = 100, os = 'android', flags = {} } = options;
  enqueue(name, async (context) => {
    if (!browser?.isConnected()) browser = await launchBrowser(browserFlags);
    const server = createSandbox({ webRoot: 'dist/web', preview });
    context.after(() => server.close(), { timeout: journeyTimeout });
    const origin = await server.listen();
    const profile = await browser.newContext({
      baseURL: origin,
      viewport: screens[screen],
      hasTouch: true,
      isMobile: true,
    });
    context.after(() => profile.close(), { timeout: journeyTimeout });
    profile.setDefaultTimeout(timeout);
    // tsx wraps named functions in `__name()`, including those that `page.evaluate` sends into the page.
    await profile.addInitScript('globalThis.__name = (value) => value;');
    // The development server's sockets stay open and silent: a closed one reloads the page, an edit would change it.
    if (preview) await profile.routeWebSocket(/\/(hot|message)$/, () => {});

    const page = await profile.newPage();
    const uncaught: Error[] = [];
    page.on('pageerror', (error) => uncaught.push(error));
    const expectAccessible = await watchAccessibility(page);
    const sandbox = sandboxControl(origin);
    const analytics = await watchAnalytics(page, timeout);
    const shopper = await createShopper(page, origin, { os, textSize });
    await sandbox.setFlags(flags);
    try {
      await walk({ shopper, sandbox, analytics, page });
      if (uncaught.length)
        throw new Error('The app threw an error that nobody caught', { cause: uncaught[0] });
      await expectAccessible();
    } catch (error) {
      const path = `dist/journeys/${name.replaceAll(/\W+/g, '-')}.png`;
      // A page that hangs can't be photographed either, which must not hide the journey's own error.
      const note = await page.screenshot({ path }).then(
        () => `Its last screen: ${path}`,
        (failure) => `No screenshot: ${failure}`,
      );
      context.diagnostic(note);
      throw error;
    }
  });
}
