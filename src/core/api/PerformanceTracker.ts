import type { PerformanceTrackerInterface } from '@client/core/logger/PerformanceTrackerInterface';
import { defer, type Observable, tap } from 'rxjs';
import { getAppLifecycleId } from '../store/appLifecycle';
import { readStore } from '../store/readStore';
import { logger } from './logger';

/** Logs how long named steps take. Steps with the same name share a timer, which each start resets. */
class PerformanceTrackerImpl implements PerformanceTrackerInterface {
  /** When each running step started. */
  private readonly timers = new Map<string, number>();

  getCurrentTime(): number {
    return Date.now();
  }

  getElapsedTimeFrom(start: number): number {
    return this.getCurrentTime() - start;
  }

  getDuration(name: string): number | undefined {
    const start = this.timers.get(name);
    return start === undefined ? undefined : this.getElapsedTimeFrom(start);
  }

  trackStart(name: string): void {
    this.timers.set(name, this.getCurrentTime());
    this.log('info', name, 'started');
  }

  trackEnd(name: string): void {
    const duration = this.getDuration(name);
    if (duration === undefined) this.log('error', name, 'ended but was not started');
    else this.log('info', name, `ended in ${duration} ms`, { duration });
    this.timers.delete(name);
  }

  trackError(name: string, error: unknown): void {
    const duration = this.getDuration(name);
    if (duration === undefined) this.log('error', name, 'failed but was not started', { error });
    else this.log('error', name, `failed in ${duration} ms`, { duration, error });
    this.timers.delete(name);
  }

  /** For a step whose caller keeps the start time. */
  trackOperation(name: string, start: number): void {
    const duration = this.getElapsedTimeFrom(start);
    this.log('info', name, `ended in ${duration} ms`, { duration });
  }

  executeAndTrack<Result>(name: string, action: () => Result): Result {
    this.trackStart(name);
    const result = action();
    this.trackEnd(name);
    return result;
  }

  async awaitAndTrack<Result>(name: string, action: () => Promise<Result>): Promise<Result> {
    this.trackStart(name);
    try {
      const result = await action();
      this.trackEnd(name);
      return result;
    } catch (error) {
      this.trackError(name, error);
      throw error;
    }
  }

  /** Starts timing on each subscription and logs the duration on every emission. */
  observeAndTrack<Value>(name: string, action: () => Observable<Value>): Observable<Value> {
    return defer(() => {
      this.trackStart(name);
      return action();
    }).pipe(tap({ next: () => this.trackEnd(name), error: (error) => this.trackError(name, error) }));
  }

  private log(level: 'info' | 'error', operation: string, outcome: string, details?: object): void {
    const appLifecycleId = readStore(getAppLifecycleId);
    logger[level](`PerformanceTracker: ${operation} ${outcome}`, { operation, appLifecycleId, ...details });
  }
}

export const PerformanceTracker = new PerformanceTrackerImpl();
