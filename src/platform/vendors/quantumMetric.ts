import { recordCalls } from './recordCalls';

/** The session recorder. `RecordingPrivacy` covers what it must not see. */
export const quantumMetric = recordCalls('Quantum Metric', {
  start() {},
  newPage(_name: string) {},
});
