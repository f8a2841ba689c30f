import { logger } from '@/core/api/logger';
import { identityProtectedRouteNames } from '@/core/navigation/routeSequences';
import { rootScreens } from './rootScreens';

/**
 * Going back from sign-in skips the screens for registered users, which are listed separately from the screen
 * tables. This logs when that list is out of date.
 */
export function verifyIdentityProtectedRoutes(): void {
  const protectedNames = rootScreens.filter((entry) => entry.identityProtected).map(({ name }) => name);
  if (protectedNames.length === identityProtectedRouteNames.length) return;
  logger.warn('Mismatch between identity protected Screens and routes marked as identity protected.', {
    notMarked: protectedNames.filter((name) => !identityProtectedRouteNames.includes(name)),
    notProtected: identityProtectedRouteNames.filter((name) => !protectedNames.includes(name)),
  });
}
