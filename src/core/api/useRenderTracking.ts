import { useEffect, useState } from 'react';
import { PerformanceTracker } from './PerformanceTracker';

/** Logs how long a component takes from its first render until it stands. */
export function useRenderTracking(name: string): void {
  const [start] = useState(() => PerformanceTracker.getCurrentTime());
  // biome-ignore lint/correctness/useExhaustiveDependencies: once a mount
  useEffect(() => PerformanceTracker.trackOperation(`${name}#useRenderTracking`, start), []);
}
