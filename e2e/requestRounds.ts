import type { Locator, Page, Request, Route } from 'playwright-core';
import { commerceApiUrl } from '../sandbox/addresses';

const apiPath = commerceApiUrl.replace('https://', '/__sandbox/');
const quietMs = 400;

export interface RequestRounds {
  /** The requests that were sent side by side. Each round had to wait for the one before it. */
  rounds: string[][];
  /** How many rounds were answered before the content showed. */
  roundsToContent: number;
}

/**
 * Records the requests to the commerce API that an action causes. Responses are held back until the app has
 * nothing left to do and then released together, so the result is the same on a slow or busy machine.
 */
export async function recordRounds(
  page: Page,
  action: () => Promise<unknown>,
  content: Locator,
): Promise<RequestRounds> {
  const context = page.context();
  const held: Route[] = [];
  const isApi = ({ pathname }: URL) => pathname.startsWith(apiPath) && pathname !== `${apiPath}/log`;
  await context.route(isApi, (route) => void held.push(route));

  const rounds: string[][] = [];
  let roundsToContent: number | undefined;
  await action();
  for (;;) {
    await waitUntilIdle(page);
    if (await content.isVisible()) roundsToContent ??= rounds.length;
    if (!held.length && roundsToContent !== undefined) break;
    if (!held.length) {
      // No request is out, so the app is waiting for a script or a timer.
      await Promise.any([content.waitFor(), context.waitForEvent('request')]);
      continue;
    }
    const round = held.splice(0);
    rounds.push(round.map((route) => describe(route.request())));
    const responses = await Promise.all(round.map((route) => route.fetch()));
    await Promise.all(round.map((route, index) => route.fulfill({ response: responses[index] })));
  }
  await context.unroute(isApi);
  return { rounds, roundsToContent };
}

/** Lists the requests that were sent more than once, with the same query and body. */
export const findRepeats = ({ rounds }: RequestRounds) =>
  rounds.flat().filter((request, index, all) => all.indexOf(request) < index);

function describe(request: Request) {
  const [, path = ''] = request.url().split(apiPath);
  return `${request.method()} ${decodeURIComponent(path)} ${request.postData() ?? ''}`.trim();
}

/** Waits until the page has had time to spare, and has not changed, for a while. */
export const waitUntilIdle = (page: Page) =>
  page.evaluate(async (quietMs) => {
    const steps = 10;
    let quietSteps = 0;
    const observer = new MutationObserver(() => {
      quietSteps = 0;
    });
    observer.observe(document, { childList: true, subtree: true });
    // Steps rather than one timer: a page that the machine has starved of time must not count as quiet.
    while (quietSteps++ < steps) {
      await new Promise((resolve) => setTimeout(resolve, quietMs / steps));
      await new Promise((resolve) => requestIdleCallback(resolve, { timeout: quietMs }));
    }
    observer.disconnect();
  }, quietMs);
