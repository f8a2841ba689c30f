import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';

export const trackOilBundleEvent = (action: string, label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.OilBundleBuilder, action, label });
