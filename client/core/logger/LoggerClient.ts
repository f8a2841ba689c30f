import { map, type Observable, timer } from 'rxjs';
import type { CommonRequestData, LogRequest, LogRequestData, LogResponse } from '../../contract/content/log';
import type { HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import { errorRequiresRetry } from '../streams/errorRequiresRetry';
import { getErrorHeader } from '../streams/getErrorHeader';
import { randomizeDelay } from '../streams/randomizeDelay';
import { retryIf } from '../streams/retryIf';

/** Submits batches of log records, and retries after the delay that the log service specifies. */
export class LoggerClient {
  constructor(
    private readonly client: Pick<Api, 'request$'>,
    private commonData: CommonRequestData,
  ) {}

  getCommonRequestData(): CommonRequestData {
    return this.commonData;
  }

  setCommonRequestData(commonData: CommonRequestData): void {
    this.commonData = commonData;
  }

  log$(logs: LogRequestData[], common = this.commonData): Observable<HttpResponse<LogResponse>> {
    const data: LogRequest = { common, logs };
    return this.client
      .request$<LogResponse>({ method: 'POST', url: '/log', data, expectJson: true, disableRetry: true }, {})
      .pipe(
        retryIf(
          (failure) =>
            errorRequiresRetry(failure) && timer(secondsToWait(failure) * 1000).pipe(map(() => true)),
          2,
        ),
      );
  }
}

function secondsToWait(failure: unknown): number {
  const retryAfter = getErrorHeader(failure, 'retry-after');
  if (retryAfter) {
    const seconds = Number(retryAfter);
    if (seconds >= 0) return seconds;
    // A phone takes any number for a year.
    const date = Number.isNaN(seconds) && Date.parse(retryAfter);
    if (date) return (date - Date.now()) / 1000;
  }
  // biome-ignore lint/suspicious/noConsole: a logger can't log its own trouble
  console.error('Expected to find Retry-After header in response');
  return randomizeDelay(45, 90);
}
