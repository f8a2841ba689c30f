import { of } from 'rxjs';
import { NoopLogger } from './NoopLogger';
import { NoopPerformanceTracker } from './NoopPerformanceTracker';

it('passes on the results and errors of the actions', () => {
  const tracker = new NoopPerformanceTracker();
  const [value, pending, stream$] = [{}, Promise.resolve(), of(1)];
  expect(tracker.executeAndTrack('a', () => value)).toBe(value);
  expect(tracker.awaitAndTrack('a', () => pending)).toBe(pending);
  expect(tracker.observeAndTrack('a', () => stream$)).toBe(stream$);
  const fail = () => {
    throw new Error('broken');
  };
  expect(() => tracker.executeAndTrack('a', fail)).toThrow('broken');
  expect([tracker.trackStart(), tracker.trackEnd(), new NoopLogger().warn('a', {})]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
