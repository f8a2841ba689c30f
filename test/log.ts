import { isError } from '@client/core/logger/describeError';
import type { LogEntry } from '@client/core/logger/Logger';
import { logger } from '@/core/api/logger';

// In a test file that imports this module, the app's log is collected here instead of being sent.
let records: LogEntry[] = [];
beforeEach(() => {
  records = [];
  jest.spyOn(logger, 'log').mockImplementation((record) => void records.push(record));
});

type Level = LogEntry['logLevel'];

/** Returns this test's records so far, for checking that something is not in them. */
export const loggedRecords = (): LogEntry[] => [...records];

/** Returns the messages that this test has logged at a level so far, for checking their order or absence. */
export const loggedMessages = (level: Level): string[] =>
  records.filter(({ logLevel }) => logLevel === level).map(({ message }) => message);

/**
 * Expects that this test has logged the message, with these details if any are given. `error` is the error itself or
 * some of its fields; `info` may leave fields out. Jest's `expect.stringContaining` and its kind work anywhere.
 *
 *     expectLogged('error', 'Could not send an analytics event', { error: new Error('Not started') });
 */
export function expectLogged(
  level: Level,
  message: string,
  { error, info }: { error?: object; info?: object } = {},
) {
  expect(loggedMessages(level)).toContainEqual(message);
  expect(records).toContainEqual(
    expect.objectContaining({
      logLevel: level,
      message,
      ...(error && {
        error: expect.objectContaining(isError(error) ? { name: error.name, message: error.message } : error),
      }),
      ...(info && { info: expect.objectContaining(info) }),
    }),
  );
}
