import { createAppStateStore } from './createAppStateStore';
import { actions, getIsSyncing, getIsUserPasswordExpired, getLockedOutUserEmail } from './identity';

it('holds the identity state that is shown to the user', () => {
  const { dispatch, getState } = createAppStateStore();
  const read = () =>
    [getLockedOutUserEmail, getIsUserPasswordExpired, getIsSyncing].map((get) => get(getState()));
  expect(read()).toEqual([undefined, false, false]);
  dispatch(actions.setLockedOutUserEmail('ann@example.com'));
  dispatch(actions.setIsUserPasswordExpired(true));
  dispatch(actions.setReauthenticationSpinner(true));
  expect(read()).toEqual(['ann@example.com', true, true]);
  dispatch(actions.setLockedOutUserEmail(undefined));
  dispatch(actions.login.failure(new Error()));
  expect(read()).toEqual([undefined, true, true]);
});
