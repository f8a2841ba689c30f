import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { TrackingListParams } from '@/features/product/card/useItemListTracking';

/** The builder's name and id in list and cart events. */
export const getBuilderListParams = (builderTitle: string): TrackingListParams => ({
  listName: 'self serve builder',
  listId: builderTitle,
});

interface BundleEvent {
  /** A step's title. Without one, the event belongs to the builder's main screen. */
  place?: string;
  action: string;
  label: string;
}

export function trackBundleEvent(
  builderTitle: string,
  { place = 'screen', action, label }: BundleEvent,
): void {
  AnalyticsService.trackGAEvent({
    category: `ssb - ${builderTitle} - ${place}`.toLowerCase(),
    action,
    label,
  });
}

export function trackAddToBundle(builderTitle: string, productId: string, place?: string): void {
  const action = `add to bundle - ${builderTitle.toLowerCase()}`;
  trackBundleEvent(builderTitle, { place, action, label: productId });
}

export function trackDeleteFromBundle(builderTitle: string, productId: string, place?: string): void {
  trackBundleEvent(builderTitle, { place, action: 'delete from bundle', label: productId });
}
