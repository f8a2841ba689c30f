import { useNavigation } from '@react-navigation/native';
import type { RouteName } from '@/core/navigation/Routes';
import { identityRouteNames } from '@/core/navigation/routeSequences';
import { goBackToFirstRouteNotIn } from '@/core/navigation/routeStack';

/** Returns a function that closes the named screens at the top of the stack, and sign-in screens among them. */
export function useLeaveFlow() {
  const navigation = useNavigation();
  return (names: readonly RouteName[]) =>
    goBackToFirstRouteNotIn([...names, ...identityRouteNames], navigation.getState()?.routes ?? []);
}
