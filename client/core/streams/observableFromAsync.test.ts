import { EMPTY, firstValueFrom, lastValueFrom, NEVER, of, Subject, throwError } from 'rxjs';
import { CancelError } from '../../contract/errors/CancelError';
import { observableFromAsync } from './observableFromAsync';

const settle = () => new Promise((resolve) => setImmediate(resolve));

it('runs again on each subscription and emits the result', async () => {
  const procedure = jest.fn(async (waitFor) => (await waitFor(of(1, 2))) + (await waitFor(of(3))));
  const sum$ = observableFromAsync<number>(procedure);
  expect(procedure).not.toHaveBeenCalled();
  expect([await lastValueFrom(sum$), await lastValueFrom(sum$)]).toEqual([4, 4]);
  expect(procedure).toHaveBeenCalledTimes(2);
});

it.each([
  ['the failure of a stream', throwError(() => 'broken'), 'broken'],
  ['a stream without a value', EMPTY, expect.objectContaining({ name: 'EmptyError' })],
])('fails with %s, which the procedure may catch', async (_, stream$, failure) => {
  await expect(firstValueFrom(observableFromAsync((waitFor) => waitFor(stream$)))).rejects.toEqual(failure);
  const caught$ = observableFromAsync((waitFor) => waitFor(stream$).catch((caught: unknown) => ({ caught })));
  expect(await firstValueFrom(caught$)).toEqual({ caught: failure });
});

it('cancels what it waits for when the consumer leaves', async () => {
  const waits = [new Subject<void>(), new Subject<void>()] as const;
  const late = new Subject<void>();
  const failures: unknown[] = [];
  const consumer = { next: jest.fn(), error: jest.fn(), complete: jest.fn() };
  const subscription = observableFromAsync(async (waitFor) => {
    const results = await Promise.allSettled(waits.map((wait) => waitFor(wait)));
    failures.push(...results.map((result) => result.status === 'rejected' && result.reason));
    await waitFor(late).catch((failure: unknown) => failures.push(failure));
    return waitFor(of('a value that comes at once'));
  }).subscribe(consumer);
  expect(waits.map((wait) => wait.observed)).toEqual([true, true]);

  subscription.unsubscribe();
  await settle();

  const cancelled = new CancelError('Cancelled due to unsubscribe');
  expect(failures).toEqual(
    [cancelled, cancelled, cancelled].map(({ message }) => expect.objectContaining({ message })),
  );
  expect([...waits, late].map((wait) => wait.observed)).toEqual([false, false, false]);
  for (const callback of Object.values(consumer)) expect(callback).not.toHaveBeenCalled();
});

it('ends a wait that is still open when the procedure ends', async () => {
  const open = new Subject<void>();
  const result$ = observableFromAsync((waitFor) =>
    Promise.race([waitFor(open), waitFor(of('first')), waitFor(NEVER)]),
  );
  expect(await lastValueFrom(result$)).toBe('first');
  expect(open.observed).toBe(false);
});
