import type { Observable } from 'rxjs';
import type { PerformanceTrackerInterface } from './PerformanceTrackerInterface';

/** Runs the actions and times nothing. */
export class NoopPerformanceTracker implements PerformanceTrackerInterface {
  trackStart(): void {}

  trackEnd(): void {}

  executeAndTrack<Result>(_name: string, action: () => Result): Result {
    return action();
  }

  awaitAndTrack<Result>(_name: string, action: () => Promise<Result>): Promise<Result> {
    return action();
  }

  observeAndTrack<Value>(_name: string, action: () => Observable<Value>): Observable<Value> {
    return action();
  }
}
