import { useEffect, useState } from 'react';
import { PerformanceTracker } from './PerformanceTracker';

/** Logs how long a component takes from its first render until it has mounted. */
export function useRenderTracking(name: string): void {
  const [start] = useState(() => PerformanceTracker.getCurrentTime());
  // biome-ignore lint/correctness/useExhaustiveDependencies: once per mount
  useEffect(() => PerformanceTracker.trackOperation(`${name}#useRenderTracking`, start), []);
}
