import type { UserProfile } from '@client/contract/customer/user';
import { useSyncExternalStore } from 'react';
import { UserService } from '../thunks/UserService';
import { UserStateRepositoryImpl } from './UserStateRepositoryImpl';

const getProfile = () => UserStateRepositoryImpl.userProfile$.value;
const getIsRegistered = () => UserService.isRegistered(getProfile());

function subscribe(onChange: () => void) {
  const subscription = UserStateRepositoryImpl.userProfile$.subscribe(onChange);
  return () => subscription.unsubscribe();
}

/** The profile of the current member or guest; undefined until it has been read, and between two identities. */
export const useUserProfile = (): UserProfile | undefined => useSyncExternalStore(subscribe, getProfile);

/** Whether a member is signed in. Other changes of the profile cause no render. */
export const useIsRegistered = (): boolean => useSyncExternalStore(subscribe, getIsRegistered);
