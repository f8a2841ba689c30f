import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { trackOnScreens } from '@/features/fulfillment/common/trackOnScreens';

type CardPress = { action: string; label: string; contentType: string; itemId: string };

/** Reports a press on a carousel card. The open screen is read now: the card may have rendered under another. */
export function trackCardPress({ action, label, contentType, itemId }: CardPress) {
  trackOnScreens([EventCategory.Home], action, label);
  AnalyticsService.trackSelectContent({ contentType, itemId });
}
