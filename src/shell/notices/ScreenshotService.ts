import type { RouteName } from '@/core/navigation/Routes';
import { phoneOS } from '@/platform/device/phone';
import { ScreenshotModule } from '@/platform/system/ScreenshotModule';

/** These screens show card and gift card numbers. */
const blockedRoutes: readonly (RouteName | undefined)[] = [
  'CartCheckout',
  'GiftCardsBalanceCheck',
  'CheckoutGiftCardForm',
];

/** Blocks screenshots of the payment screens on Android. */
export const ScreenshotService = {
  isRouteBlacklisted: (routeName?: string): boolean => blockedRoutes.includes(routeName as RouteName),

  /** Call on every screen change. */
  allowOrPreventScreenshots(currentRouteName?: string, previousRouteName?: string): void {
    if (phoneOS !== 'android') return;
    const isBlocked = ScreenshotService.isRouteBlacklisted(currentRouteName);
    if (isBlocked === ScreenshotService.isRouteBlacklisted(previousRouteName)) return;
    if (isBlocked) void ScreenshotModule.preventScreenshots();
    else void ScreenshotModule.allowScreenshots();
  },
};
