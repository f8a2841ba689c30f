import { generateCardListTitle } from '@/core/actions/dynamicPageHelpers';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { asText } from '@/core/texts/asText';

export const trackContentPress = (action: string, label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.OPage, action, label });

/** Returns the `trackCardPress` for the cards under a title. */
export const trackCardsOf = (titleBold: string, titleThin: string) => (heading: string) =>
  trackContentPress(generateCardListTitle(asText(titleBold), asText(titleThin)), heading.toLowerCase());
