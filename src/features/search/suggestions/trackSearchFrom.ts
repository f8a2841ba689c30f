import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';

type SearchKind = 'search' | 'autosuggest' | 'category';

/** Reports a search under the screen that it was started from. Only the home screen and the product list count. */
export function trackSearchFrom(previousRouteName: string | undefined, kind: SearchKind, label: string) {
  const track = (category: string, action: string) =>
    AnalyticsService.trackGAEvent({ category, action, label }, previousRouteName);
  if (previousRouteName === 'Home') track(EventCategory.Home, `search card - ${kind}`);
  if (previousRouteName === 'Products') {
    track(EventCategory.ProductList, kind === 'search' ? kind : `search - ${kind}`);
  }
}
