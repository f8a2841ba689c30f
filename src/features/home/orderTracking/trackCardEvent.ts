/*
 * Reports the use of an order card button to analytics, with the button as the label.
 */
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';

export const trackCardEvent = (label: 'close' | 'call' | 'directions') =>
  AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'order status card', label });
