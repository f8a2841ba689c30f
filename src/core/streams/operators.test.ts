import { NEVER, type Observable, Subject } from 'rxjs';
import { type RunHelpers, TestScheduler } from 'rxjs/testing';
import { combine } from './combine';
import { manageIsLoadingFlag } from './manageIsLoadingFlag';
import { shared } from './shared';
import { switchMapWithLoading } from './switchMapWithLoading';
import { withLoading } from './withLoading';

const marbles = (check: (helpers: RunHelpers) => void) => () =>
  new TestScheduler((actual, expected) => expect(actual).toEqual(expected)).run(check);

const states = {
  l: { loading: true },
  a: { loading: false, data: 'a' },
  b: { loading: false, data: 'b' },
  e: { loading: false, error: 'error' },
};

it(
  'maps a load to its states and never fails',
  marbles(({ cold, expectObservable }) => {
    expectObservable(cold('-a-b-|').pipe(withLoading())).toBe('la-b-|', states);
    expectObservable(cold('-a-#').pipe(withLoading(false))).toBe('-a-(e|)', states);
  }),
);

it(
  'loads again for each value, after a failure too',
  marbles(({ cold, hot, expectObservable }) => {
    const loads: Record<string, Observable<string>> = { x: cold('---a'), y: cold('-#'), z: cold('--b') };
    const load = (name: string) => {
      if (!loads[name]) throw 'error';
      return loads[name];
    };
    expectObservable(hot('x-y--z---?').pipe(switchMapWithLoading(load))).toBe('l-le-l-b-(le)', states);
  }),
);

it(
  'combines the latest values under their names',
  marbles(({ cold, expectObservable }) => {
    const record$ = combine({ a: cold('-1---|'), b: cold('--2-3|') });
    expectObservable(record$).toBe('--x-y|', { x: { a: '1', b: '2' }, y: { a: '1', b: '3' } });
  }),
);

it('lowers the flag however the stream ends', () => {
  const setIsLoading = jest.fn();
  const source$ = new Subject<void>();
  const subscription = NEVER.pipe(manageIsLoadingFlag(setIsLoading)).subscribe();
  subscription.unsubscribe();
  source$.pipe(manageIsLoadingFlag(setIsLoading)).subscribe({ error: () => {} });
  source$.error(new Error('Broken'));
  expect(setIsLoading.mock.calls.flat()).toEqual([true, false, true, false]);
});

it(
  'shares a run while somebody waits for it, and its end for good',
  marbles(({ cold, expectObservable, expectSubscriptions }) => {
    const running$ = cold('-a---b-');
    const shared$ = running$.pipe(shared());
    expectObservable(shared$, '^--!').toBe('-a--');
    expectObservable(shared$, '--^!').toBe('--a-');
    expectObservable(shared$, '-----^--!').toBe('------a--');
    expectSubscriptions(running$.subscriptions).toBe(['^--!', '-----^--!']);

    const ended$ = cold('-a|');
    const result$ = ended$.pipe(shared());
    expectObservable(result$).toBe('-a|');
    expectObservable(result$, '-----^').toBe('-----(a|)');
    expectSubscriptions(ended$.subscriptions).toBe(['^-!']);
  }),
);
