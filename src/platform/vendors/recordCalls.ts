export interface RecordedCall {
  sdk: string;
  call: string;
  /** As a native SDK gets them: copies, without what is undefined. */
  values: unknown[];
}

/** Browser journeys define this global to read the calls from outside the page. */
type Listening = { onRecordedCall?: (call: RecordedCall) => void };

const LIMIT = 500;

/** What SDKs that are not part of this build would have been told, the latest last. */
export const recordedCalls: RecordedCall[] = [];

/**
 * Stands in for a vendor's SDK: `calls` has exactly the calls that the app relies on, each with the answer that it gives
 * here. All that the app says through them is recorded.
 */
export function recordCalls<Calls extends Record<string, (...values: never[]) => unknown>>(
  sdk: string,
  calls: Calls,
): Calls {
  const recording = Object.entries(calls).map(([call, answer]) => [
    call,
    (...values: never[]) => {
      const recorded = { sdk, call, values: JSON.parse(JSON.stringify(values)) };
      recordedCalls.push(recorded);
      (globalThis as Listening).onRecordedCall?.(recorded);
      if (recordedCalls.length > LIMIT) recordedCalls.shift();
      return answer(...values);
    },
  ]);
  return Object.fromEntries(recording);
}
