import { findFocusedRoute, type NavigationState } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { quantumMetric } from '@/platform/vendors/quantumMetric';
import { DiagnosticService } from '../start/DiagnosticService';
import { ScreenshotService } from './ScreenshotService';

interface ScreenNames {
  currentRouteName?: string;
  /** Equals the current name after a change that stayed on the same screen. */
  previousRouteName?: string;
}

/** Tracks the open screen, and reports each new one to the monitoring services. */
export function useScreenChange() {
  const [names, setNames] = useState<ScreenNames>({});
  const latestName = useRef<string>(undefined);

  const onScreenChange = useCallback((state?: NavigationState) => {
    const previousRouteName = latestName.current;
    const currentRouteName = state && findFocusedRoute(state)?.name;
    latestName.current = currentRouteName;
    setNames({ currentRouteName, previousRouteName });

    if (!currentRouteName || currentRouteName === previousRouteName) return;
    void DiagnosticService.screenOpened(currentRouteName);
    quantumMetric.newPage(currentRouteName);
    ScreenshotService.allowOrPreventScreenshots(currentRouteName);
  }, []);

  return { ...names, onScreenChange };
}
