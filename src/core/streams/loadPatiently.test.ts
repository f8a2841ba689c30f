import { BadCommunicationError, BadRequestError } from '@client/contract/errors/typedErrors';
import { defer, of, throwError } from 'rxjs';
import { loadPatiently } from './loadPatiently';

const lost = new Error('Network request failed');

/** Returns how often it has tried, and what it has reported. */
function load(...failures: unknown[]) {
  const outcome = { tries: 0, reports: [] as string[] };
  loadPatiently(() =>
    defer(() => {
      outcome.tries += 1;
      const failure = failures.shift();
      return failure ? throwError(() => failure) : of('loaded');
    }),
  ).subscribe({
    next: (value) => outcome.reports.push(value),
    complete: () => outcome.reports.push('end'),
  });
  return outcome;
}

beforeEach(() => jest.useFakeTimers());

test.each([
  ['a lost connection is followed by another try', [lost, lost], { tries: 3, reports: ['loaded', 'end'] }],
  ['the third failure is the last', [lost, lost, lost], { tries: 3, reports: ['end'] }],
  [
    'a server error is final, as the client has repeated the read',
    [new BadCommunicationError()],
    { tries: 1, reports: ['end'] },
  ],
  ['a refusal is final', [new BadRequestError({ message: 'Refused' })], { tries: 1, reports: ['end'] }],
])('%s', (_, failures, expected) => {
  const outcome = load(...failures);
  expect(outcome.tries).toBe(1);
  jest.advanceTimersByTime(60_000);
  expect(outcome).toEqual(expected);
});
