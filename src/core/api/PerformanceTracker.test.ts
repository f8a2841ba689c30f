import { expectLogged, loggedRecords } from '@test/log';
import { startStore } from '@test/startStore';
import { firstValueFrom, lastValueFrom, of, throwError } from 'rxjs';
import { PerformanceTracker } from './PerformanceTracker';

const failure = new Error('no');
const written = () =>
  loggedRecords().map(
    ({ logLevel, message }) => `${logLevel} ${message.replace('PerformanceTracker: ', '')}`,
  );

beforeEach(() => {
  jest.useFakeTimers({ now: 1000 });
});

it('times steps', async () => {
  PerformanceTracker.executeAndTrack('render', () => jest.advanceTimersByTime(5));
  await PerformanceTracker.awaitAndTrack('login', async () => jest.advanceTimersByTime(7));
  PerformanceTracker.trackOperation('Home#useRenderTracking', 1000);
  expect(written()).toEqual([
    'info render started',
    'info render ended in 5 ms',
    'info login started',
    'info login ended in 7 ms',
    'info Home#useRenderTracking ended in 12 ms',
  ]);
});

it('passes failures on', async () => {
  const fail = () => {
    throw failure;
  };
  expect(() => PerformanceTracker.executeAndTrack('render', fail)).toThrow(failure);
  await expect(PerformanceTracker.awaitAndTrack('login', async () => fail())).rejects.toBe(failure);
  const failing$ = PerformanceTracker.observeAndTrack('search', () => throwError(() => failure));
  await expect(firstValueFrom(failing$)).rejects.toBe(failure);
  PerformanceTracker.trackError('search', failure);
  expect(written()).toEqual([
    'info render started',
    'info login started',
    'error login failed in 0 ms',
    'info search started',
    'error search failed in 0 ms',
    'error search failed but was not started',
  ]);
});

it('starts a stream’s time with its subscription, and takes each value for an end', async () => {
  const stream$ = PerformanceTracker.observeAndTrack('search', () => of(1, 2));
  expect(written()).toEqual([]);
  expect(await lastValueFrom(stream$)).toBe(2);
  expect(written()).toEqual([
    'info search started',
    'info search ended in 0 ms',
    'error search ended but was not started',
  ]);
});

it('says in which opening of the app a step ran', () => {
  const { appLifecycle } = startStore().getState();
  PerformanceTracker.trackStart('render');
  expectLogged('info', 'PerformanceTracker: render started', {
    info: { operation: 'render', appLifecycleId: appLifecycle.appLifecycleId },
  });
});
