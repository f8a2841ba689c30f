import {
  actions,
  getAppLifecycleId,
  getFontSizePercentage,
  getIsFirstLaunch,
  getIsSplashHidden,
  getLastInAppReviewTimestamp,
  getLastPushPermissionRequestTimestamp,
  getRedirectUrl,
} from './appLifecycle';
import { createAppStateStore } from './createAppStateStore';
import type { AppAction, RootState } from './RootState';

it.each<[(state: RootState) => unknown, unknown, AppAction, unknown]>([
  [getIsFirstLaunch, true, actions.registerFirstLaunch(), false],
  [getIsSplashHidden, false, actions.hideSplash(), true],
  [getFontSizePercentage, 100, actions.updateFontSizePercentage(130), 130],
  [getLastInAppReviewTimestamp, undefined, actions.updateLastInAppReviewTimestamp(5), 5],
  [getLastPushPermissionRequestTimestamp, undefined, actions.updateLastPushPermissionRequestTimestamp(5), 5],
  [getRedirectUrl, undefined, actions.updateRedirectUrl('maps:'), 'maps:'],
])('%p goes from %p with %j to %p', (read, before, action, after) => {
  const { dispatch, getState } = createAppStateStore();
  expect(read(getState())).toBe(before);
  dispatch(action);
  expect(read(getState())).toBe(after);
});

it('shows the splash again, and forgets where to lead', () => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(actions.hideSplash());
  dispatch(actions.showSplash());
  expect(getIsSplashHidden(getState())).toBe(false);
  dispatch(actions.updateRedirectUrl('maps:'));
  dispatch(actions.clearRedirectUrl());
  expect(getRedirectUrl(getState())).toBeUndefined();
});

it('generates a new id each time', () => {
  const { dispatch, getState } = createAppStateStore();
  const ids = [0, 1, 2].map(() => {
    dispatch(actions.updateAppLifecycleId());
    return getAppLifecycleId(getState());
  });
  expect(new Set(ids).size).toBe(3);
});
