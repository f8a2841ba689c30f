import { createAppStateStore } from './createAppStateStore';
import { actions } from './statusTracking';

it('remembers which orders the user dismissed, for as long as they would be shown', () => {
  const { dispatch, getState } = createAppStateStore();
  const dismissed = () => getState().statusTracking.dismissedOrderIds;
  for (const id of ['1', '2', '3', '1']) dispatch(actions.dismissOrderFromTracking(id));
  expect(dismissed()).toEqual(['1', '2', '3']);
  dispatch(actions.cleanupPastOrderDismissals(['3', '1', '4']));
  expect(dismissed()).toEqual(['1', '3']);
  dispatch(actions.cleanupPastOrderDismissals([]));
  expect(dismissed()).toEqual([]);
});

it('forgets every dismissal when the slice is cleaned', () => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(actions.dismissOrderFromTracking('1'));
  dispatch(actions.cleanStatusTrackingState());
  expect(getState().statusTracking.dismissedOrderIds).toEqual([]);
});
