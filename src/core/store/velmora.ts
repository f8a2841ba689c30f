import type {
  VelmoraCreateProfileRequest,
  VelmoraLinkProfileRequest,
  VelmoraProfile,
  VelmoraSignUpResponse,
  VelmoraUpdateProfileRequest,
  VelmoraVerifyRequest,
  VelmoraVerifyResponse,
} from '@client/contract/customer/loyalty';
import { createAction, createReducer } from '@reduxjs/toolkit';
import { defaultErrorMessage } from '../texts/extractErrorMessage';
import { cleanUserLocalStorage } from './cleanUserLocalStorage';
import { carrying, createAsyncActions } from './createActions';
import { getMessageToShow } from './getMessage';
import { keepEqual } from './keepEqual';
import type { RootState } from './RootState';

export interface VelmoraState {
  /** Undefined for a non-member. */
  profile: VelmoraProfile | undefined;
  errorMessage: string | undefined;
}

export const actions = {
  cleanVelmoraInfo: createAction('CLEAN_VL_INFO'),
  fetchMemberProfile: createAsyncActions(
    'FETCH_VL_MEMBER',
    carrying<void>,
    carrying<VelmoraProfile | undefined>,
  ),
  updateProfile: createAsyncActions(
    'UPDATE_VL_PROFILE',
    carrying<VelmoraUpdateProfileRequest>,
    carrying<Partial<VelmoraProfile>>,
  ),
  verify: createAsyncActions('VL_VERIFY', carrying<VelmoraVerifyRequest>, carrying<VelmoraVerifyResponse>),
  createProfile: createAsyncActions(
    'CREATE_VL_PROFILE',
    carrying<VelmoraCreateProfileRequest>,
    carrying<VelmoraSignUpResponse>,
  ),
  linkProfile: createAsyncActions(
    'LINK_VL_PROFILE',
    carrying<VelmoraLinkProfileRequest>,
    carrying<VelmoraSignUpResponse>,
  ),
};

const initialState: VelmoraState = { profile: undefined, errorMessage: undefined };

export const velmoraReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.cleanVelmoraInfo, () => initialState)
    .addCase(cleanUserLocalStorage, () => initialState)
    .addCase(actions.fetchMemberProfile.success, (state, { payload }) => {
      state.profile = keepEqual(state.profile, payload);
      state.errorMessage = undefined;
    })
    .addCase(actions.fetchMemberProfile.failure, (_state, { payload }) => ({
      profile: undefined,
      errorMessage: getMessageToShow(payload) || defaultErrorMessage,
    }))
    .addCase(actions.updateProfile.success, (state, { payload }) => {
      if (state.profile) Object.assign(state.profile, payload);
    });
});

export const getVelmoraProfile = ({ velmora }: RootState) => velmora.profile;
export const getVelmoraError = ({ velmora }: RootState) => velmora.errorMessage;
