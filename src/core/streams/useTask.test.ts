import { act, renderHook } from '@testing-library/react-native';
import { type ObservableInput, of, Subject, throwError } from 'rxjs';
import { toasts$ } from '../toasts/Toast';
import { ToastService } from '../toasts/ToastService';
import { useTask } from './useTask';

const failure = new Error('Broken');

function setUp() {
  const { result, unmount } = renderHook(() => useTask());
  const [run] = result.current;
  return { run, unmount, isBusy: () => result.current[1], handlers: { next: jest.fn(), error: jest.fn() } };
}

it('is busy until the call ends, and ignores a second press in the same tick', () => {
  const { run, isBusy, handlers } = setUp();
  const call$ = new Subject<string>();
  const start = jest.fn(() => call$);
  act(() => {
    run(start, handlers);
    run(start, handlers);
  });
  expect(start).toHaveBeenCalledTimes(1);
  expect(isBusy()).toBe(true);
  act(() => {
    call$.next('saved');
    call$.complete();
  });
  expect(handlers.next.mock.calls).toEqual([['saved']]);
  expect(isBusy()).toBe(false);
});

it.each<[string, () => ObservableInput<unknown>]>([
  ['a failed stream', () => throwError(() => failure)],
  ['a rejected promise', () => Promise.reject(failure)],
  [
    'a throw',
    () => {
      throw failure;
    },
  ],
])('reports %s and accepts the next press', async (_, start) => {
  const { run, isBusy, handlers } = setUp();
  await act(async () => run(start, handlers));
  expect(handlers.error.mock.calls).toEqual([[failure]]);
  expect(isBusy()).toBe(false);
  act(() => run(() => of('saved'), handlers));
  expect(handlers.next).toHaveBeenCalledWith('saved');
});

it('takes away the message about a failure with the next press, and no other message', () => {
  jest.useFakeTimers();
  const { run, handlers } = setUp();
  const messages = () =>
    [...toasts$.value].filter(([, phase]) => phase === 'up').map(([toast]) => toast.message);
  const failWith = (error: () => void) => act(() => run(() => throwError(() => failure), { error }));
  failWith(() => ToastService.showToast('Not saved'));
  expect(messages()).toEqual(['Not saved']);
  act(() => run(() => of('saved'), handlers));
  expect(messages()).toEqual([]);

  failWith(() => ToastService.showToast('Not saved'));
  ToastService.showToast('You are signed out');
  failWith(jest.fn());
  act(() => run(() => of('saved'), handlers));
  expect(messages()).toEqual(['You are signed out']);
});

it('stays busy with a run that the error handler starts', () => {
  const { run, isBusy, handlers } = setUp();
  const [first$, retry$] = [new Subject<void>(), new Subject<void>()];
  act(() => run(() => first$, { error: () => run(() => retry$, handlers) }));
  act(() => first$.error(failure));
  expect([retry$.observed, isBusy()]).toEqual([true, true]);
});

it('cancels the call on unmount', () => {
  const { run, unmount, handlers } = setUp();
  const call$ = new Subject<void>();
  act(() => run(() => call$, handlers));
  unmount();
  expect(call$.observed).toBe(false);
});
