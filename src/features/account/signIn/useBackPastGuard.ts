import { useNavigation, useNavigationState, usePreventRemove, useRoute } from '@react-navigation/native';
import { identityProtectedRouteNames } from '@/core/navigation/routeSequences';
import { goBackToFirstRouteNotIn } from '@/core/navigation/routeStack';
import { useOpenRoutes } from './useOpenRoutes';

/**
 * Returns the way back from sign-in or sign-up, and makes the iOS swipe take it too. It skips the guarded screens
 * below, which would send a guest straight back here.
 */
export function useBackPastGuard(): () => void {
  const { key, name } = useRoute();
  const navigation = useNavigation();
  const getRoutes = useOpenRoutes();
  const goBack = () => goBackToFirstRouteNotIn([name, ...identityProtectedRouteNames], getRoutes());

  const isAboveGuard = useNavigationState(({ routes }) => {
    const below = routes[routes.findIndex((route) => route.key === key) - 1];
    return identityProtectedRouteNames.some((guarded) => guarded === below?.name);
  });
  usePreventRemove(isAboveGuard, ({ data: { action } }) => {
    // The native stack reports a swipe as a pop from this screen.
    if (action.type === 'POP' && action.source === key) goBack();
    else navigation.dispatch(action);
  });
  return goBack;
}
