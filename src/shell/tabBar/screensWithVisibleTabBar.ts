import type { RouteName } from '@/core/navigation/Routes';

export const shoppingFlowScreensWithVisibleTabBar: readonly RouteName[] = [
  'Home',
  'ProductDetails',
  'Search',
  'Products',
];

export const screensWithVisibleTabBar: readonly RouteName[] = [
  ...shoppingFlowScreensWithVisibleTabBar,
  'SavedForLater',
];
