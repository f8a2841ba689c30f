import type { UserProfile } from '@client/contract/customer/user';
import { UserType } from '@client/contract/customer/userEnums';
import { map, type Observable } from 'rxjs';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';

/** Distinguishes registered users from guests. */
export const UserService = {
  isUserRegistered: (): Observable<boolean> =>
    UserStateRepositoryImpl.readUserProfile().pipe(map(UserService.isRegistered)),

  isRegistered: (profile: UserProfile | undefined): boolean => profile?.type === UserType.REGISTERED,
};
