import type {
  CreateUserProfileRequest,
  UpdateUserProfileRequest,
  UserCredentials,
  UserProfile,
} from '@client/contract/customer/user';
import type { LoginResult } from '@client/core/identity/LoginResult';
import type { UserService } from '@client/services/customer/UserService';
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Observable } from 'rxjs';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import type { RootState } from './RootState';

/** UI state for the signed-in user. The identity itself is in the user-state repository. */
export interface IdentityState {
  /** A silent re-authentication is running. */
  syncIsLoading: boolean;
  /** The account that the server reported as locked. */
  lockedOutUserEmail: string | undefined;
  /** The stored password turned out to have expired. */
  isUserPasswordExpired: boolean;
}

interface CodeLoginRequest {
  challengeId: string;
  email: string;
  passwordResetCode: string;
}

interface CodeLoginResult {
  /** Acts on the account that the code belongs to, before the user is signed in to it. */
  resetPassword: UserService['resetPasswordByCode'];
  login: () => Observable<LoginResult>;
}

export const actions = {
  setLockedOutUserEmail: createAction('SET_LOCKED_OUT_USER_EMAIL', carrying<string | undefined>),
  setIsUserPasswordExpired: createAction('SET_IS_USER_PASSWORD_EXPIRED', carrying<boolean>),
  clearIdentityState: createAction('CLEAR_IDENTITY_STATE'),
  setReauthenticationSpinner: createAction('SET_REAUTHENTICATION_SPINNER', carrying<boolean>),
  login: createAsyncActions('LOGIN', carrying<UserCredentials>, carrying<LoginResult>),
  loginUsingCode: createAsyncActions(
    'LOGIN_USING_CODE',
    carrying<CodeLoginRequest>,
    carrying<CodeLoginResult>,
  ),
  createUserProfile: createAsyncActions(
    'CREATE_USER_PROFILE',
    carrying<CreateUserProfileRequest>,
    carrying<LoginResult>,
  ),
  logout: createAsyncActions('LOGOUT', carrying<void>, carrying<void>),
  getUserProfile: createAsyncActions('GET_USER_PROFILE', carrying<void>, carrying<UserProfile>),
  updateUserProfile: createAsyncActions(
    'UPDATE_USER_PROFILE',
    carrying<UpdateUserProfileRequest>,
    carrying<UserProfile>,
  ),
  checkUserExistence: createAsyncActions('CHECK_USER_EXISTENCE', carrying<string>, carrying<boolean>),
};

const initialState: IdentityState = {
  syncIsLoading: false,
  lockedOutUserEmail: undefined,
  isUserPasswordExpired: false,
};

export const identityReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.clearIdentityState, () => initialState)
    .addCase(cleanUserLocalStorage, () => initialState)
    .addCase(actions.setLockedOutUserEmail, (state, { payload }) => {
      state.lockedOutUserEmail = payload;
    })
    .addCase(actions.setIsUserPasswordExpired, (state, { payload }) => {
      state.isUserPasswordExpired = payload;
    })
    .addCase(actions.setReauthenticationSpinner, (state, { payload }) => {
      state.syncIsLoading = payload;
    });
});

export const getIsSyncing = ({ identity }: RootState) => identity.syncIsLoading;
export const getLockedOutUserEmail = ({ identity }: RootState) => identity.lockedOutUserEmail;
export const getIsUserPasswordExpired = ({ identity }: RootState) => identity.isUserPasswordExpired;
