import type { ApiResponseEvent } from '@client/core/http/Api';
import { bufferCount, filter, Subscription } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getIsInMaintenance } from '@/core/store/config';
import { readStore } from '@/core/store/readStore';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { getServerStatus } from '@/core/thunks/configActions';
import { type BuildKey, buildConfig } from '@/platform/runtime/buildConfig';
import { unsubscribeSafely } from './unsubscribeSafely';

const RATE_LIMITED = 429;

const readNumber = (key: BuildKey, otherwise: number) =>
  Number.parseInt(buildConfig(key) ?? '', 10) || otherwise;
const maxErrors = readNumber('API_GATEWAY_MAX_ERRORS_COUNT', 2);
const errorInterval = readNumber('API_GATEWAY_ERROR_INTERVAL_MS', 20_000);

type SeenResponse = Pick<ApiResponseEvent, 'timestampReceived' | 'status'>;

const hasFailed = ({ status }: SeenResponse) => status === undefined || status >= 400;

/** Notices when the backend is in trouble, before the user runs into it on every screen. */
class APIWatcherServiceImpl {
  private responsesSubscription: Subscription | undefined;
  private responses: SeenResponse[] = [];

  /**
   * Calls back when the API has rate-limited more calls in a short time than the build allows, until the returned function
   * is called.
   */
  addOnAPIOverloadedListener(listener: () => void): () => void {
    const overload$ = APIClient.api.error$.pipe(
      filter(({ status }) => status === RATE_LIMITED),
      bufferCount(maxErrors + 1, 1),
      filter((refusals) => {
        const [first, last] = [refusals[0], refusals.at(-1)];
        return !!first && !!last && Math.abs(last.timestamp - first.timestamp) < errorInterval;
      }),
    );
    const subscription = overload$.subscribe({
      next: listener,
      error: (error) => logger.error('Got error from error$. This should not happen', error),
    });
    return () => subscription.unsubscribe();
  }

  /** Requests the server's status whenever the share of failed calls reaches the limit set in the flags. */
  async observeTooManyFailedRequests(): Promise<void> {
    logger.info('Start observing too many failing requests');
    const [seconds, threshold] = await Promise.all([
      LaunchDarklyService.retrieveFlag(
        LaunchDarklyFlags.ConfigureAutomaticMaintenanceModeMonitoringInterval,
        3600,
      ),
      LaunchDarklyService.retrieveFlag(
        LaunchDarklyFlags.ConfigureAutomaticMaintenanceModeErrorRatioThreshold,
        101,
      ),
    ]);
    unsubscribeSafely(this.responsesSubscription, 'APIWatcherService');
    this.responses = [];
    const watch = new Subscription();
    this.responsesSubscription = watch;
    watch.add(
      APIClient.api.response$.subscribe((answer) => {
        // What fails while the phone is offline says nothing about the server.
        const { isInternetReachable } = APIClient.networkStateService.currentNetworkState$.value;
        if (isInternetReachable === false) return;
        if (this.getFailingPercentage(answer, seconds * 1000) < threshold) return;
        if (readStore(getIsInMaintenance)) return;
        logger.info('Automatic Maintenance Mode Failing Threshold Reached');
        watch.add(
          StateStoreHolder.store?.dispatch(getServerStatus()).subscribe({ error: ignoreLoggedError }),
        );
        this.responses = [];
      }),
    );
  }

  stopObservingTooManyFailingRequests(): void {
    logger.info('Stop observing too many failing requests');
    unsubscribeSafely(this.responsesSubscription, 'APIWatcherService');
  }

  private getFailingPercentage({ timestampReceived, status }: SeenResponse, window: number): number {
    const start = Date.now() - window;
    this.responses = [...this.responses, { timestampReceived, status }].filter(
      (answer) => answer.timestampReceived >= start,
    );
    return (this.responses.filter(hasFailed).length / this.responses.length) * 100;
  }
}

export const APIWatcherService = new APIWatcherServiceImpl();
