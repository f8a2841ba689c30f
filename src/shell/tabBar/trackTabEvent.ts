import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getEventCategoryByRoute } from '@/core/analytics/analyticsEventParams';
import { isTrackedCategory } from '@/core/navigation/isTrackedCategory';
import type { RouteName } from '@/core/navigation/Routes';

/** Reports a tab press, on the screens where these are tracked. */
export function trackTabEvent(screenName: RouteName, label: string, action = 'footer banner'): void {
  const category = getEventCategoryByRoute(screenName);
  if (category && isTrackedCategory(category)) AnalyticsService.trackGAEvent({ category, action, label });
}
