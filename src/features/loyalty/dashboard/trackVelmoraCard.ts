import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';

/** Reports a press on one of the dashboard's rows. */
export const trackVelmoraCard = (label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.Account, action: 'velmora card', label });
