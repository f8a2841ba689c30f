import type { ApiErrorEvent, ApiResponseEvent } from '@client/core/http/Api';
import { setReachable } from '@test/setReachable';
import { NEVER, Subject, throwError } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getIsInServiceMaintenance } from '@/core/store/config';
import { startApp } from '@/core/thunks/thunkFixture';
import { APIWatcherService } from './APIWatcherService';

/** The build's limit is more than three within twenty seconds. */
const SECOND = 1000;

let app: Awaited<ReturnType<typeof startApp>>;
beforeEach(async () => {
  app = await startApp();
});

it.each([
  ['three refusals', [0, 1, 2], [], 0],
  ['a fourth within the time', [0, 1, 2, 19.999], [], 1],
  ['a fourth that comes too late', [0, 1, 2, 20], [], 0],
  ['each further one', [0, 1, 2, 3, 4], [], 2],
  ['others between them', [0, 1, 2, 3], [500, 403], 1],
])('is notified of an overload by %s', (_, seconds, others, times) => {
  const errors$ = new Subject<ApiErrorEvent>();
  jest.replaceProperty(APIClient.api, 'error$', errors$.asObservable());
  const listener = jest.fn();
  APIWatcherService.addOnAPIOverloadedListener(listener);

  for (const second of seconds) {
    for (const status of [429, ...others]) {
      errors$.next({ url: '/cart', method: 'get', status, timestamp: second * SECOND });
    }
  }
  expect(listener).toHaveBeenCalledTimes(times);
});

describe('with a threshold of half of the calls', () => {
  const answers$ = new Subject<ApiResponseEvent>();
  const answer = (...statuses: (number | undefined)[]) => {
    for (const status of statuses) answers$.next({ status, timestampReceived: Date.now() });
  };
  let getServerStatus: jest.SpyInstance;

  beforeEach(async () => {
    const flags: Record<string, unknown> = {
      [LaunchDarklyFlags.ConfigureAutomaticMaintenanceModeErrorRatioThreshold]: 50,
      [LaunchDarklyFlags.ConfigureAutomaticMaintenanceModeMonitoringInterval]: 60,
    };
    jest.spyOn(LaunchDarklyService, 'retrieveFlag').mockImplementation(async (flag) => flags[flag] as never);
    jest.replaceProperty(APIClient.api, 'response$', answers$.asObservable());
    getServerStatus = jest.spyOn(APIClient.serverStatus, 'getServerStatus').mockReturnValue(NEVER);
    await APIWatcherService.observeTooManyFailedRequests();
  });

  it.each([
    ['a first call that fails', [500], 1],
    ['one without an answer', [200, undefined], 1],
    ['one of three', [200, 200, 404], 0],
    ['anew after each check', [200, 500, 200, 200, 500, 500], 2],
  ])('asks how the server is: %s', (_, statuses, times) => {
    answer(...statuses);
    expect(getServerStatus).toHaveBeenCalledTimes(times);
  });

  it('begins the maintenance when the server is ill, and then waits', () => {
    getServerStatus.mockReturnValue(throwError(() => new Error('ill')));
    answer(500);
    expect(getIsInServiceMaintenance(app.getState())).toBe(true);
    answer(500, 500);
    expect(getServerStatus).toHaveBeenCalledTimes(1);
  });

  it('asks nothing while the phone is offline: that is no fault of the server', () => {
    setReachable(false);
    answer(undefined, undefined);
    expect(getServerStatus).not.toHaveBeenCalled();
    setReachable(true);
    answer(200, 500);
    expect(getServerStatus).toHaveBeenCalledTimes(1);
  });

  it('forgets what is long ago, and hears nothing once stopped', () => {
    jest.useFakeTimers({ now: 0 });
    answer(200, 200);
    jest.setSystemTime(60 * SECOND);
    answer(500);
    expect(getServerStatus).not.toHaveBeenCalled();
    jest.setSystemTime(60 * SECOND + 1);
    answer(500);
    expect(getServerStatus).toHaveBeenCalledTimes(1);

    APIWatcherService.stopObservingTooManyFailingRequests();
    answer(500);
    expect(getServerStatus).toHaveBeenCalledTimes(1);
  });
});
