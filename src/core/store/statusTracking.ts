import { createAction, createReducer } from '@reduxjs/toolkit';
import { carrying } from './createActions';
import type { RootState } from './RootState';

export interface StatusTrackingState {
  /** Orders and order requests that the user has dismissed from the home screen. */
  dismissedOrderIds: string[];
}

export const actions = {
  dismissOrderFromTracking: createAction('DISMISS_ORDER_FOR_TRACKING', carrying<string>),
  /** Takes the ids that are still shown, and drops all others. */
  cleanupPastOrderDismissals: createAction('CLEANUP_PAST_ORDER_DISMISSALS', carrying<string[]>),
  cleanStatusTrackingState: createAction('CLEAN_STATUS_TRACKING_STATE'),
};

const initialState: StatusTrackingState = { dismissedOrderIds: [] };

export const statusTrackingReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.cleanStatusTrackingState, () => initialState)
    .addCase(actions.dismissOrderFromTracking, (state, { payload }) => {
      if (!state.dismissedOrderIds.includes(payload)) state.dismissedOrderIds.push(payload);
    })
    .addCase(actions.cleanupPastOrderDismissals, (state, { payload }) => {
      const remaining = state.dismissedOrderIds.filter((id) => payload.includes(id));
      if (remaining.length < state.dismissedOrderIds.length) state.dismissedOrderIds = remaining;
    });
});

export const getDismissedOrderIds = ({ statusTracking }: RootState) => statusTracking.dismissedOrderIds;
