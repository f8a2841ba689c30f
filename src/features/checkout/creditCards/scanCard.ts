import type { Payment } from '@client/contract/commerce/payment';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getEventCategoryByRoute } from '@/core/analytics/analyticsEventParams';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { dyScan } from '@/platform/vendors/dyScan';
import { formatExpirationDateMM } from '@/ui/validation/cardFormatters';

/** Reads a card with the camera. Resolves with undefined when the shopper cancels or the scan fails. */
export async function scanCard(): Promise<Pick<Payment, 'account' | 'expireDate'> | undefined> {
  try {
    const { cardNumber, expiryMonth, expiryYear } = await dyScan.scanCard({
      showLogo: false,
      showOverlay: false,
    });
    trackScanCcGAEvent('confirm');
    return { account: cardNumber, expireDate: formatExpirationDateMM(expiryMonth, expiryYear) };
  } catch (error) {
    trackScanCcGAEvent('cancel');
    logger.warn('Scan card cancelled or failed', error);
  }
}

/** Only the checkout reports scans. */
function trackScanCcGAEvent(label: 'confirm' | 'cancel') {
  const category = getEventCategoryByRoute(NavigationInspectorService.getCurrentRouteName());
  if (category !== EventCategory.CartAndCheckout) return;
  AnalyticsService.trackGAEvent({ category, action: 'scan cc', label });
}
