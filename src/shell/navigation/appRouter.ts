import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';
import { VehicleRoutes } from '@/core/navigation/Routes';
import {
  BatteryRecommenderRouteNames,
  OilBundleBuilderSequenceRouteNames,
  SelfServedBundleBuilderSequenceRouteNames,
} from '@/core/navigation/routeSequences';

/**
 * Shoppers search, scan, look for a store, open their garage, or follow a link to another product or builder in the middle of
 * something else, to which they want to return: these open above an older one, which may lie far below and be about another
 * product.
 */
const detours: readonly string[] = [
  'Search',
  'ProductBarcodeScanner',
  'Scanner',
  'StoreLocator',
  'StoreDetails',
  'ProductGallery',
  'ProductReviews',
  'ReviewGallery',
  'WriteProductReview',
  'QnA',
  'AskQuestion',
  'AddAnswer',
  ...Object.keys(VehicleRoutes),
  ...OilBundleBuilderSequenceRouteNames,
  ...BatteryRecommenderRouteNames,
  ...SelfServedBundleBuilderSequenceRouteNames,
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
      const { name, pop = !detours.includes(name) } = action.payload as { name: string; pop?: boolean };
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
