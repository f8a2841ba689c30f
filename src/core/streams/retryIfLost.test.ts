import { BadCommunicationError, BadRequestError } from '@client/contract/errors/typedErrors';
import { defer, of, switchMap, throwError, timer } from 'rxjs';
import { retryIfLost } from './retryIfLost';

const lost = new Error('Network request failed');
const refusal = new BadRequestError();

test.each<[string, number, unknown[], { tries: number; outcome: unknown }]>([
  ['a lost connection is followed by another try', 0, [lost, lost], { tries: 3, outcome: 'done' }],
  ['the third failure is the last', 0, [lost, lost, lost], { tries: 3, outcome: lost }],
  ['the server may have done it', 0, [new BadCommunicationError()], { tries: 2, outcome: 'done' }],
  ['a refusal is final', 0, [refusal], { tries: 1, outcome: refusal }],
  ['one that hung has taken long enough', 60_000, [lost], { tries: 1, outcome: lost }],
])('%s', (_, duration, failures, expected) => {
  jest.useFakeTimers();
  let tries = 0;
  let outcome: unknown;
  defer(() => {
    tries += 1;
    const failure = failures.shift();
    return timer(duration).pipe(switchMap(() => (failure ? throwError(() => failure) : of('done'))));
  })
    .pipe(retryIfLost())
    .subscribe({
      next: (value) => {
        outcome = value;
      },
      error: (error) => {
        outcome = error;
      },
    });
  jest.advanceTimersByTime(200_000);
  expect({ tries, outcome }).toEqual(expected);
});
