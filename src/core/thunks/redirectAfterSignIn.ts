import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import {
  checkoutAddressRouteNames,
  identityRouteNames,
  velmoraRoutesToIgnoreAfterSignIn,
} from '../navigation/routeSequences';
import { goBackToFirstRouteNotIn } from '../navigation/routeStack';

const routesToLeave = [
  ...velmoraRoutesToIgnoreAfterSignIn,
  ...identityRouteNames,
  ...checkoutAddressRouteNames,
];

/** Returns a member to where they came from, and invites anyone else to the loyalty programme. */
export function redirectAfterSignIn(routes: readonly { name: string }[], hasLoyaltyNumber: boolean): void {
  if (hasLoyaltyNumber) goBackToFirstRouteNotIn(routesToLeave, routes);
  else NavigationService.navigate(Routes.VelmoraPrompt({ showSkipButton: true }));
}
