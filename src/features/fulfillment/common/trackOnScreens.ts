import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getEventCategoryByRoute } from '@/core/analytics/analyticsEventParams';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';

/** Sends an event under the open screen's category, if that is one of `categories`. */
export function trackOnScreens(categories: readonly string[], action: string, label: string): void {
  const category = getEventCategoryByRoute(NavigationInspectorService.getCurrentRouteName());
  if (category && categories.includes(category)) AnalyticsService.trackGAEvent({ category, action, label });
}
