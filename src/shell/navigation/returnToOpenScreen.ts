import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

/** navigate() to a screen that is already open goes back to it, unless the caller passes `{ pop: false }`. */
export const returnToOpenScreen = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    if (action.type !== 'NAVIGATE') return original.getStateForAction(state, action, options);
    // The library sets `pop` to undefined when the caller omits it.
    const payload = { ...action.payload, pop: (action.payload as { pop?: boolean }).pop ?? true };
    return original.getStateForAction(state, { ...action, payload }, options);
  },
});
