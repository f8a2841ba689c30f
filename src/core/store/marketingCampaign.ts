import { createAction, createReducer } from '@reduxjs/toolkit';
import { carrying } from './createActions';

/** The campaign data of the last deep link. */
export type FirebaseCampaignData = Partial<
  Record<
    | 'clickid'
    | 'utm_medium'
    | 'utm_source'
    | 'utm_campaign'
    | 'utm_content'
    | 'utm_term'
    | 'c3ch'
    | 'c3nid'
    | 'gclid',
    string
  >
>;

export interface TealiumCampaignData {
  clickid: string;
  utm_source?: string;
}

export interface MarketingCampaignState {
  firebaseCampaignData: FirebaseCampaignData | undefined;
  tealiumCampaignData: TealiumCampaignData | undefined;
}

export const actions = {
  setFirebaseCampaignData: createAction(
    'SET_FIREBASE_CAMPAIGN_DATA',
    carrying<FirebaseCampaignData | undefined>,
  ),
  setTealiumCampaignData: createAction(
    'SET_TEALIUM_CAMPAIGN_DATA',
    carrying<TealiumCampaignData | undefined>,
  ),
};

const initialState: MarketingCampaignState = {
  firebaseCampaignData: undefined,
  tealiumCampaignData: undefined,
};

export const marketingCampaignReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.setFirebaseCampaignData, (state, { payload }) => {
      state.firebaseCampaignData = payload;
    })
    .addCase(actions.setTealiumCampaignData, (state, { payload }) => {
      state.tealiumCampaignData = payload;
    });
});
