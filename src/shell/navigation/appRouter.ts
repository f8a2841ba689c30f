import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';
import type { RouteName } from '@/core/navigation/Routes';

/**
 * Screens on which shoppers type or choose something, and which they also open on another errand. Going back to an older one
 * would close what lies above it, so these open once more.
 */
const detours: readonly RouteName[] = [
  'Search',
  'StoreLocator',
  'StoreDetails',
  'WriteProductReview',
  'AskQuestion',
  'AddAnswer',
];

/**
 * How the stack differs from the library's: navigate() to a screen that is already open goes back to it, unless the
 * caller passes `{ pop: false }`, and a screen's own goBack() never closes another that has covered it.
 */
export const appRouter = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    if (action.type === 'NAVIGATE') {
      // The library sets `pop` to undefined when the caller omits it.
      const { name, pop = !detours.includes(name) } = action.payload as { name: RouteName; pop?: boolean };
      return original.getStateForAction(state, { ...action, payload: { ...action.payload, pop } }, options);
    }
    // Not a pop: whoever holds one back (`usePreventRemove`) sends it again from its own screen.
    if (action.type === 'GO_BACK' && action.source) {
      // Already closed, before a late answer.
      if (!state.routes.some(({ key }) => key === action.source)) return state;
      // Without a target, the library starts from the screen in front.
      return original.getStateForAction(state, { ...action, target: state.key }, options);
    }
    return original.getStateForAction(state, action, options);
  },
});
