import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { map, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { RemoteMaintenanceError } from './RemoteMaintenanceError';

/**
 * Creates the `retryWhile` condition that restarts a pipeline once the internet is reachable. A failure while
 * offline doesn't count as a retry; announced maintenance ends the pipeline.
 */
export function internetIsNotReachable(
  pipeline: string,
  retries = 5,
): (failure: unknown) => Observable<boolean> {
  const { networkStateService } = APIClient;
  let retriesLeft = retries;

  const giveUp = (failure: unknown) => {
    logger.error(`Pipeline ${pipeline} execution failed`, failure);
    return of(false);
  };
  const retry = (failure: unknown) => {
    retriesLeft -= 1;
    logger.warn(
      `Pipeline ${pipeline} execution failed because of an error. Restarting pipeline ${pipeline} execution on a best effor basis (retries left: ${retriesLeft}) ...`,
      failure,
    );
    return true;
  };

  return (failure) => {
    if (failure instanceof RemoteMaintenanceError) return of(false);
    if (failure instanceof NetworkUnreachableError) {
      logger.warn(
        `Pipeline ${pipeline} execution failed because of NetworkUnreachableError. Waiting for network connectivity to restore ...`,
        failure,
      );
      return networkStateService.whenReachable$.pipe(
        map(() => {
          logger.warn(`Network connectivity is restored. Restarting pipeline ${pipeline} execution ...`);
          return true;
        }),
      );
    }
    if (retriesLeft <= 0) return giveUp(failure);
    return networkStateService.fetch().pipe(
      // Checked again, because another failure may have used up the retries in the meantime.
      switchMap(() =>
        retriesLeft <= 0
          ? giveUp(failure)
          : networkStateService.whenReachable$.pipe(map(() => retry(failure))),
      ),
    );
  };
}
