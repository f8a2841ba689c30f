import { type Browser, chromium } from 'playwright-core';
import { browserOptions } from '../scripts/lib/browser.mjs';

/** Starts a browser, again if it crashes while it starts: that is rare and says nothing about the app. */
export async function launchBrowser(...args: string[]): Promise<Browser> {
  const options = { ...(await browserOptions()), args };
  return chromium.launch(options).catch(() => chromium.launch(options));
}
