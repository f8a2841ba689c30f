import { getEventCategoryByRoute } from '@/core/analytics/analyticsEventParams';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';

/**
 * The analytics category of the open screen if it is the product list or the product details, the only two on which
 * a card reports its presses. Call it in the press handler: during a render another screen may be in front.
 */
export function getProductScreenCategory() {
  const category = getEventCategoryByRoute(NavigationInspectorService.getCurrentRouteName());
  return category === EventCategory.ProductList || category === EventCategory.ProductDetail
    ? category
    : undefined;
}
