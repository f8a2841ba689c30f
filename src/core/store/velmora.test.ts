import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraCommunicationPreference } from '@client/contract/customer/loyaltyEnums';
import { createAppStateStore } from './createAppStateStore';
import { actions, getVelmoraError, getVelmoraProfile } from './velmora';

const profile = { loyaltyNumber: '12', phone: '9195550142' } as VelmoraProfile;
const changes = { communicationPreference: VelmoraCommunicationPreference.EMAIL };

it("holds the member's profile, or why there is none", () => {
  const { dispatch, getState } = createAppStateStore();
  const read = () => [getVelmoraProfile(getState()), getVelmoraError(getState())];
  dispatch(actions.updateProfile.success(changes));
  expect(read()).toEqual([undefined, undefined]);

  dispatch(actions.fetchMemberProfile.success(profile));
  dispatch(actions.updateProfile.success(changes));
  expect(read()).toEqual([{ ...profile, ...changes }, undefined]);

  dispatch(actions.fetchMemberProfile.failure(new Error('no answer')));
  expect(read()).toEqual([undefined, 'no answer']);
  dispatch(actions.fetchMemberProfile.failure({}));
  expect(read()).toEqual([undefined, 'Oops, something went wrong!']);
  dispatch(actions.fetchMemberProfile.success(undefined));
  expect(read()).toEqual([undefined, undefined]);
});
