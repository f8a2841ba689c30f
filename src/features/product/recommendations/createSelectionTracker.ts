import { AnalyticsService } from '@/core/analytics/AnalyticsService';

/** Creates a carousel's `trackRecommendationSelection`, which reports under the screen's event category. */
export const createSelectionTracker =
  (category: string) =>
  ({ title, sku, position }: { title: string; sku: string; position: number }) => {
    AnalyticsService.trackGAEvent({ category, action: `certona - ${title}`, label: `${position} - ${sku}` });
    AnalyticsService.trackSelectContent({ contentType: title, itemId: sku });
  };
