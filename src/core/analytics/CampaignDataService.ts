import {
  actions,
  type FirebaseCampaignData,
  type MarketingCampaignState,
  type TealiumCampaignData,
} from '../store/marketingCampaign';
import { readStore } from '../store/readStore';
import { StateStoreHolder } from '../store/StateStoreHolder';

const read = <Field extends keyof MarketingCampaignState>(field: Field) =>
  readStore(({ marketingCampaign }) => marketingCampaign[field]);

/** The marketing campaign of the last link that led into the app. */
export const CampaignDataService = {
  getFirebaseCampaignData: () => read('firebaseCampaignData'),
  getTealiumCampaignData: () => read('tealiumCampaignData'),

  setFirebaseCampaignData(data: FirebaseCampaignData | undefined): void {
    StateStoreHolder.store?.dispatch(actions.setFirebaseCampaignData(data));
  },
  setTealiumCampaignData(data: TealiumCampaignData | undefined): void {
    StateStoreHolder.store?.dispatch(actions.setTealiumCampaignData(data));
  },
  clearFirebaseCampaignData: () => CampaignDataService.setFirebaseCampaignData(undefined),
};
