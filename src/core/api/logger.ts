import type { UserInfo } from '@client/contract/content/log';
import { type LogEntry, Logger } from '@client/core/logger/Logger';
import type { LoggerService } from '@client/core/logger/LoggerService';
import { defer, noop, type Observable, of } from 'rxjs';

type Target = Pick<LoggerService, 'log' | 'flush' | 'setUserInfo'>;

/**
 * Forwards everything to the API client's logger. The client's own dependencies log too, so it can't be
 * imported here: it registers itself as the target, and earlier entries are buffered until then.
 */
class AppLogger extends Logger {
  private target: Target | undefined;
  private early: LogEntry[] = [];

  setTarget(target: Target): void {
    this.target = target;
    for (const entry of this.early) target.log(entry);
    this.early = [];
  }

  log(entry: LogEntry): void {
    if (this.target) this.target.log(entry);
    else this.early.push(entry);
  }

  /** Sends the pending entries on subscription. They are also sent every minute. */
  flush(): Observable<unknown> {
    return defer(() => this.target?.flush() ?? of(undefined));
  }

  /** Sends the pending entries now. A failure is dropped: the log is the only place it could be reported. */
  flushInBackground(): void {
    this.flush().subscribe({ error: noop });
  }

  /** On subscription, attaches the user to all later entries. */
  setUserInfo(userInfo: UserInfo): Observable<void> {
    return defer(() => this.target?.setUserInfo(userInfo) ?? of(undefined));
  }
}

/** The app's log, sent to the API in batches. A message may be followed by an error, details, or both. */
export const logger = new AppLogger();
