import { defer, NEVER, of, Subject, throwError } from 'rxjs';
import { TestScheduler } from 'rxjs/testing';
import { CancelError } from '../../contract/errors/CancelError';
import { onSubscribe } from './onSubscribe';
import { type RestartOrCancel, restartOrCancelWhen } from './restartOrCancelWhen';

const control = { r: 'restart', c: 'cancel' } as const;

it.each([
  ['restarts a running source', '--a--b|', '---r', false, '--a--a--b|'],
  ['ends with the source', '-a|', '----r', false, '-a|'],
  ['stays open when told to', '-a|', '----r', true, '-a---a'],
  ['cancels, also after values', '-a---b|', '---c', false, '-a-#'],
  ['cancels after the source has ended', '-a|', '----c', true, '-a--#'],
  ['outlives its control', '-a--b|', '--|', false, '-a--b|'],
  ['stays open without its control', '-a|', '--|', true, '-a'],
])('%s', (_, source, control$, keepOpen, expected) => {
  const scheduler = new TestScheduler((actual, expectedFrames) => expect(actual).toEqual(expectedFrames));
  scheduler.run(({ cold, hot, expectObservable }) => {
    const output$ = cold(source).pipe(restartOrCancelWhen(hot(control$, control), keepOpen));
    expectObservable(output$).toBe(expected, undefined, expect.any(CancelError));
  });
});

it('passes a failure on and leaves both streams', () => {
  const control$ = new Subject<RestartOrCancel>();
  const source$ = new Subject<void>();
  const error = jest.fn();
  source$.pipe(restartOrCancelWhen(control$, true)).subscribe({ error });
  source$.error('broken');
  expect(error).toHaveBeenCalledWith('broken');
  expect(control$.observed).toBe(false);

  const cancelled$ = new Subject<void>();
  cancelled$.pipe(restartOrCancelWhen(control$)).subscribe({ error });
  control$.next('cancel');
  expect(error).toHaveBeenLastCalledWith(
    expect.objectContaining({ name: 'CancelError', message: 'Cancelled due to restartOrCancelWhen' }),
  );
  expect([control$.observed, cancelled$.observed]).toEqual([false, false]);
});

it('reports an unknown control value and continues', () => {
  const report = jest.spyOn(console, 'error').mockImplementation();
  const subscribed = jest.fn(() => NEVER);
  defer(subscribed)
    .pipe(restartOrCancelWhen(of('stop' as RestartOrCancel)))
    .subscribe();
  expect(report.mock.calls).toEqual([['Unknown control$ value in restartOrCancelWhen']]);
  expect(subscribed).toHaveBeenCalledTimes(1);
});

describe('onSubscribe', () => {
  it('resubscribes to the source for each value of the action', () => {
    const scheduler = new TestScheduler((actual, expected) => expect(actual).toEqual(expected));
    scheduler.run(({ cold, expectObservable }) => {
      const source$ = cold('-a-b|');
      expectObservable(source$.pipe(onSubscribe(() => cold('--x--x-|')))).toBe('---a-' + '-a-b|');
      expectObservable(source$.pipe(onSubscribe(() => throwError(() => 'error')))).toBe('#');
    });
  });
});
