import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getEventCategoryByRoute } from '@/core/analytics/analyticsEventParams';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { RouteName } from '@/core/navigation/Routes';

const trackedCategories: readonly string[] = [
  EventCategory.Home,
  EventCategory.Shop,
  EventCategory.ProductList,
  EventCategory.ProductDetail,
  EventCategory.Account,
  EventCategory.Search,
];

/** Whether the tab bar reports its presses on screens of this analytics category. */
const isTrackedCategory = (category: string): boolean => trackedCategories.includes(category);

/** Reports a tab press, on the screens where these are tracked. */
export function trackTabEvent(screenName: RouteName, label: string, action = 'footer banner'): void {
  const category = getEventCategoryByRoute(screenName);
  if (category && isTrackedCategory(category)) AnalyticsService.trackGAEvent({ category, action, label });
}
