import type { Observable } from 'rxjs';

/** Times named steps of the client's work. Results and failures of the timed actions pass through unchanged. */
export interface PerformanceTrackerInterface {
  trackStart(name: string): void;
  trackEnd(name: string): void;
  executeAndTrack<Result>(name: string, action: () => Result): Result;
  awaitAndTrack<Result>(name: string, action: () => Promise<Result>): Promise<Result>;
  observeAndTrack<Value>(name: string, action: () => Observable<Value>): Observable<Value>;
}
