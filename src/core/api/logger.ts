import type { UserInfo } from '@client/contract/content/log';
import { type LogEntry, Logger } from '@client/core/logger/Logger';
import type { LoggerService } from '@client/core/logger/LoggerService';
import { defer, type Observable, of } from 'rxjs';

type Target = Pick<LoggerService, 'log' | 'flush' | 'setUserInfo'>;

/**
 * Hands everything to the logger of the API client. The client's own parts log too, so it can't be imported here: it
 * sets itself as the target, and what was said before that is kept for it.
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

  /** Sends what has been logged, when subscribed to; it is sent every minute anyway. */
  flush(): Observable<unknown> {
    return defer(() => this.target?.flush() ?? of(undefined));
  }

  /** Names the user in what is logged from now on, when subscribed to. */
  setUserInfo(userInfo: UserInfo): Observable<void> {
    return defer(() => this.target?.setUserInfo(userInfo) ?? of(undefined));
  }
}

/** The app's log, which goes to the API in batches. After the message come an error, a record of details, or both. */
export const logger = new AppLogger();
