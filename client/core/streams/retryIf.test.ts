import { concat, defer, EMPTY, map, type Observable, of, throwError, timer } from 'rxjs';
import { TestScheduler } from 'rxjs/testing';
import { retryIf } from './retryIf';
import { retryWhile } from './retryWhile';

/** Emits "a" and fails, with a different error each time. */
const failingSource = () => {
  let attempt = 0;
  return concat(
    of('a'),
    defer(() => throwError(() => `failure ${++attempt}`)),
  );
};
const yes = () => of(true);

it.each<[string, number, () => boolean | Observable<boolean>, string, string | undefined, number[]]>([
  ['never asks when no retry is allowed', 0, yes, '(a#)', 'failure 1', []],
  ['fails with the last failure', 2, yes, '(aaa#)', 'failure 3', [2, 1]],
  ['fails when told to', 2, () => false, '(a#)', 'failure 1', [2]],
  ['fails as the predicate fails', 2, () => throwError(() => 'other'), '(a#)', 'other', [2]],
  ['ends when the predicate has no answer', 2, () => EMPTY, '(a|)', undefined, [2]],
  ['waits with the predicate', 1, () => timer(5).pipe(map(() => true)), 'a 4ms (a#)', 'failure 2', [1]],
])('%s', (_, count, verdict, marbles, failure, predicateCalls) => {
  const predicate = jest.fn((_failure: unknown, _left: number) => verdict());
  new TestScheduler((actual, expected) => expect(actual).toEqual(expected)).run(({ expectObservable }) => {
    expectObservable(failingSource().pipe(retryIf(predicate, count))).toBe(marbles, undefined, failure);
  });
  expect(predicate.mock.calls).toEqual(predicateCalls.map((left, index) => [`failure ${index + 1}`, left]));
});

it('counts the retries of each subscription separately', () => {
  const error = jest.fn();
  const output$ = failingSource().pipe(retryIf(yes, 1));
  for (const _ of [1, 2]) output$.subscribe({ error });
  expect(error.mock.calls).toEqual([['failure 2'], ['failure 4']]);
});

it('retries without limit while the condition holds', () => {
  const error = jest.fn();
  const predicate = (failure: unknown) => of(failure !== 'failure 50');
  failingSource().pipe(retryWhile(predicate)).subscribe({ error });
  expect(error).toHaveBeenCalledWith('failure 50');
});
