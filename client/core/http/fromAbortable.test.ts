import { fromAbortable } from './fromAbortable';

it('gives up after a minute without an answer', () => {
  jest.useFakeTimers();
  let signal: AbortSignal | undefined;
  fromAbortable((given) => {
    signal = given;
    return new Promise<never>(() => {});
  }).subscribe();
  jest.advanceTimersByTime(59_999);
  expect(signal?.aborted).toBe(false);
  jest.advanceTimersByTime(1);
  expect(signal?.aborted).toBe(true);
});
