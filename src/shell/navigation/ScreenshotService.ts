import type { RouteName } from '@/core/navigation/Routes';
import { phoneOS } from '@/platform/device/phone';
import { ScreenshotModule } from '@/platform/system/ScreenshotModule';

/** These screens show card and gift card numbers. */
const blockedRoutes: readonly RouteName[] = ['CartCheckout', 'GiftCardsBalanceCheck', 'CheckoutGiftCardForm'];

let isBlocking = false;

/** Blocks screenshots of the payment screens on Android. */
export const ScreenshotService = {
  isRouteBlacklisted: (routeName: string): boolean => blockedRoutes.includes(routeName as RouteName),

  /**
   * Call on every screen change. The screen before doesn't tell what is blocked: after a maintenance page, or when Android
   * has replaced the app's window, there is none.
   */
  allowOrPreventScreenshots(routeName: string): void {
    if (phoneOS !== 'android') return;
    const isBlocked = ScreenshotService.isRouteBlacklisted(routeName);
    if (isBlocked === isBlocking) return;
    isBlocking = isBlocked;
    if (isBlocked) void ScreenshotModule.preventScreenshots();
    else void ScreenshotModule.allowScreenshots();
  },
};
