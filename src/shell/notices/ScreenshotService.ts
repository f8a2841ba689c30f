import type { RouteName } from '@/core/navigation/Routes';
import { phoneOS } from '@/platform/device/phone';
import { ScreenshotModule } from '@/platform/system/ScreenshotModule';

/** They show numbers of cards and gift cards. */
const blockedRoutes: readonly (RouteName | undefined)[] = [
  'CartCheckout',
  'GiftCardsBalanceCheck',
  'CheckoutGiftCardForm',
];

/** Keeps Android from taking pictures of the screens on which the user pays. */
export const ScreenshotService = {
  isRouteBlacklisted: (routeName?: string): boolean => blockedRoutes.includes(routeName as RouteName),

  /** To be told of each change of the screen. */
  allowOrPreventScreenshots(currentRouteName?: string, previousRouteName?: string): void {
    if (phoneOS !== 'android') return;
    const isBlocked = ScreenshotService.isRouteBlacklisted(currentRouteName);
    if (isBlocked === ScreenshotService.isRouteBlacklisted(previousRouteName)) return;
    if (isBlocked) void ScreenshotModule.preventScreenshots();
    else void ScreenshotModule.allowScreenshots();
  },
};
