import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { isSimpleTrackViewEventScreenName } from '@/core/analytics/trackView';
import { getIsSplashHidden } from '@/core/store/appLifecycle';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';

/**
 * Reports the view of a screen that doesn't report itself: once the splash is gone, and again whenever the
 * app returns to the foreground.
 */
export function useSimpleViewTracking(screen: string | undefined): void {
  const isSplashHidden = useSelector(getIsSplashHidden);
  const track = () => {
    if (screen && isSplashHidden && isSimpleTrackViewEventScreenName(screen)) {
      AnalyticsService.trackView({ screen });
    }
  };
  useEffect(track, [screen, isSplashHidden]);
  useOnAppStateChangeEffect(['active'], track);
}
