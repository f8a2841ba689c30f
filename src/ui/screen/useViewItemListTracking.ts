import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { ViewedItemList } from '@/core/analytics/productEvents';
import { useDelayedScreenFocus } from './useDelayedScreenFocus';

/** Reports the products that a screen lists, once a visit: when it is in front and all that the report tells is there. */
export function useViewItemListTracking({ isReady, ...list }: ViewedItemList & { isReady: boolean }): void {
  useDelayedScreenFocus({ isReady, operation: () => AnalyticsService.trackViewItemList(list) });
}
