import { uuid } from '@client/core/util/uuid';
import { createAction, createReducer } from '@reduxjs/toolkit';
import { carrying } from './createActions';
import type { RootState } from './RootState';

export interface AppLifecycleState {
  isFirstLaunch: boolean;
  isSplashHidden: boolean;
  /** In milliseconds since 1970, like the other timestamp. */
  lastInAppReviewTimestamp: number | undefined;
  lastPushPermissionRequestTimestamp: number | undefined;
  /** Identifies the period from one opening of the app to the next. */
  appLifecycleId: string;
  /** Percent of the normal text size. */
  fontSizePercentage: number;
  /** The URL to open in another app once the user has agreed. */
  redirectUrl: string | undefined;
}

export const actions = {
  registerFirstLaunch: createAction('REGISTER_FIRST_LAUNCH'),
  showSplash: createAction('SHOW_SPLASH'),
  hideSplash: createAction('HIDE_SPLASH'),
  updateRedirectUrl: createAction('UPDATE_REDIRECT_URL', carrying<string>),
  clearRedirectUrl: createAction('CLEAR_REDIRECT_URL'),
  updateLastInAppReviewTimestamp: createAction('UPDATE_LAST_IN_APP_REVIEW_TIMESTAMP', carrying<number>),
  updateLastPushPermissionRequestTimestamp: createAction(
    'UPDATE_LAST_PUSH_PERMISSION_REQUEST_TIMESTAMP',
    carrying<number>,
  ),
  updateAppLifecycleId: createAction('UPDATE_APP_LIFECYCLE_ID'),
  updateFontSizePercentage: createAction('UPDATE_FONT_SIZE_PERCENTAGE', carrying<number>),
};

const initialState: AppLifecycleState = {
  isFirstLaunch: true,
  isSplashHidden: false,
  lastInAppReviewTimestamp: undefined,
  lastPushPermissionRequestTimestamp: undefined,
  appLifecycleId: uuid(),
  fontSizePercentage: 100,
  redirectUrl: undefined,
};

export const appLifecycleReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.registerFirstLaunch, (state) => {
      state.isFirstLaunch = false;
    })
    .addCase(actions.hideSplash, (state) => {
      state.isSplashHidden = true;
    })
    .addCase(actions.showSplash, (state) => {
      state.isSplashHidden = false;
    })
    .addCase(actions.updateRedirectUrl, (state, { payload }) => {
      state.redirectUrl = payload;
    })
    .addCase(actions.clearRedirectUrl, (state) => {
      state.redirectUrl = undefined;
    })
    .addCase(actions.updateLastInAppReviewTimestamp, (state, { payload }) => {
      state.lastInAppReviewTimestamp = payload;
    })
    .addCase(actions.updateLastPushPermissionRequestTimestamp, (state, { payload }) => {
      state.lastPushPermissionRequestTimestamp = payload;
    })
    .addCase(actions.updateAppLifecycleId, (state) => {
      state.appLifecycleId = uuid();
    })
    .addCase(actions.updateFontSizePercentage, (state, { payload }) => {
      state.fontSizePercentage = payload;
    });
});

export const getAppLifecycleId = ({ appLifecycle }: RootState) => appLifecycle.appLifecycleId;
export const getFontSizePercentage = ({ appLifecycle }: RootState) => appLifecycle.fontSizePercentage;
export const getIsFirstLaunch = ({ appLifecycle }: RootState) => appLifecycle.isFirstLaunch;
export const getIsSplashHidden = ({ appLifecycle }: RootState) => appLifecycle.isSplashHidden;
export const getLastInAppReviewTimestamp = ({ appLifecycle }: RootState) =>
  appLifecycle.lastInAppReviewTimestamp;
export const getLastPushPermissionRequestTimestamp = ({ appLifecycle }: RootState) =>
  appLifecycle.lastPushPermissionRequestTimestamp;
export const getRedirectUrl = ({ appLifecycle }: RootState) => appLifecycle.redirectUrl;
