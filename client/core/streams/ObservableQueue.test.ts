import { EMPTY, finalize, NEVER, of, throwError, timer } from 'rxjs';
import { ObservableQueue } from './ObservableQueue';
import { PromiseQueue } from './PromiseQueue';

beforeEach(() => jest.useFakeTimers());

it('runs streams one after another, whatever their outcome', async () => {
  const queue = new ObservableQueue();
  const log: string[] = [];
  const enqueue = (name: string, stream$: Parameters<typeof queue.enqueue>[0]) =>
    queue.enqueue(stream$).subscribe({
      next: () => log.push(`${name} at ${Date.now()}`),
      error: (failure) => log.push(`${name} fails: ${failure.name ?? failure}`),
      complete: () => log.push(`${name} done`),
    });
  jest.setSystemTime(0);
  enqueue('slow', timer(100, 10));
  enqueue(
    'broken',
    throwError(() => 'broken'),
  );
  enqueue('empty', EMPTY);
  enqueue('last', timer(50));
  expect(log).toEqual([]);

  await jest.advanceTimersByTimeAsync(200);
  expect(log).toEqual([
    'slow at 100',
    'slow done',
    'broken fails: broken',
    'empty fails: EmptyError',
    'last at 150',
    'last done',
  ]);
});

it('moves on when a subscriber leaves, and starts nothing for one who left before their turn', async () => {
  const queue = new ObservableQueue();
  const cancelled = jest.fn();
  const started = jest.fn(() => of(1));
  const running = queue.enqueue(NEVER.pipe(finalize(cancelled))).subscribe();
  const waiting = queue.enqueue(timer(0).pipe(finalize(started))).subscribe();
  const last = jest.fn();
  queue.enqueue(of('last')).subscribe(last);
  await jest.advanceTimersByTimeAsync(0);

  waiting.unsubscribe();
  expect(cancelled).not.toHaveBeenCalled();
  running.unsubscribe();
  expect(cancelled).toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(0);
  expect(started).not.toHaveBeenCalled();
  expect(last).toHaveBeenCalledWith('last');
});

it('never starts a task while it is enqueued', async () => {
  const queue = new PromiseQueue();
  const task = jest.fn(() => {
    throw new Error('broken');
  });
  const result = queue.enqueue(task);
  expect(task).not.toHaveBeenCalled();
  await expect(result).rejects.toThrow('broken');
  expect(await queue.enqueue(() => 'plain value')).toBe('plain value');
});
