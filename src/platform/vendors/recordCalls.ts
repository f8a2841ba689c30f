export interface RecordedCall {
  sdk: string;
  call: string;
  /** The arguments as a native SDK would receive them: copied, without undefined values. */
  values: unknown[];
}

/** Browser journeys define this global to read the calls from outside the page. */
type Listening = { onRecordedCall?: (call: RecordedCall) => void };

const LIMIT = 500;

/** The calls made to SDKs that are not part of this build, oldest first. */
export const recordedCalls: RecordedCall[] = [];

/**
 * Stands in for a vendor's SDK and records every call. `calls` has exactly the methods that the app relies
 * on, each returning the result to use in this build.
 */
export function recordCalls<Calls extends Record<string, (...values: never[]) => unknown>>(
  sdk: string,
  calls: Calls,
): Calls {
  const recording = Object.entries(calls).map(([call, implementation]) => [
    call,
    (...values: never[]) => {
      const recorded = { sdk, call, values: JSON.parse(JSON.stringify(values)) };
      recordedCalls.push(recorded);
      (globalThis as Listening).onRecordedCall?.(recorded);
      if (recordedCalls.length > LIMIT) recordedCalls.shift();
      return implementation(...values);
    },
  ]);
  return Object.fromEntries(recording);
}
