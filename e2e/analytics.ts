import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import type { Page } from 'playwright-core';
import type { RecordedCall } from '@/platform/vendors/recordCalls';

interface AnalyticsEvent {
  /** Such as "Tealium", or "Firebase Analytics" when its flag is on. */
  sdk: string;
  name: string;
  data: Record<string, unknown>;
}

const eventCalls = ['logEvent', 'trackEvent', 'trackView', 'sendEventWithDictionary'];

/** Collects what the app passes to the vendors' SDKs, across reloads. */
export async function watchAnalytics(page: Page, timeout: number) {
  const calls: RecordedCall[] = [];
  await page.exposeFunction('onRecordedCall', (call: RecordedCall) => void calls.push(call));

  const events = (name?: string) =>
    calls
      .filter(({ call, values }) => eventCalls.includes(call) && (name === undefined || values[0] === name))
      .map(({ sdk, values: [name, data = {}] }) => ({ sdk, name, data }) as AnalyticsEvent);

  return {
    /** Every SDK call so far, oldest first. */
    calls,
    /** The events and screen views so far, oldest first: all, or those of one name. */
    events,
    /** Waits for an event whose data has these fields, and returns it. */
    async sent(name: string, fields: Record<string, unknown> = {}): Promise<AnalyticsEvent> {
      const matches = ({ data }: AnalyticsEvent) =>
        Object.entries(fields).every(([key, value]) => isDeepStrictEqual(data[key], value));
      for (const deadline = Date.now() + timeout; Date.now() < deadline; await wait(50)) {
        const event = events(name).find(matches);
        if (event) return event;
      }
      const seen = events(name).length > 0 ? events(name) : events().map((event) => event.name);
      assert.fail(`No event ${name} with ${JSON.stringify(fields)} among ${JSON.stringify(seen)}`);
    },
  };
}
