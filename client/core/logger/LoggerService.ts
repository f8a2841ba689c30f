import {
  catchError,
  defer,
  EMPTY,
  interval,
  map,
  type Observable,
  of,
  type Subscription,
  switchMap,
} from 'rxjs';
import type { CommonRequestData, LogRequestData, LogResponse, UserInfo } from '../../contract/content/log';
import { Api, type ApiHooks, type ApiOptions } from '../http/Api';
import type { HttpClientFactory } from '../http/HttpClient';
import { NetworkStateService } from '../http/NetworkStateService';
import { NoopNetworkStateSource } from '../http/NoopNetworkStateSource';
import { mapToVoid } from '../streams/mapToVoid';
import { isEqual } from '../util/isEqual';
import { sizeOf } from '../util/sizeOf';
import { describeError, isError } from './describeError';
import { type LogEntry, Logger } from './Logger';
import { LoggerClient } from './LoggerClient';
import { NoopLogger } from './NoopLogger';

const FLUSH_PERIOD = 60_000;
const BUFFER_LIMIT = 300_000;

/**
 * Buffers records and sends them to the API in batches: every minute, when there are many, on `flush`, and
 * when the user changes. A batch that can't be sent is dropped.
 */
export class LoggerService extends Logger {
  private readonly loggerClient: LoggerClient;
  private buffer: LogRequestData[] = [];
  private bufferSize = 0;
  private readonly subscribtion: Subscription;

  constructor(
    { commonData }: { commonData: CommonRequestData },
    {
      api,
      hooks = {},
      clientFactory,
    }: { api: ApiOptions; hooks?: ApiHooks; clientFactory: HttpClientFactory },
  ) {
    super();
    // A separate pipeline that logs nothing: a logger that logged its own requests would loop forever.
    const networkState = new NetworkStateService(new NoopNetworkStateSource());
    const pipeline = new Api(api, hooks, networkState, clientFactory, new NoopLogger());
    pipeline.setRequestLogging(false);
    this.loggerClient = new LoggerClient(pipeline, commonData);
    this.subscribtion = interval(FLUSH_PERIOD)
      .pipe(switchMap(() => this.flushOrDrop()))
      .subscribe();
  }

  log({ logLevel, info, message, error }: LogEntry): void {
    const record: LogRequestData = {
      message,
      attributes: { logLevel, info: this.prepareInfo(info), error },
      timestamp: String(Date.now()),
    };
    this.buffer.push(record);
    this.bufferSize += sizeOf(record);
    if (this.bufferSize >= BUFFER_LIMIT) this.flushOrDrop().subscribe();
  }

  /** Sends the buffered records on subscription. Emits undefined when there are none. */
  flush(): Observable<LogResponse | undefined> {
    return this.flushWithData();
  }

  flushWithData(common?: CommonRequestData): Observable<LogResponse | undefined> {
    return defer(() => {
      const batch = this.buffer;
      this.clearBuffer();
      if (batch.length === 0) return of(undefined);
      return this.loggerClient.log$(batch, common).pipe(map(({ data }) => data));
    });
  }

  /** Changes the user at once. On subscription, sends the buffered records under the former user's name. */
  setUserInfo(userInfo: UserInfo): Observable<void> {
    const common = this.loggerClient.getCommonRequestData();
    if (isEqual(userInfo, common.userInfo)) return of(undefined);
    this.loggerClient.setCommonRequestData({ ...common, userInfo });
    return this.flushWithData(common).pipe(mapToVoid());
  }

  /** Permanently stops the periodic flush. */
  unsubscribe(): void {
    this.subscribtion.unsubscribe();
  }

  clearBuffer(): void {
    this.buffer = [];
    this.bufferSize = 0;
  }

  /** Converts details to strings and numbers. Any other value becomes its JSON. */
  prepareInfo(info: Record<string, unknown> = {}): Record<string, string | number> {
    const prepared: Record<string, string | number> = {};
    for (const [key, value] of Object.entries(info)) {
      const detail = typeof value === 'string' || typeof value === 'number' ? value : toJson(value);
      if (detail !== undefined) prepared[key] = detail;
    }
    return prepared;
  }

  private flushOrDrop(): Observable<unknown> {
    return this.flush().pipe(catchError(() => EMPTY));
  }
}

function toJson(value: unknown): string | undefined {
  try {
    return JSON.stringify(value, describeErrors);
  } catch {
    return '<not serialisable>';
  }
}

/**
 * A JSON replacer for errors. It reads the original field, because `value` has been through `toJSON`, which
 * exposes everything in some errors.
 */
function describeErrors(this: Record<string, unknown>, key: string, value: unknown): unknown {
  const field = this[key];
  return isError(field) ? describeError(field) : value;
}
