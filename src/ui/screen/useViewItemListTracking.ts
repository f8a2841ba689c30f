import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { ViewedItemList } from '@/core/analytics/productEvents';
import { useDelayedScreenFocus } from './useDelayedScreenFocus';

/**
 * Reports a screen's listed products once per visit, when it is in front and the report's data has loaded.
 */
export function useViewItemListTracking({ isReady, ...list }: ViewedItemList & { isReady: boolean }): void {
  useDelayedScreenFocus({ isReady, operation: () => AnalyticsService.trackViewItemList(list) });
}
